namespace Tumblebox;

public interface ITAdsAdFacade
{
    bool IsReady(AdFormat format);
    bool IsShowing(AdFormat format);
    double GetBestAdValue(AdFormat format);
    bool LoadAd(AdFormat format);
    bool ShowAd(AdFormat format, ShowParams showParams);
    void Release(AdFormat format);
    bool LoadBanner(AdFormat format, BannerLoadParams loadParams);
    bool ShowBanner(AdFormat format, ShowParams showParams);
    bool RemoveBanner(AdFormat format);
}
