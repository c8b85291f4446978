namespace Tumblebox;

/// <summary>The advertisements of the network's library.</summary>
static class TAdsAdManagement
{
    static ITAdsAdFacade? m_facade;

    static ITAdsAdFacade facade => m_facade ??= TAdsSDK.GetInstanceFactory().BuildTAdsAdFacade();

    public static double GetBestAdValue(AdFormat format) => facade.GetBestAdValue(format);
    public static bool IsReady(AdFormat format) => facade.IsReady(format);
    public static bool IsShowing(AdFormat format) => facade.IsShowing(format);
    public static bool LoadAd(AdFormat format) => facade.LoadAd(format);
    public static bool ShowAd(AdFormat format, ShowParams showParams) => facade.ShowAd(format, showParams);
    public static void Release(AdFormat format) => facade.Release(format);
    public static bool LoadBanner(AdFormat format, BannerLoadParams loadParams) => facade.LoadBanner(format, loadParams);
    public static bool ShowBanner(AdFormat format, ShowParams showParams) => facade.ShowBanner(format, showParams);
    public static bool RemoveBanner(AdFormat format) => facade.RemoveBanner(format);
}
