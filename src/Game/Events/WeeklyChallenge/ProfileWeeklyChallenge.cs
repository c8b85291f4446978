namespace Tumblebox;

[NotRunning]
public sealed class ProfileWeeklyChallenge() : ProfileEntry("weeklyChallenge")
{
    public int currentTier => 0;
    public int tierItemsCollected => 0;
}
