namespace Tumblebox;

/// <summary>Coins for watching a film.</summary>
public partial class StoreContent
{
    const string ENTRY_POINT = "storeFreeCoins";

    [Part] SceneObject m_rewardedVideo = null!;
    [Part] SceneObject m_rewardedVideoButton = null!;
    [Part] SceneObject m_rewardedVideoButtonDisabled = null!;
    [Part] SceneObject m_rewardedVideoCounterIcon = null!;
    [Part] Label m_rewardedVideoCounterText = null!;
    [Part] Label m_videoCoins = null!;

    void RefreshVideo()
    {
        m_rewardedVideo.SetActive(m_fullView && Config.GetValue("ads.rewardedVideo.isRewardedStoreEnabled", false));
        if (!m_rewardedVideo.activeSelf)
            return;
        var canShow = AdvertisingManager.CanShowRewardedVideoWithCounterCheck();
        // Another day may have begun.
        if (canShow && !m_rewardedVideoButton.activeSelf)
            ShowVideosLeft();
        m_rewardedVideoButton.SetActive(canShow);
        m_rewardedVideoButtonDisabled.SetActive(!canShow);
    }

    void ShowVideosLeft()
    {
        m_videoCoins.text = $"{Config.GetValue("game.notEnoughCoinsVideoReward", 0)}";
        m_rewardedVideoCounterIcon.SetActive(Config.GetValue("ads.rewardedVideo.limitRVStoreEnabled", false));
        m_rewardedVideoCounterText.text = $"{Profile.advertisement.GetRVStoreCounter()}";
    }

    void ShowVideo()
    {
        m_viewport.SetActive(false);
        RewardedVideoFlow.Start(ENTRY_POINT, OnRewardedVideoShown);
    }

    void OnRewardedVideoShown(bool completed)
    {
        m_viewport.SetActive(true);
        if (!completed)
            return;
        FeedbackManager.Give(new(Reward.Type.COIN, Config.GetValue("store.rewardedVideoCoins", 0)));
        Profile.advertisement.HandleWatchedRVStore();
        Profile.Save();
        ShowVideosLeft();
    }
}
