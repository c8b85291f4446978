namespace Tumblebox;

/// <summary>Which advertisements the player sees, taps and watches to their end, and what that earns.</summary>
public partial class AppsFlyerEventReporter
{
    const string UNDEFINED = "undefined";

    bool m_successfulRegisterToAdvertising;

    void TryRegisterToAdvertising()
    {
        if (m_successfulRegisterToAdvertising || AdvertisingManager.instance == null)
            return;
        m_successfulRegisterToAdvertising = true;
        AdvertisingManager.OnBannerAdLoadedEvent += OnBannerLoaded;
        AdvertisingManager.OnBannerAdClickedEvent += OnBannerClicked;
        AdvertisingManager.OnInterstitialOpenedEvent += OnInterstitialOpened;
        AdvertisingManager.OnInterstitialClickedEvent += OnInterstitialClicked;
        AdvertisingManager.OnRewardedVideoAdOpenedEvent += OnRewardedVideoOpened;
        AdvertisingManager.OnRewardedVideoAdClickedEvent += OnRewardedVideoClicked;
        AdvertisingManager.OnRewardedVideoAdRewarded += OnRewardedVideoRewarded;
        AdvertisingManager.OnImpressionDataReadyEvent += OnImpression;
    }

    void UnregisterFromAdvertising()
    {
        m_successfulRegisterToAdvertising = false;
        AdvertisingManager.OnBannerAdLoadedEvent -= OnBannerLoaded;
        AdvertisingManager.OnBannerAdClickedEvent -= OnBannerClicked;
        AdvertisingManager.OnInterstitialOpenedEvent -= OnInterstitialOpened;
        AdvertisingManager.OnInterstitialClickedEvent -= OnInterstitialClicked;
        AdvertisingManager.OnRewardedVideoAdOpenedEvent -= OnRewardedVideoOpened;
        AdvertisingManager.OnRewardedVideoAdClickedEvent -= OnRewardedVideoClicked;
        AdvertisingManager.OnRewardedVideoAdRewarded -= OnRewardedVideoRewarded;
        AdvertisingManager.OnImpressionDataReadyEvent -= OnImpression;
    }

    static void SendAd(string action, string type, TAdsAdInfo ad) =>
        Send("i_ad", ("i_action", action), ("ad_type", type), ("ad_source", ad.NetworkName), ("i_friendly_id", friendlyId));

    static void OnBannerLoaded(TAdsAdInfo ad) => SendAd("shown", "banner", ad);

    static void OnBannerClicked(TAdsAdInfo ad)
    {
        Send("ce_banner");
        SendAd("tap", "banner", ad);
    }

    static void OnInterstitialOpened(TAdsAdInfo ad) => SendAd("shown", "interstitial", ad);

    static void OnInterstitialClicked(TAdsAdInfo ad)
    {
        Send("ce_interstitial");
        SendAd("tap", "interstitial", ad);
    }

    static void OnRewardedVideoOpened(TAdsAdInfo ad) => SendAd("shown", "rewarded", ad);
    static void OnRewardedVideoClicked(TAdsAdInfo ad) => SendAd("tap", "rewarded", ad);
    static void OnRewardedVideoRewarded(TAdsAdInfo ad) => Send("i_watch_ended", ("ad_source", ad.NetworkName), ("i_friendly_id", friendlyId));

    static void OnImpression(TAdsAdInfo ad, ImpressionData impression)
    {
        var mediation = impression.MediationName ?? "";
        Attribution.LogAdRevenue(ad.NetworkName, mediation, impression.RevenueCurrency, impression.RevenueAmount ?? 0, new Dictionary<string, string>
        {
            ["country"] = UNDEFINED,
            ["ad_unit"] = AdvertisingManager.ConvertAdUnitId(impression.AdUnit),
            ["placement"] = ad.EntryPointId.Length > 0 ? ad.EntryPointId : UNDEFINED,
            ["source"] = mediation.Length > 0 ? mediation : UNDEFINED,
        });
    }
}
