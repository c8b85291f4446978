using System.Collections;

namespace Tumblebox;

/// <summary>What the network says, passed on to the game.</summary>
public partial class AdvertisingManager : IConfiguratorListener, IBannersListener, IInterstitialsListener, IRewardedVideosListener
{
    const float PRELOAD_DELAY = 1;

    public static event Action<TAdsAdInfo>? OnBannerAdLoadedEvent;
    public static event Action<TAdsAdInfo>? OnBannerAdClickedEvent;
    public static event Action<TAdsAdInfo>? OnInterstitialOpenedEvent;
    public static event Action<TAdsAdInfo>? OnInterstitialClickedEvent;
    public static event Action<TAdsAdInfo>? OnRewardedVideoAdOpenedEvent;
    public static event Action<TAdsAdInfo>? OnRewardedVideoAdClickedEvent;

    /// <summary>The video was watched to its end.</summary>
    public static event Action<TAdsAdInfo>? OnRewardedVideoAdRewarded;

    /// <summary>Somebody has seen an advertisement of any kind.</summary>
    public static event Action<TAdsAdInfo, ImpressionData>? OnImpressionDataReadyEvent;

    void IConfiguratorListener.OnTadsInitialized(bool isInitialized, string? error)
    {
        if (!isInitialized)
            return;
        StartRoutine(PreloadSoon(m_interstitialAdHandler!));
        StartRoutine(PreloadSoon(m_rewardedVideosAdHandler!));
        m_initialized = true;
    }

    void IBannersListener.OnBannerLoaded(TAdsAdInfo adInfo, bool success, string message)
    {
        // It was taken away while it was on its way.
        if (!bannerShowing)
            HideBanner();
        if (success)
            Events.Raise(OnBannerAdLoadedEvent, adInfo);
    }

    void IBannersListener.OnBannerClicked(TAdsAdInfo adInfo) => Events.Raise(OnBannerAdClickedEvent, adInfo);
    void IBannersListener.OnBannerImpressionRegistered(TAdsAdInfo adInfo, ImpressionData impressionData) => Events.Raise(OnImpressionDataReadyEvent, adInfo, impressionData);
    void IBannersListener.OnBannerShown(TAdsAdInfo adInfo, bool success, string message) { }
    void IBannersListener.OnBannerDismissed(TAdsAdInfo adInfo) { }
    void IBannersListener.OnBannerExpanded(TAdsAdInfo adInfo) { }
    void IBannersListener.OnBannerCollapsed(TAdsAdInfo adInfo) { }

    void IInterstitialsListener.OnInterstitialShown(TAdsAdInfo adInfo, bool success, string message)
    {
        if (!success)
            EndFullScreenAd();
        Events.Raise(OnInterstitialShown);
        if (success)
            Events.Raise(OnInterstitialOpenedEvent, adInfo);
    }

    void IInterstitialsListener.OnInterstitialDismissed(TAdsAdInfo adInfo)
    {
        EndFullScreenAd();
        Events.Raise(OnInterstitialShown);
    }

    void IInterstitialsListener.OnInterstitialClicked(TAdsAdInfo adInfo) => Events.Raise(OnInterstitialClickedEvent, adInfo);

    void IInterstitialsListener.OnInterstitialImpressionRegistered(TAdsAdInfo adInfo, ImpressionData impressionData) =>
        Events.Raise(OnImpressionDataReadyEvent, adInfo, impressionData);

    void IInterstitialsListener.OnInterstitialLoaded(TAdsAdInfo adInfo, bool success, string message) { }

    void IRewardedVideosListener.OnRewardedVideoShown(TAdsAdInfo adInfo, bool success, string message)
    {
        EndFullScreenAd();
        m_rewardedVideoCheckTimestamp = default;
        m_rewardedVideoSeenTimestamp = Clock.utcNow;
        Events.Raise(OnRewardedVideoShown, success);
        if (success)
            Events.Raise(OnRewardedVideoAdOpenedEvent, adInfo);
    }

    void IRewardedVideosListener.OnRewardedVideoRewarded(TAdsAdInfo adInfo)
    {
        m_rewardedVideoCompleted = true;
        Events.Raise(OnRewardedVideoAdRewarded, adInfo);
    }

    void IRewardedVideosListener.OnRewardedVideoDismissed(TAdsAdInfo adInfo)
    {
        EndFullScreenAd();
        if (m_rewardedVideoCompleted)
        {
            DelayInterstitial(GetSeconds("ads.rewardedVideo.gracePeriod", 0));
            m_rewardedVideosAdHandler!.Preload();
        }
        Events.Raise(OnRewardedVideoShown, m_rewardedVideoCompleted);
    }

    void IRewardedVideosListener.OnRewardedVideoClicked(TAdsAdInfo adInfo) => Events.Raise(OnRewardedVideoAdClickedEvent, adInfo);

    void IRewardedVideosListener.OnRewardedVideoImpressionRegistered(TAdsAdInfo adInfo, ImpressionData impressionData) =>
        Events.Raise(OnImpressionDataReadyEvent, adInfo, impressionData);

    void IRewardedVideosListener.OnRewardedVideoLoaded(TAdsAdInfo adInfo, bool success, string message) { }

    static IEnumerator PreloadSoon(AdHandler handler)
    {
        yield return Wait.RealSeconds(PRELOAD_DELAY);
        handler.Preload();
    }
}
