namespace Tumblebox;

public sealed class ProfileCardsShuffle() : ProfileCalendarEvent("cardsShuffle")
{
    public override string titleID => $"cardsShuffle{eventId}Title";

    /// <summary>Of the ladder, from 1.</summary>
    [Saved] public int currentStep { get; set; }

    /// <summary>Within the event. The first run shows how it goes.</summary>
    [Saved] public int runningCount { get; set; }

    /// <summary>What the event looks like.</summary>
    [Saved] public string eventId { get; set; } = "";
    [Saved] public string eventButtonPath { get; set; } = "";
    [Saved] public string eventIllustrationPath { get; set; } = "";

    /// <summary>When the last run ended, by the player's own clock.</summary>
    [Saved] public DateTime lastTimePlayed { get; set; }

    /// <summary>The bad card lies open, and the player hasn't answered yet.</summary>
    [Saved] public bool didGotPoison { get; set; }
    [Saved] public bool didBoughtContinue { get; set; }

    /// <summary>Of this run: one entry for each kind.</summary>
    [Saved] public List<Reward> rewardsCollected { get; set; } = [];

    public bool isInTutorial => runningCount == 1;

    public override void Reset()
    {
        base.Reset();
        currentStep = runningCount = 1;
    }

    public override void Load(JsonNode data, int version)
    {
        base.Load(data, version);
        currentStep = Math.Clamp(currentStep, 1, CardsShuffleManager.MAX_STEPS);
    }
}
