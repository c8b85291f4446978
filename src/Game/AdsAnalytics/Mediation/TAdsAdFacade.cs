namespace Tumblebox;

/// <summary>Puts things as the network's library wants them.</summary>
sealed class TAdsAdFacade : ITAdsAdFacade
{
    public TAdsAdFacade() => TAdsAdsManagementWrapper.SetAdEventListener(new TAdsAdWrapperEventCallback());

    public bool IsReady(AdFormat format) => TAdsAdsManagementWrapper.IsReady((int)format);
    public bool IsShowing(AdFormat format) => TAdsAdsManagementWrapper.IsShowing((int)format);
    public double GetBestAdValue(AdFormat format) => TAdsAdsManagementWrapper.GetBestAdValue((int)format);
    public bool LoadAd(AdFormat format) => TAdsAdsManagementWrapper.LoadAd((int)format);

    public bool ShowAd(AdFormat format, ShowParams showParams)
    {
        var token = TAdsSDK.ValidateDictionary(showParams.RewardToken);
        return TAdsAdsManagementWrapper.ShowAd((int)format, showParams.EntryPoint, token.Count > 0 ? token : null);
    }

    public void Release(AdFormat format) => TAdsAdsManagementWrapper.Release((int)format);

    public bool LoadBanner(AdFormat format, BannerLoadParams loadParams) =>
        TAdsAdsManagementWrapper.LoadBanner((int)format, (int)loadParams.BannerSizeType, loadParams.AdaptiveWidth);

    public bool ShowBanner(AdFormat format, ShowParams showParams)
    {
        var layout = showParams.BannerLayout;
        return TAdsAdsManagementWrapper.ShowBanner((int)format, showParams.EntryPoint, (int)layout.position, layout.maxWidth, layout.topOffset, layout.leftOffset);
    }

    public bool RemoveBanner(AdFormat format) => TAdsAdsManagementWrapper.RemoveBanner((int)format);
}
