namespace Tumblebox;

[NotRunning]
public sealed class ProfileAdvertisement() : ProfileEntry("advertisement")
{
    public int ootRVCounterLeftPerLevel => 0;

    public int GetRVOotCounterPerDay() => 0;
    public void HandleWatchedRVOot() { }
    public void ResetsOotRVCounterLeftPerLevel() { }
}
