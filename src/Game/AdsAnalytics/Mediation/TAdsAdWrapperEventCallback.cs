namespace Tumblebox;

/// <summary>Hands the network's news to the handler of their format, on the network's thread.</summary>
sealed class TAdsAdWrapperEventCallback : ITAdsAdsAdEventCallback
{
    public void OnAdLoaded(int format, string adUnitId, string requestId, string network, string placementId) =>
        Find(format, "load")?.OnAdLoaded(Describe(adUnitId, requestId, network, placementId, ""), true, "");

    public void OnAdFailedToLoad(int format, string requestId, string error) =>
        Find(format, "load failed")?.OnAdLoaded(new() { RequestId = requestId }, false, error);

    public void OnAdShown(int format, string adUnitId, string requestId, string network, string placementId, string entryPointId, double postBidPercentage) =>
        Find(format, "show")?.OnAdShown(Describe(adUnitId, requestId, network, placementId, entryPointId, postBidPercentage), true, "");

    public void OnAdShowFailed(int format, string adUnitId, string requestId, string network, string placementId, string entryPointId, string error) =>
        Find(format, "show failed")?.OnAdShown(Describe(adUnitId, requestId, network, placementId, entryPointId), false, error);

    public void OnAdClicked(int format, string adUnitId, string requestId, string network, string placementId, string entryPointId) =>
        Find(format, "clicked")?.OnAdClicked(Describe(adUnitId, requestId, network, placementId, entryPointId));

    public void OnAdDismissed(int format, string adUnitId, string requestId, string network, string placementId, string entryPointId) =>
        Find(format, "dismissed")?.OnAdDismissed(Describe(adUnitId, requestId, network, placementId, entryPointId));

    public void OnAdImpressionRegistered(int format, string adUnitId, string requestId, string network, string placementId, string entryPointId,
        string currency, double revenue, double postBidPercentage) =>
        Find(format, "impression registered")?.OnAdImpressionRegistered(
            Describe(adUnitId, requestId, network, placementId, entryPointId, postBidPercentage), new(revenue, currency, adUnitId));

    public void OnAdRewarded(int format, string adUnitId, string requestId, string network, string placementId, string entryPointId) =>
        Find(format, "rewarded")?.OnAdRewarded(Describe(adUnitId, requestId, network, placementId, entryPointId));

    public void OnAdExpanded(int format, string adUnitId, string requestId, string network, string placementId, string entryPointId) =>
        Find(format, "expanded")?.OnAdExpanded(Describe(adUnitId, requestId, network, placementId, entryPointId));

    public void OnAdCollapsed(int format, string adUnitId, string requestId, string network, string placementId, string entryPointId) =>
        Find(format, "collapsed")?.OnAdCollapsed(Describe(adUnitId, requestId, network, placementId, entryPointId));

    static TAdsAdHandler? Find(int format, string news)
    {
        var handler = TAdsAdManagementAux.Find((AdFormat)format);
        if (handler == null)
            TUAdsDebug.LogError($"The ad {news} callback didn't find the AdHandler to trigger the event.");
        else
            TUAdsDebug.Log($"{handler.AdFormat}: {news}");
        return handler;
    }

    static TAdsAdInfo Describe(string adUnitId, string requestId, string network, string placementId, string entryPointId, double postBidPercentage = 0) => new()
    {
        AdUnitId = adUnitId,
        RequestId = requestId,
        NetworkName = network,
        PlacementId = placementId,
        EntryPointId = entryPointId,
        PostBidFloorPercentage = postBidPercentage,
    };
}
