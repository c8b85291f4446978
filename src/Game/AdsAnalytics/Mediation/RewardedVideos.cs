namespace Tumblebox;

/// <summary>Films that earn the player something.</summary>
public static class RewardedVideos
{
    static Registry? m_listeners;

    internal static AdListeners listeners => registry;

    static Registry registry => m_listeners ??= new();

    public static AdHandler GetAdHandler() => TAdsAdHandler.GetAdHandler(AdFormat.REWARDED_VIDEOS);

    public static void AddListener(IRewardedVideosListener? listener) => registry.Add(listener, "The listener has already been added to the Rewarded Videos interface.");

    sealed class Registry : AdListeners<IRewardedVideosListener>
    {
        public override void Loaded(TAdsAdInfo info, bool success, string message) => CallOnListeners(l => l.OnRewardedVideoLoaded(info, success, message));
        public override void Shown(TAdsAdInfo info, bool success, string message) => CallOnListeners(l => l.OnRewardedVideoShown(info, success, message));
        public override void Dismissed(TAdsAdInfo info) => CallOnListeners(l => l.OnRewardedVideoDismissed(info));
        public override void Rewarded(TAdsAdInfo info) => CallOnListeners(l => l.OnRewardedVideoRewarded(info));

        public override void Clicked(TAdsAdInfo info) =>
            CallOnListeners<IRewardedVideosAsyncListener>(l => l.OnRewardedVideoClickedAsync(info), l => l.OnRewardedVideoClicked(info));

        public override void ImpressionRegistered(TAdsAdInfo info, ImpressionData data) => CallOnListeners<IRewardedVideosAsyncListener>(
            l => l.OnRewardedVideoImpressionRegisteredAsync(info, data), l => l.OnRewardedVideoImpressionRegistered(info, data));
    }
}
