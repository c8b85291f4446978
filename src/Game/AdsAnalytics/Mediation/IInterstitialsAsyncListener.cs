namespace Tumblebox;

/// <summary>Hears of clicks and impressions at once, on whatever thread they come.</summary>
public interface IInterstitialsAsyncListener : IInterstitialsListener
{
    void OnInterstitialClickedAsync(TAdsAdInfo adInfo);
    void OnInterstitialImpressionRegisteredAsync(TAdsAdInfo adInfo, ImpressionData impressionData);

    void IInterstitialsListener.OnInterstitialClicked(TAdsAdInfo adInfo) { }
    void IInterstitialsListener.OnInterstitialImpressionRegistered(TAdsAdInfo adInfo, ImpressionData impressionData) { }
}
