namespace Tumblebox;

/// <summary>Full-screen advertisements between two things.</summary>
public static class Interstitials
{
    static Registry? m_listeners;

    internal static AdListeners listeners => registry;

    static Registry registry => m_listeners ??= new();

    public static AdHandler GetAdHandler() => TAdsAdHandler.GetAdHandler(AdFormat.INTERSTITIALS);

    public static void AddListener(IInterstitialsListener? listener) => registry.Add(listener, "This listener has already been added to the Interstitials interface.");

    sealed class Registry : AdListeners<IInterstitialsListener>
    {
        public override void Loaded(TAdsAdInfo info, bool success, string message) => CallOnListeners(l => l.OnInterstitialLoaded(info, success, message));
        public override void Shown(TAdsAdInfo info, bool success, string message) => CallOnListeners(l => l.OnInterstitialShown(info, success, message));
        public override void Dismissed(TAdsAdInfo info) => CallOnListeners(l => l.OnInterstitialDismissed(info));

        public override void Clicked(TAdsAdInfo info) =>
            CallOnListeners<IInterstitialsAsyncListener>(l => l.OnInterstitialClickedAsync(info), l => l.OnInterstitialClicked(info));

        public override void ImpressionRegistered(TAdsAdInfo info, ImpressionData data) => CallOnListeners<IInterstitialsAsyncListener>(
            l => l.OnInterstitialImpressionRegisteredAsync(info, data), l => l.OnInterstitialImpressionRegistered(info, data));
    }
}
