namespace Tumblebox;

public partial class TimeUpPopup
{
    [Part] SceneObject m_rewardedVideoPanel = null!;
    [Part] Button m_rewardedVideoButton = null!;
    [Part("Count/Amount")] Label m_rewardedVideoCoinCount = null!;
    [Part("VideoSummary")] Label m_videoSummary = null!;
    int m_rewardedVideoTimeAdded;

    /// <summary>Below this level videos only help whoever is far from the goal.</summary>
    static bool isOldEnough => Profile.progress.level >= Config.GetValue("game.revive.rewardedVideoMinimumLevel", 0) - 1;

    /// <summary>What reports call the place at which the video was offered.</summary>
    protected virtual string entryPoint => "timeContinue";

    static bool hasVideosLeft => Profile.advertisement.GetRVOotCounterPerDay() >= 1 && Profile.advertisement.ootRVCounterLeftPerLevel > 0;

    void ShowVideoOffer(Level level)
    {
        var isFarFromGoal = level.goals.GetRemainingItemsPercent() > Config.GetValue("game.revive.rewardedVideoGoalsRemainingThreshold", 0f);
        m_rewardedVideoTimeAdded = Config.GetValue(isFarFromGoal ? "game.revive.rewardedVideoGoalsRemainingTimeAdded" : "game.revive.rewardedVideoTimeAdded", 0);
        var time = StringManager.FormatString("timeUpPopupTimeFormat", m_rewardedVideoTimeAdded) ?? "";
        m_rewardedVideoCoinCount.text = time;
        m_videoSummary.text = $"<sprite=\"Clock\" index=0>{time}";
        m_rewardedVideoPanel.SetActive(hasVideosLeft && (isOldEnough || isFarFromGoal));
        RefreshVideoButton();
    }

    void RefreshVideoButton() => m_rewardedVideoButton.interactable = AdvertisingManager.CanShowRewardedVideo(false);

    void ShowVideo()
    {
        m_frame.SetActive(false);
        AnalyticsManager.ReportEvent("adStarted", "adType", "rewardedVideo", "adName", entryPoint);
        AdvertisingManager.OnRewardedVideoAdRewarded += OnVideoRewarded;
        AdvertisingManager.OnRewardedVideoShown += OnVideoShown;
        AdvertisingManager.ShowRewardedVideo("", false, entryPoint);
    }

    void StopListeningToVideo()
    {
        AdvertisingManager.OnRewardedVideoAdRewarded -= OnVideoRewarded;
        AdvertisingManager.OnRewardedVideoShown -= OnVideoShown;
    }

    void OnVideoRewarded(TAdsAdInfo info)
    {
        StopListeningToVideo();
        Profile.advertisement.HandleWatchedRVOot();
        Close(false, new() { ["time"] = m_rewardedVideoTimeAdded, ["revive_type"] = "RewardedVideo" });
    }

    /// <summary>Told when it begins, and again when it is over: whoever closed it early may choose anew.</summary>
    void OnVideoShown(bool isShown)
    {
        if (isShown)
            return;
        StopListeningToVideo();
        m_frame.SetActive(true);
    }
}
