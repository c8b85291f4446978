namespace Tumblebox.Services;

/// <summary>Hears what happens to advertisements, on another thread.</summary>
public interface ITAdsAdsAdEventCallback
{
    void OnAdLoaded(int format, string adUnitId, string requestId, string network, string placementId);
    void OnAdFailedToLoad(int format, string requestId, string error);
    void OnAdShown(int format, string adUnitId, string requestId, string network, string placementId, string entryPointId, double postBidPercentage);
    void OnAdShowFailed(int format, string adUnitId, string requestId, string network, string placementId, string entryPointId, string error);
    void OnAdClicked(int format, string adUnitId, string requestId, string network, string placementId, string entryPointId);
    void OnAdDismissed(int format, string adUnitId, string requestId, string network, string placementId, string entryPointId);

    /// <summary>Somebody has seen it, and the network pays for that.</summary>
    void OnAdImpressionRegistered(int format, string adUnitId, string requestId, string network, string placementId, string entryPointId,
        string currency, double revenue, double postBidPercentage);

    void OnAdRewarded(int format, string adUnitId, string requestId, string network, string placementId, string entryPointId);
    void OnAdExpanded(int format, string adUnitId, string requestId, string network, string placementId, string entryPointId);
    void OnAdCollapsed(int format, string adUnitId, string requestId, string network, string placementId, string entryPointId);
}
