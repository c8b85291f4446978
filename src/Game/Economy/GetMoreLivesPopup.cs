namespace Tumblebox;

/// <summary>For who is short of lives: coins wake them all, a video or a friend brings some, and waiting costs nothing.</summary>
public sealed class GetMoreLivesPopup : Popup
{
    const string ENTRY_POINT = "getMoreLives";

    [Part] SceneObject m_frame = null!;
    [Part("Frame")] RectTransform m_window = null!;
    [Part] SceneObject m_buyButton = null!;
    [Part("RVButton")] Button m_rewardedVideoButton = null!;
    [Part] SceneObject m_livesBankButton = null!;
    [Part] SceneObject m_livesBankButtonDisabled = null!;
    [Part("Title")] Label m_titleText = null!;
    [Part] Label m_livesText = null!;
    [Part("LivesTimer/TimerText")] Label m_livesTimerText = null!;
    [Part("Price/Count")] Label m_count = null!;
    [Part] Label m_useBankText = null!;
    [Part] SceneObject m_useBankIcon = null!;
    [Part] Label m_livesAmountUseBankText = null!;
    [Part("LivesBankButton/Caption")] Label m_livesBankText = null!;
    [Part] Toast m_toast = null!;
    [Part] Label m_toastText = null!;

    bool m_fromLevel;

    /// <summary>Not for who comes from there.</summary>
    bool m_showsBank;

    /// <summary>The player wanted to see a video, and was asked to agree to what comes with it.</summary>
    bool m_wasAsked;

    /// <summary>The player wanted to pay, and may have gone for the coins that were missing.</summary>
    bool m_isPaying;
    int m_shownLives = -1;

    /// <summary>Of the window, with a button for spare lives and without.</summary>
    public float tallHeight { get; set; }
    public float lowHeight { get; set; }

    protected override Transform animatingElement => m_frame.transform;

    static int price => Config.GetValue("lives.refillCoinsCost", 0);
    static int cap => LivesManager.maxLivesRechargeCap;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        m_frame.SetActive(true);
        if (param is { Count: > 0 })
            (m_fromLevel, m_showsBank) = (GetParam(param, "from_level", false), GetParam(param, "show_free_lives", true));
        m_wasAsked &= isUncovered;
        m_isPaying &= isUncovered;
        ShowOffer();
        m_window.size = m_window.size with { Y = m_showsBank ? tallHeight : lowHeight };
        m_count.text = $"{price}";
        ShowBank();
        TimeLeft.Show(m_livesTimerText, static () => LivesManager.areEnough ? null : LivesManager.timeToNextRecharge);
        ShowLives();
    }

    // A friend may send one while the player waits here.
    protected override void Enable() => LivesManager.OnVoucherAmountChanged += ShowBank;
    protected override void Disable() => LivesManager.OnVoucherAmountChanged -= ShowBank;

    protected override void OnUpdate()
    {
        // A video that runs has still to bring its life.
        if (m_frame.activeSelf && !CloseWhenEnough() && !BusyOverlay.showing)
            CloseOnEscape();
        ShowOffer();
        ShowLives();
    }

    protected override void OnButtonClicked(string name)
    {
        switch (name)
        {
            case "BuyButton":
                m_isPaying = true;
                Refill();
                break;
            case "RVButton":
                m_wasAsked = true;
                RewardedVideoConsent.Ask(ShowRewardedVideo);
                break;
            case "LivesBankButton" when m_fromLevel:
                while (LivesManager.ConsumeVoucher(0)) { }
                Close(false);
                break;
            case "LivesBankButton":
                GoToBank();
                break;
            case CLOSE_BUTTON when m_frame.activeSelf:
                Close(true);
                break;
        }
    }

    bool CloseWhenEnough()
    {
        if (!LivesManager.areEnough)
            return false;
        Close(false);
        return true;
    }

    /// <summary>A video, or else coins, in the same place. Between two videos nobody pays by mistake; who wants none can pay.</summary>
    void ShowOffer()
    {
        var hasFetchedCoins = m_isPaying && Profile.player.coins >= price;
        var isVideoOffered = !hasFetchedCoins && Config.GetValue("ads.rewardedVideo.isRewardedGetMoreLivesEnabled", false)
            && AdvertisingManager.isRewardedVideoExpected && (!m_wasAsked || RewardedVideoConsent.isGiven);
        m_rewardedVideoButton.sceneObject.SetActive(isVideoOffered);
        m_rewardedVideoButton.interactable = AdvertisingManager.CanShowRewardedVideo(false);
        m_buyButton.SetActive(!isVideoOffered);
    }

    void ShowBank()
    {
        var spare = LivesManager.livesBankBalance;
        var isUsed = m_fromLevel && spare > 0;
        m_livesBankButton.SetActive(m_showsBank && (!m_fromLevel || isUsed));
        m_livesBankButtonDisabled.SetActive(m_showsBank && m_fromLevel && !isUsed);
        m_livesBankText.enabled = !isUsed;
        m_useBankText.sceneObject.SetActive(isUsed);
        m_useBankIcon.SetActive(isUsed);
        m_livesAmountUseBankText.text = $"{Math.Min(spare, cap)}";
    }

    void ShowLives()
    {
        if (m_shownLives == Profile.lives.count)
            return;
        m_shownLives = Profile.lives.count;
        m_livesText.text = $"{m_shownLives}";
        TextLocalization.Show(m_titleText, m_shownLives > 0 ? "getMoreLivesPopupTitleGet" : "getMoreLivesPopupTitleOut");
        if (LivesManager.areEnough)
            m_livesTimerText.text = StringManager.GetString("livesCounterFullText") ?? "";
    }

    void Refill()
    {
        if (LivesManager.areEnough)
        {
            m_toastText.text = StringManager.GetString("livesYourLivesFullText") ?? "";
            m_toast.Play();
        }
        else if (CoinPurchaseFlow.Start(price, "lives", "lives", cap - Profile.lives.count, () => Profile.lives.count = cap, () => CloseWhenEnough()))
        {
            Close(false);
        }
    }

    void ShowRewardedVideo()
    {
        m_frame.SetActive(false);
        RewardedVideoFlow.Start(ENTRY_POINT, OnRewardedVideoShown);
    }

    void OnRewardedVideoShown(bool completed)
    {
        m_frame.SetActive(true);
        if (!completed)
            return;
        Profile.lives.count = Math.Min(cap, Profile.lives.count + 1);
        Profile.Save();
        Close(false);
    }

    void GoToBank()
    {
        if (TeamsManager.teamId != 0 || !TeamsManager.isUnlocked)
        {
            if (ScreenManager.GetCurrentScreen() == null)
                return;
            Close(true);
            (ScreenManager.GetScreen("mainScreen") as MainScreen)!.ForceLivesBankPanel();
            return;
        }
        PopupManager.Show("teamsJoin", (canceled, _) =>
        {
            if (canceled)
                return;
            Close(true);
            (ScreenManager.GetScreen("mainScreen") as MainScreen)!.ForceTeamsPanel();
        }, "close_available", true);
    }
}
