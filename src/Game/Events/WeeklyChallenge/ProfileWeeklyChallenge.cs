namespace Tumblebox;

[NotRunning]
public sealed class ProfileWeeklyChallenge() : ProfileEntry("weeklyChallenge")
{
    public int currentTier { get; set; }
    public int tierItemsCollected { get; set; }

    /// <summary>Until then everything found counts twice.</summary>
    public DateTime doubleItemsEndDate { get; set; }
    public string currentChallengeId { get; set; } = "";
    public DateTime endDate { get; set; }
    public bool userHasPurchasedTheSale { get; set; }
}
