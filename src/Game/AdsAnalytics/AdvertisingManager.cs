namespace Tumblebox;

/// <summary>Shows advertisements, and videos that earn something.</summary>
[NotRunning]
public sealed class AdvertisingManager : ManagerBase
{
    /// <summary>What the player said about advertisements that follow their habits.</summary>
    public enum Consent { UNKNOWN, GRANTED, DENIED }

    public static event Action OnInterstitialShown { add { } remove { } }
    public static event Action<bool> OnRewardedVideoShown { add { } remove { } }

    /// <summary>The video was watched to its end.</summary>
    public static event Action<TAdsAdInfo> OnRewardedVideoAdRewarded { add { } remove { } }
    public static event Action OnWillShowBanner { add { } remove { } }
    public static event Action OnBannerHidden { add { } remove { } }

    public static bool bannerShowing => false;
    public static bool fullScreenAdShowing => false;
    public static bool showInterstitialOnResume { get; set; }

    public static Consent consent
    {
        get => Profile.settings.general.consent;
        set
        {
            if (consent == value)
                return;
            Profile.settings.general.consent = value;
            Profile.Save();
        }
    }

    public override void Init() { }

    public static bool CanShowInterstitial() => AdNetwork.hasInterstitial;
    public static void ShowInterstitial(string entryPoint) { }
    public static bool CanShowRewardedVideo(bool forceCheck) => AdNetwork.hasRewardedVideo;
    public static bool CanShowRewardedVideoWithCounterCheck() => AdNetwork.hasRewardedVideo;
    public static void ShowRewardedVideo(string placement, bool force, string entryPoint) { }
    public static void ShowBanner(string entryPoint) { }
    public static void HideBanner() { }
}
