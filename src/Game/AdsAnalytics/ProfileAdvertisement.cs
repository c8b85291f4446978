namespace Tumblebox;

[NotRunning]
public sealed class ProfileAdvertisement() : ProfileEntry("advertisement")
{
    public int ootRVCounterLeftPerLevel => 0;

    public int GetRVOotCounterPerDay() => 0;
    public int GetRVStoreCounter() => 0;
    public void HandleWatchedRVStore() { }
    public void HandleWatchedRVOot() { }
    public void ResetsOotRVCounterLeftPerLevel() { }
}
