namespace Tumblebox;

[NotRunning]
public sealed class ProfileWeeklyChallenge() : ProfileEntry("weeklyChallenge")
{
    public int currentTier => 0;
    public int tierItemsCollected => 0;

    /// <summary>Until then everything found counts twice.</summary>
    public DateTime doubleItemsEndDate { get; set; }
}
