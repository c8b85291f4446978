namespace Tumblebox;

/// <summary>Hears of clicks and impressions at once, on whatever thread they come.</summary>
public interface IRewardedVideosAsyncListener : IRewardedVideosListener
{
    void OnRewardedVideoClickedAsync(TAdsAdInfo adInfo);
    void OnRewardedVideoImpressionRegisteredAsync(TAdsAdInfo adInfo, ImpressionData impressionData);

    void IRewardedVideosListener.OnRewardedVideoClicked(TAdsAdInfo adInfo) { }
    void IRewardedVideosListener.OnRewardedVideoImpressionRegistered(TAdsAdInfo adInfo, ImpressionData impressionData) { }
}
