namespace Tumblebox;

/// <summary>How every window shows a video for a prize. Ask <see cref="RewardedVideoConsent"/> before.</summary>
public static class RewardedVideoFlow
{
    /// <param name="entryPoint">Where in the game that is.</param>
    /// <param name="onDone">Whether it was watched to its end.</param>
    public static void Start(string entryPoint, Action<bool> onDone)
    {
        AnalyticsManager.ReportEvent("adStarted", "adType", "rewardedVideo", "adName", entryPoint);
        AdvertisingManager.OnRewardedVideoShown += OnShown;
        AdvertisingManager.ShowRewardedVideo("", false, entryPoint);

        void OnShown(bool completed)
        {
            AdvertisingManager.OnRewardedVideoShown -= OnShown;
            onDone(completed);
        }
    }
}
