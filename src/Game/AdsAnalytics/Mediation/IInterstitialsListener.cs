namespace Tumblebox;

/// <summary>Hears of <see cref="Interstitials"/>, on the main thread.</summary>
public interface IInterstitialsListener
{
    void OnInterstitialLoaded(TAdsAdInfo adInfo, bool success, string message);
    void OnInterstitialShown(TAdsAdInfo adInfo, bool success, string message);
    void OnInterstitialDismissed(TAdsAdInfo adInfo);
    void OnInterstitialClicked(TAdsAdInfo adInfo);
    void OnInterstitialImpressionRegistered(TAdsAdInfo adInfo, ImpressionData impressionData);
}
