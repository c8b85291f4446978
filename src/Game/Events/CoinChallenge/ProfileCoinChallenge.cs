namespace Tumblebox;

public sealed class ProfileCoinChallenge() : ProfileTimedEntry("coinChallenge")
{
    /// <summary>Towards the present tier.</summary>
    [Saved] public int tierItemsCollected { get; set; }

    /// <summary>How many events there were for this player.</summary>
    [Saved] public int challengeID { get; set; }

    /// <summary>The first is 0; behind the last, everything is paid.</summary>
    [Saved] public int currentTier { get; set; }
    [Saved] public bool isStartPopupShown { get; set; }

    /// <summary>In UTC.</summary>
    [Saved] public DateTime startDate { get; set; }
    [Saved] public DateTime endDate { get; set; }

    public override void Reset()
    {
        var count = challengeID;
        base.Reset();
        challengeID = count;
    }
}
