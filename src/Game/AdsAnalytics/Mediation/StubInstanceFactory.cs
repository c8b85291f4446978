namespace Tumblebox;

/// <summary>For a game without the library: it never starts, and has nothing to show.</summary>
sealed class StubInstanceFactory : ITAdsInstanceFactory, ITAdsSdkFacade, ITAdsAdFacade
{
    public ITAdsSdkFacade BuildTAdsSdkFacade() => this;
    public ITAdsAdFacade BuildTAdsAdFacade() => this;

    public void SetUserId(string userId) { }
    public bool IsTAdsInitialized() => false;
    public string GetMediationName() => "";

    public void StartMediation(string tadsAppKey, IDataProtection dataProtection, bool? childrenProtection, bool googleCertifiedSDK, int contentRating,
        string? segmentName, IReadOnlyDictionary<string, string> segments, bool debugLogsEnabled, bool testModeEnabled, string? advertisingId,
        string? androidId, Segmentation? segmentation, Action<bool, string?> tadsInitCallback) { }

    public bool IsReady(AdFormat format) => false;
    public bool IsShowing(AdFormat format) => false;
    public double GetBestAdValue(AdFormat format) => 0;
    public bool LoadAd(AdFormat format) => false;
    public bool ShowAd(AdFormat format, ShowParams showParams) => false;
    public void Release(AdFormat format) { }
    public bool LoadBanner(AdFormat format, BannerLoadParams loadParams) => false;
    public bool ShowBanner(AdFormat format, ShowParams showParams) => false;
    public bool RemoveBanner(AdFormat format) => false;
}
