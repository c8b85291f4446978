namespace Tumblebox;

/// <summary>Hears of <see cref="RewardedVideos"/>, on the main thread.</summary>
public interface IRewardedVideosListener
{
    void OnRewardedVideoLoaded(TAdsAdInfo adInfo, bool success, string message);
    void OnRewardedVideoShown(TAdsAdInfo adInfo, bool success, string message);
    void OnRewardedVideoDismissed(TAdsAdInfo adInfo);
    void OnRewardedVideoClicked(TAdsAdInfo adInfo);
    void OnRewardedVideoRewarded(TAdsAdInfo adInfo);
    void OnRewardedVideoImpressionRegistered(TAdsAdInfo adInfo, ImpressionData impressionData);
}
