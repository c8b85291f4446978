namespace Tumblebox;

/// <summary>Strips at the edge of the screen.</summary>
public static class Banners
{
    static Registry? m_listeners;

    internal static AdListeners listeners => registry;

    static Registry registry => m_listeners ??= new();

    public static TAdsBannerAdHandler GetAdHandler() => (TAdsBannerAdHandler)TAdsAdHandler.GetAdHandler(AdFormat.BANNERS);

    public static void AddListener(IBannersListener? listener) => registry.Add(listener, "This listener has already been added to the Banners interface.");

    sealed class Registry : AdListeners<IBannersListener>
    {
        public override void Loaded(TAdsAdInfo info, bool success, string message) => CallOnListeners(l => l.OnBannerLoaded(info, success, message));
        public override void Shown(TAdsAdInfo info, bool success, string message) => CallOnListeners(l => l.OnBannerShown(info, success, message));
        public override void Dismissed(TAdsAdInfo info) => CallOnListeners(l => l.OnBannerDismissed(info));
        public override void Expanded(TAdsAdInfo info) => CallOnListeners(l => l.OnBannerExpanded(info));
        public override void Collapsed(TAdsAdInfo info) => CallOnListeners(l => l.OnBannerCollapsed(info));

        public override void Clicked(TAdsAdInfo info) =>
            CallOnListeners<IBannersAsyncListener>(l => l.OnBannerClickedAsync(info), l => l.OnBannerClicked(info));

        public override void ImpressionRegistered(TAdsAdInfo info, ImpressionData data) => CallOnListeners<IBannersAsyncListener>(
            l => l.OnBannerImpressionRegisteredAsync(info, data), l => l.OnBannerImpressionRegistered(info, data));
    }
}
