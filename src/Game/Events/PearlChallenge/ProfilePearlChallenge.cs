namespace Tumblebox;

public sealed class ProfilePearlChallenge() : ProfileTimedEntry("pearlChallenge")
{
    /// <summary>Of the event that runs, or of the next one.</summary>
    [Saved] public DateTime startTime { get; set; }
    [Saved] public DateTime endTime { get; set; }

    /// <summary>A place for each thing in the shop.</summary>
    [Saved] public List<bool> itemsPurchased { get; set; } = [];
    [Saved] public int pearlsCollected { get; set; }
    [Saved] public bool reminderPopupShowed { get; set; }
    [Saved] public bool startPopupShowed { get; set; }
    [Saved] public bool isEventRunning { get; set; }

    /// <summary>The dates are the server's. Those of the device's own clock came from an older game.</summary>
    [Saved] public bool useServerTime { get; set; }

    public override void Reset()
    {
        base.Reset();
        ForgetPurchases();
    }

    public override void Load(JsonNode data, int version)
    {
        base.Load(data, version);
        if (itemsPurchased.Count > PearlChallengeManager.MAX_PURCHASES)
            throw new FormatException("The octopus never sold so many things.");
        itemsPurchased.AddRange(new bool[PearlChallengeManager.MAX_PURCHASES - itemsPurchased.Count]);
    }

    public void ForgetPurchases() => itemsPurchased = [.. new bool[PearlChallengeManager.MAX_PURCHASES]];
}
