namespace Tumblebox;

/// <summary>The bar of pages at the foot of the main screen. It shows which one is chosen, and where something waits.</summary>
public sealed partial class NavBar : Component
{
    const float REFRESH_INTERVAL = 1;

    float m_timer;
    MainScreen.PanelType m_currPanel;

    [Part] TabButton m_shopButton = null!;
    [Part] TabButton m_livesBankButton = null!;
    [Part] TabButton m_homeButton = null!;
    [Part] TabButton m_teamsButton = null!;
    [Part] TabButton m_leaderboardsButton = null!;
    [Part] SceneObject m_requestedLivesOrNotInTeam = null!;
    [Part] Label m_requestedLivesOrNotInTeamText = null!;
    [Part] SceneObject m_askLivesFromTeamIcon = null!;
    [Part] SceneObject m_livesVoucherLeftIcon = null!;
    [Part] Label m_livesVoucherLeftText = null!;
    [Part("RVNotificationIcon")] SceneObject m_rVNotificationIcon = null!;

    /// <param name="tutorialBackground">Lies over the main screen while the way to the daily gift is shown.</param>
    public void Init(SceneObject tutorialBackground)
    {
        m_tutorialBackground = tutorialBackground;
        LoadStoreSaleVisual();
    }

    public void Show(MainScreen.PanelType panel)
    {
        Refresh(panel);
        TeamsManager.OnLeaved += OnLeavedTeam;
        TeamsManager.OnJoined += OnJoinedTeam;
        TeamsManager.OnUpdateHelpsAmountAvailable += SetRequestedLivesFromTeamValue;
        ProfileLives.OnCountChanged += OnLivesCountChanged;
        LivesManager.OnVoucherAmountChanged += OnLivesVoucherAmountChanged;
        GeneralStoreSaleManager.OnStatusChanged += RefreshStoreSaleNotification;
        SeasonalStoreSaleManager.OnStatusChanged += RefreshStoreSaleNotification;
        DisableTutorials();
        m_playStoreSaleStartAnim = IsStoreSaleIconActive();
        PlayStoreSaleStart();
    }

    public void Hide()
    {
        TeamsManager.OnLeaved -= OnLeavedTeam;
        TeamsManager.OnJoined -= OnJoinedTeam;
        TeamsManager.OnUpdateHelpsAmountAvailable -= SetRequestedLivesFromTeamValue;
        ProfileLives.OnCountChanged -= OnLivesCountChanged;
        LivesManager.OnVoucherAmountChanged -= OnLivesVoucherAmountChanged;
        GeneralStoreSaleManager.OnStatusChanged -= RefreshStoreSaleNotification;
        SeasonalStoreSaleManager.OnStatusChanged -= RefreshStoreSaleNotification;
    }

    /// <summary>Another page is chosen, or something may wait elsewhere.</summary>
    public void Refresh(MainScreen.PanelType panel)
    {
        var hasChanged = panel != m_currPanel;
        if (hasChanged && m_currPanel == MainScreen.PanelType.HOME)
            ResetStoreIconAnim();
        m_currPanel = panel;
        RefreshAskNotification(Profile.lives.count);
        RefreshRequestedLivesOrNotInTeamNotification(TeamsManager.requestedLivesFromTeamValue);
        RefreshLivesVouchersNotificationAmount();
        RefreshRVNotification();
        RefreshStoreSaleNotification();
        RefreshDailyBonusNotification();
        GetButton(panel).Choose();
        if (hasChanged)
            RefreshTutorials(force: true);
    }

    public Vector3 GetPosition(MainScreen.PanelType panel) => GetButton(panel).transform.position;

    public int GetRequestedLivesFromTeamValue() => TeamsManager.requestedLivesFromTeamValue;

    public void SetRequestedLivesFromTeamValue(int value)
    {
        RefreshRequestedLivesOrNotInTeamNotification(value);
        TeamsManager.requestedLivesFromTeamValue = value;
    }

    /// <summary>The player has answered somebody who asked for a life.</summary>
    public void OnReduceLivesRequestsNotification() => SetRequestedLivesFromTeamValue(GetRequestedLivesFromTeamValue() - 1);

    public void OnUserAsksForHelpNotification() => RefreshAskNotification(Profile.lives.count);

    protected override void Update()
    {
        m_timer += Time.unscaledDelta;
        m_tutorialsRefreshTimer += Time.unscaledDelta;
        if (m_timer >= REFRESH_INTERVAL)
        {
            m_timer = 0;
            RefreshRVNotification();
            RefreshDailyBonusNotification();
        }
        PlayStoreSaleStart();
    }

    TabButton GetButton(MainScreen.PanelType panel) => panel switch
    {
        MainScreen.PanelType.STORE => m_shopButton,
        MainScreen.PanelType.LIVES_BANK => m_livesBankButton,
        MainScreen.PanelType.TEAMS => m_teamsButton,
        MainScreen.PanelType.LEADERBOARDS => m_leaderboardsButton,
        MainScreen.PanelType.HOME => m_homeButton,
    };

    void OnLeavedTeam()
    {
        SetRequestedLivesFromTeamValue(0);
        RefreshAskNotification(Profile.lives.count);
    }

    void OnJoinedTeam()
    {
        RefreshRequestedLivesOrNotInTeamNotification(GetRequestedLivesFromTeamValue());
        RefreshAskNotification(Profile.lives.count);
    }

    void OnLivesCountChanged(int before, int after) => RefreshAskNotification(after);

    void OnLivesVoucherAmountChanged()
    {
        RefreshAskNotification(Profile.lives.count);
        RefreshLivesVouchersNotificationAmount();
    }

    void RefreshAskNotification(int currentLives) =>
        m_askLivesFromTeamIcon.SetActive(TeamsManager.teamId != 0 && currentLives < LivesManager.maxLivesRechargeCap && TeamsManager.CanAskForLives());

    /// <summary>How many team mates ask for a life; "!" for whoever could have some.</summary>
    void RefreshRequestedLivesOrNotInTeamNotification(int requestedLivesValue)
    {
        var isMissingTeam = TeamsManager.isUnlocked && TeamsManager.teamId == 0;
        m_requestedLivesOrNotInTeam.SetActive(isMissingTeam || requestedLivesValue > 0);
        m_requestedLivesOrNotInTeamText.text = isMissingTeam ? "!" : $"{requestedLivesValue}";
    }

    void RefreshLivesVouchersNotificationAmount()
    {
        var total = LivesManager.livesBankBalance;
        m_livesVoucherLeftIcon.SetActive(total > 0);
        m_livesVoucherLeftText.text = $"{total}";
    }

    void RefreshRVNotification() =>
        m_rVNotificationIcon.SetActive(Config.GetValue("ads.rewardedVideo.isRewardedStoreEnabled", false) && AdvertisingManager.CanShowRewardedVideoWithCounterCheck());
}
