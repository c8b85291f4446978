namespace Tumblebox;

/// <summary>Gets and shows advertisements through the network's library, which tells it on other threads what became of them.</summary>
public class TAdsAdHandler : AdHandler
{
    const string LOAD_ERROR = "Unable to call the load function from the native wrapper AdHandler.";
    const string SHOW_ERROR = "Unable to call the show function from the native wrapper AdHandler.";
    const string NO_NETWORK = "Unknown";

    static readonly Lock TURN = new();

    protected TAdsAdHandler(AdFormat format) : base(format) => TAdsAdManagementAux.Add(this);

    AdListeners? listeners => AdFormat switch
    {
        AdFormat.BANNERS => Banners.listeners,
        AdFormat.INTERSTITIALS => Interstitials.listeners,
        AdFormat.REWARDED_VIDEOS => RewardedVideos.listeners,
        _ => null,
    };

    /// <summary>The only one of its format.</summary>
    public static TAdsAdHandler GetAdHandler(AdFormat format)
    {
        if (TAdsAdManagementAux.Find(format) is { } handler)
            return handler;
        lock (TURN)
            return TAdsAdManagementAux.Find(format) ?? (format is AdFormat.BANNERS or AdFormat.MREC ? new TAdsBannerAdHandler(format) : new TAdsAdHandler(format));
    }

    public override bool IsReady() => TAdsAdManagement.IsReady(AdFormat);
    public override bool IsShowing() => TAdsAdManagement.IsShowing(AdFormat);
    public override double GetBestAdValue() => TAdsAdManagement.GetBestAdValue(AdFormat);

    protected override void PreloadImpl()
    {
        EventReport.StartLoad(this);
        CheckLoad(TAdsAdManagement.LoadAd(AdFormat));
    }

    protected override void ShowImpl(ShowParams showParams) => CheckShow(TAdsAdManagement.ShowAd(AdFormat, showParams), showParams);

    protected override void DisposeImpl()
    {
        TAdsAdManagement.Release(AdFormat);
        TAdsAdManagementAux.Remove(AdFormat);
    }

    protected void CheckLoad(bool isRequested)
    {
        if (isRequested)
            return;
        TUAdsDebug.Log($"{AdFormat}: {LOAD_ERROR}");
        OnAdLoaded(new() { NetworkName = NO_NETWORK }, false, LOAD_ERROR);
    }

    protected void CheckShow(bool isRequested, ShowParams showParams)
    {
        if (isRequested)
            return;
        TUAdsDebug.Log($"{AdFormat}: {SHOW_ERROR}");
        OnAdShown(new() { NetworkName = NO_NETWORK, EntryPointId = showParams.EntryPoint }, false, SHOW_ERROR);
    }

    internal void OnAdLoaded(TAdsAdInfo info, bool success, string message)
    {
        if (success)
            EventReport.LoadSuccess(this, info);
        else
            EventReport.LoadFailure(this, info, message);
        listeners?.Loaded(info, success, message);
        if (success && playOnSuccessPredicate())
            Show(showAsyncParams);
        (showAsyncParams, playOnSuccessPredicate) = (null, NEVER);
    }

    internal void OnAdShown(TAdsAdInfo info, bool success, string message)
    {
        if (!success)
            EventReport.ShowFailure(this, info, message);
        listeners?.Shown(info, success, message);
    }

    internal void OnAdImpressionRegistered(TAdsAdInfo info, ImpressionData data)
    {
        EventReport.Show(this, info, data.RevenueAmount ?? 0);
        listeners?.ImpressionRegistered(info, data);
    }

    internal void OnAdClicked(TAdsAdInfo info)
    {
        EventReport.Click(this, info);
        listeners?.Clicked(info);
    }

    internal void OnAdRewarded(TAdsAdInfo info)
    {
        EventReport.Reward(this, info);
        listeners?.Rewarded(info);
    }

    internal void OnAdDismissed(TAdsAdInfo info)
    {
        EventReport.Dismiss(this, info);
        listeners?.Dismissed(info);
    }

    internal void OnAdExpanded(TAdsAdInfo info) => listeners?.Expanded(info);
    internal void OnAdCollapsed(TAdsAdInfo info) => listeners?.Collapsed(info);
}
