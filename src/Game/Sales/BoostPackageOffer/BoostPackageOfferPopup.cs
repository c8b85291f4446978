namespace Tumblebox;

/// <summary>Magnets for a watched video.</summary>
public sealed class BoostPackageOfferPopup : Popup
{
    const string ENTRY_POINT = "boostPackageOffer";

    [Part] SceneObject m_frame = null!;
    [Part] Label m_rewardCount = null!;
    [Part] SceneObject m_claimButton = null!;
    [Part] SceneObject m_claimButtonDisabled = null!;

    protected override Transform animatingElement => m_frame.transform;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        m_frame.SetActive(true);
        m_rewardCount.text = $"x{BoostPackageOfferManager.rewardAmount}";
        RefreshVideo();
    }

    protected override void OnUpdate()
    {
        RefreshVideo();
        if (!BusyOverlay.showing && m_frame.activeSelf)
            CloseOnEscape();
    }

    protected override void OnButtonClicked(string name)
    {
        if (name == "ClaimButton")
            RewardedVideoConsent.Ask(ShowRewardedVideo);
        else if (name is CLOSE_BUTTON or "DeclineButton" && m_frame.activeSelf)
            Close(true);
    }

    void RefreshVideo()
    {
        var canShow = AdvertisingManager.CanShowRewardedVideo(false);
        m_claimButton.SetActive(canShow);
        m_claimButtonDisabled.SetActive(!canShow);
    }

    void ShowRewardedVideo()
    {
        m_frame.SetActive(false);
        RewardedVideoFlow.Start(ENTRY_POINT, OnRewardedVideoShown);
    }

    void OnRewardedVideoShown(bool completed)
    {
        if (completed)
        {
            FeedbackManager.Give(new(Reward.Type.MAGNET, BoostPackageOfferManager.rewardAmount));
            Profile.Save();
        }
        Close(!completed);
    }
}
