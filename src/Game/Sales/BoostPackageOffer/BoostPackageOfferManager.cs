namespace Tumblebox;

/// <summary>Offers magnets for a watched video, to those who haven't watched any for a while.</summary>
public sealed class BoostPackageOfferManager : ManagerBase
{
    public static BoostPackageOfferManager instance => Current<BoostPackageOfferManager>();

    public static int rewardAmount => Config.GetValue("boostPackageOffer.rewardAmount", 0);

    static ProfileBoostPackageOffer profile => Profile.boostPackageOffer;

    public override void Init() => m_initialized = true;

    public static bool IsGoingToShowPopup()
    {
        var level = Profile.progress.level;
        var minimumLevel = Config.GetValue("boostPackageOffer.minimumLevel", 0) - 1;
        // Never twice in the same level: nobody would come home.
        var interval = Math.Max(1, Config.GetValue("boostPackageOffer.levelInterval", 0));
        return Config.GetValue("boostPackageOffer.enabled", false) && level >= minimumLevel
            && (level == minimumLevel || level - profile.lastRewardedVideoWatchedLevel >= interval)
            && level - profile.lastOfferShownLevel >= interval && AdvertisingManager.CanShowRewardedVideo(false);
    }

    /// <summary>The same, and notes it down.</summary>
    public static bool HandleOffer()
    {
        if (!IsGoingToShowPopup())
            return false;
        profile.lastOfferShownLevel = Profile.progress.level;
        Profile.Save();
        return true;
    }

    protected override void Enable() => AdvertisingManager.OnRewardedVideoShown += OnRewardedVideoShown;
    protected override void Disable() => AdvertisingManager.OnRewardedVideoShown -= OnRewardedVideoShown;

    static void OnRewardedVideoShown(bool completed)
    {
        profile.lastRewardedVideoWatchedLevel = Profile.progress.level;
        Profile.Save();
    }
}
