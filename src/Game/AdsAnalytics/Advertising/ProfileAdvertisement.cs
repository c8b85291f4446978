namespace Tumblebox;

/// <summary>How many videos that earn something the player may still watch: in the store, and when a level's time is up.</summary>
public sealed class ProfileAdvertisement() : ProfileTimedEntry("advertisement")
{
    static readonly TimeSpan DAY = TimeSpan.FromDays(1);

    [Saved] public int storeRVCounter { get; set; }
    [Saved] public DateTime firstRVInLastDay { get; set; }
    [Saved] public int ootRVCounter { get; set; }
    [Saved] public int ootRVCounterLeftPerLevel { get; set; }
    [Saved] public DateTime firstOotRVInLastDay { get; set; }

    static int mostStoreVideos => Config.GetValue("ads.rewardedVideo.maximumRVStorePerDay", 0);
    static int mostRevivesPerDay => Config.GetValue("game.revive.rewardedVideoMaxPerDay", 0);

    public override void Reset()
    {
        base.Reset();
        ResetsOotRVCounterLeftPerLevel();
    }

    /// <summary>A new day on the calendar gives all of them back.</summary>
    public int GetRVStoreCounter() => Clock.now.Date > firstRVInLastDay.Date ? mostStoreVideos : storeRVCounter;

    public int GetRVOotCounterPerDay() => Clock.now - firstOotRVInLastDay > DAY ? mostRevivesPerDay : ootRVCounter;

    public void HandleWatchedRVStore()
    {
        if (!Config.GetValue("ads.rewardedVideo.limitRVStoreEnabled", false))
            return;
        if (Clock.now - firstRVInLastDay > DAY)
            (storeRVCounter, firstRVInLastDay) = (mostStoreVideos - 1, Clock.now);
        else
            storeRVCounter--;
    }

    public void HandleWatchedRVOot()
    {
        if (Profile.progress.level < Config.GetValue("game.revive.rewardedVideoMinimumLevel", 0) - 1)
            return;
        if (Clock.now - firstOotRVInLastDay > DAY)
            (ootRVCounter, firstOotRVInLastDay) = (mostRevivesPerDay - 1, Clock.now);
        else
            ootRVCounter--;
        ootRVCounterLeftPerLevel = Math.Max(0, ootRVCounterLeftPerLevel - 1);
    }

    /// <summary>A level was won.</summary>
    public void ResetsOotRVCounterLeftPerLevel() => ootRVCounterLeftPerLevel = Config.GetValue("game.revive.rewardedVideoMaxPerLevel", 0);
}
