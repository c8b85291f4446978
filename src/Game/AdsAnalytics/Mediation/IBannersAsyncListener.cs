namespace Tumblebox;

/// <summary>Hears of clicks and impressions at once, on whatever thread they come.</summary>
public interface IBannersAsyncListener : IBannersListener
{
    void OnBannerClickedAsync(TAdsAdInfo adInfo);
    void OnBannerImpressionRegisteredAsync(TAdsAdInfo adInfo, ImpressionData impressionData);

    void IBannersListener.OnBannerClicked(TAdsAdInfo adInfo) { }
    void IBannersListener.OnBannerImpressionRegistered(TAdsAdInfo adInfo, ImpressionData impressionData) { }
}
