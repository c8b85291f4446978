namespace Tumblebox;

[NotRunning]
public sealed class ProfileWarmUpChallenge() : ProfileEntry("warmUpChallenge")
{
    public int itemsCollected => 0;
    public int tiersRewarded => 0;
}
