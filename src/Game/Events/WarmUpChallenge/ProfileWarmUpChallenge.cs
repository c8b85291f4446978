namespace Tumblebox;

public sealed class ProfileWarmUpChallenge() : ProfileTimedEntry("warmUpChallenge")
{
    /// <summary>In the event of <see cref="lastEventID"/>, over all its tiers.</summary>
    [Saved] public int itemsCollected { get; set; }
    [Saved] public int tiersRewarded { get; set; }
    [Saved] public string lastEventID { get; set; } = "";
    [Saved] public string lastPopupShownEventID { get; set; } = "";

    /// <summary>All their tiers were paid.</summary>
    [Saved] public HashSet<string> completedChallenges { get; set; } = null!;
}
