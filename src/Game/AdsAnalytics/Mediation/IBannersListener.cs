namespace Tumblebox;

/// <summary>Hears of <see cref="Banners"/>, on the main thread.</summary>
public interface IBannersListener
{
    void OnBannerLoaded(TAdsAdInfo adInfo, bool success, string message);
    void OnBannerShown(TAdsAdInfo adInfo, bool success, string message);
    void OnBannerDismissed(TAdsAdInfo adInfo);
    void OnBannerClicked(TAdsAdInfo adInfo);
    void OnBannerImpressionRegistered(TAdsAdInfo adInfo, ImpressionData impressionData);
    void OnBannerExpanded(TAdsAdInfo adInfo);
    void OnBannerCollapsed(TAdsAdInfo adInfo);
}
