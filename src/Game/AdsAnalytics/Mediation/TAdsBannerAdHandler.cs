namespace Tumblebox;

/// <summary>Banners stay until they are taken away, and can be shown as soon as they have come.</summary>
public sealed class TAdsBannerAdHandler(AdFormat format) : TAdsAdHandler(format == AdFormat.MREC ? format : AdFormat.BANNERS)
{
    public void PreloadBanner(BannerLoadParams loadParams)
    {
        EventReport.StartLoad(this);
        CheckLoad(TAdsAdManagement.LoadBanner(AdFormat, loadParams));
    }

    /// <param name="predicate">Asked when it has come, on another thread, whether it is still wanted.</param>
    public void LoadAndShowBannerAsync(BannerLoadParams loadParams, ShowParams showParams, Func<bool>? predicate)
    {
        if (IsShowing() || IsReady())
        {
            Show(showParams);
            return;
        }
        (showAsyncParams, playOnSuccessPredicate) = (showParams, predicate ?? (static () => true));
        PreloadBanner(loadParams);
    }

    public bool RemoveBanner() => TAdsAdManagement.RemoveBanner(AdFormat);

    protected override void PreloadImpl() => PreloadBanner(new());
    protected override void ShowImpl(ShowParams showParams) => CheckShow(TAdsAdManagement.ShowBanner(AdFormat, showParams), showParams);
}
