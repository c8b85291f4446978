namespace Tumblebox;

/// <summary>
/// The page of those who won most: players of the world, of the player's country and of earlier seasons, and teams. What the server has said is
/// good for a minute.
/// </summary>
public sealed class LeaderboardsPanel : Panel
{
    /// <summary>After that long without an answer nobody believes in one any more.</summary>
    const float TIMEOUT_FOR_SHOW_PANEL = 6;

    readonly Recent<GameLeaderboardsEntryResponse> m_thisSeasonGlobalPlayersData = new(static answer => LeaderboardsManager.GameLeaderboards(answer, is_local: false, last_season: false));
    readonly Recent<GameLeaderboardsEntryResponse> m_lastSeasonGlobalPlayersData = new(static answer => LeaderboardsManager.GameLeaderboards(answer, is_local: false, last_season: true));
    readonly Recent<GameLeaderboardsEntryResponse> m_localPlayersData = new(static answer => LeaderboardsManager.GameLeaderboards(answer, is_local: true, last_season: false));
    readonly Recent<GameLeaderboardsTeamsEntryResponse> m_thisSeasonTeamsData = new(static answer => LeaderboardsManager.GameLeaderboardsTeams(answer, last_season: false));
    readonly Recent<GameLeaderboardsTeamsEntryResponse> m_lastSeasonTeamsData = new(static answer => LeaderboardsManager.GameLeaderboardsTeams(answer, last_season: true));

    SceneObject[] m_views = [];

    /// <summary>What the present list follows from.</summary>
    (LeaderboardsManager.Status, string language) m_basis;
    bool m_userScrolledToLeaderboards;

    /// <summary>The pages are moving: what the finger does is meant for them.</summary>
    bool m_forceLockButtons;
    bool m_needToReload;
    bool m_isTopPlayers;
    double m_lastLoadTime;
    float m_timeoutTimer;
    bool m_didTryToGetData;

    /// <summary>Counts the lists: an answer for an earlier one is only kept.</summary>
    int m_listNumber;

    [Part] TabButton m_leftTab = null!;
    [Part] TabButton m_rightTab = null!;
    [Part] SceneObject m_topPlayersSubHeader = null!;
    [Part] TabButton m_globalButton = null!;
    [Part] TabButton m_localButton = null!;
    [Part] TabButton m_hallOfFameButton = null!;
    [Part] SceneObject m_topTeamsSubHeader = null!;
    [Part] Toast m_teamsInfoToast = null!;
    [Part] SceneObject m_lastSeasonContainer = null!;
    [Part] Label m_lastSeasonText = null!;
    [Part] SceneObject m_currentSeasonContainer = null!;
    [Part] Label m_currentSeasonText = null!;
    [Part] SceneObject m_offlinePanel = null!;
    [Part] OutOfReach m_serverCantBeReachedPanel = null!;
    [Part] SceneObject m_listPanelFullSizeHallOfFame = null!;
    [Part("ListPanelFullSizeHallOfFame/ButtonsContainer")] RectTransform m_seasons = null!;
    [Part("ListPanelFullSizeHallOfFame/ScrollView")] ScrollView m_seasonsScroll = null!;
    [Part] LeaderboardsList m_listPanelFullSizeLocalPlayers = null!;
    [Part] LeaderboardsList m_listPanelWithSubHeaderPlayers = null!;
    [Part] LeaderboardsList m_listPanelWithSubHeaderTeams = null!;

    static (LeaderboardsManager.Status, string language) basis => (LeaderboardsManager.status, StringManager.currentLanguageID);

    public override void Init()
    {
        m_views =
        [
            m_offlinePanel, m_serverCantBeReachedPanel.sceneObject, m_topPlayersSubHeader, m_topTeamsSubHeader, m_lastSeasonContainer, m_currentSeasonContainer,
            m_listPanelFullSizeHallOfFame, m_listPanelFullSizeLocalPlayers.sceneObject, m_listPanelWithSubHeaderPlayers.sceneObject, m_listPanelWithSubHeaderTeams.sceneObject,
        ];
        RegisterButtons(OnButtonClicked);
        TimeLeft.Show(m_currentSeasonText, static () => LeaderboardsManager.GetTimeLeftToEndSeason() is var left && left < TimeSpan.MaxValue ? left : null,
            TimeUtils.Form.LONG, "leaderboardsThisSeasonEndsText");
    }

    public override void Show(Dictionary<string, object?>? param)
    {
        InnerRefresh();
        m_needToReload = true;
        LeaderboardsManager.OnStatusChanged += OnStatusChanged;
        LeaderboardsManager.OnSeasonEnded += OnSeasonEnded;
    }

    public override void Hide()
    {
        LeaderboardsManager.OnStatusChanged -= OnStatusChanged;
        LeaderboardsManager.OnSeasonEnded -= OnSeasonEnded;
        m_userScrolledToLeaderboards = false;
    }

    /// <summary>As for the teams: whoever looks at a list goes on looking at it.</summary>
    public override void Refresh()
    {
        if (m_basis == basis)
            return;
        if (InnerRefresh() && m_userScrolledToLeaderboards)
            ClickTab(m_leftTab);
        else
            m_needToReload = true;
    }

    public override bool IsInputEnabled() => base.IsInputEnabled() && m_userScrolledToLeaderboards && !m_forceLockButtons;

    public void UserScrolledToPanel(bool isLeaderboards)
    {
        m_userScrolledToLeaderboards = isLeaderboards;
        // What was asked for on the way here is awaited from now on.
        var isKnown = !m_needToReload && !m_didTryToGetData && m_thisSeasonGlobalPlayersData.data != null;
        if (!isLeaderboards || isKnown && Time.sinceStart - m_lastLoadTime < Recent<GameLeaderboardsEntryResponse>.FRESH_TIME)
            return;
        m_lastLoadTime = Time.sinceStart;
        ClickTab(m_leftTab);
    }

    /// <summary>The finger draws this page into sight: it shouldn't be empty then.</summary>
    public void ComeIntoSight()
    {
        if (m_needToReload)
            ClickTab(m_leftTab);
    }

    public void UserStartToScroll() => m_forceLockButtons = true;
    public void UserEndToScroll() => m_forceLockButtons = false;

    protected override void Update()
    {
        if (!m_didTryToGetData)
            return;
        m_timeoutTimer += Time.unscaledDelta;
        if (m_timeoutTimer < TIMEOUT_FOR_SHOW_PANEL)
            return;
        m_didTryToGetData = false;
        m_serverCantBeReachedPanel.sceneObject.SetActive(true);
    }

    /// <summary>Shows only what all lists have in common. False as long as nobody knows what season it is.</summary>
    bool InnerRefresh()
    {
        m_basis = basis;
        m_listNumber++;
        m_didTryToGetData = false;
        foreach (var view in m_views)
            view.SetActive(false);
        m_offlinePanel.SetActive(LeaderboardsManager.status == LeaderboardsManager.Status.OFFLINE);
        return !m_offlinePanel.activeSelf;
    }

    void ClickTab(TabButton tab)
    {
        if (!InnerRefresh())
            return;
        m_needToReload = false;
        tab.Choose();
        m_isTopPlayers = tab == m_leftTab;
        ShowSeason(isCurrent: true);
    }

    void ShowSeason(bool isCurrent)
    {
        (isCurrent ? m_currentSeasonContainer : m_lastSeasonContainer).SetActive(true);
        if (!isCurrent)
            m_lastSeasonText.text = LeaderboardsManager.GetSeasonString() is { } season ? LeaderboardsManager.GetSeasonPeriodText(season, "leaderboardsLastSeasonEndsText") : "";
        if (m_isTopPlayers)
            ShowGlobalPlayers(isCurrent);
        else
            ShowTeams(isCurrent);
    }

    void ShowGlobalPlayers(bool isCurrentSeason)
    {
        m_topPlayersSubHeader.SetActive(true);
        m_globalButton.Choose();
        Get(isCurrentSeason ? m_thisSeasonGlobalPlayersData : m_lastSeasonGlobalPlayersData,
            players => m_listPanelWithSubHeaderPlayers.Show(players, isCurrentSeason ? Profile.server.medals : null, isCurrentSeason));
    }

    void ShowLocalPlayers()
    {
        m_topPlayersSubHeader.SetActive(true);
        m_localButton.Choose();
        Get(m_localPlayersData, players => m_listPanelFullSizeLocalPlayers.Show(players, Profile.server.medals, isCurrentSeason: true));
    }

    void ShowTeams(bool isCurrentSeason)
    {
        m_topTeamsSubHeader.SetActive(true);
        Get(isCurrentSeason ? m_thisSeasonTeamsData : m_lastSeasonTeamsData, teams => m_listPanelWithSubHeaderTeams.Show(teams, isCurrentSeason));
    }

    void ShowHallOfFame()
    {
        m_topPlayersSubHeader.SetActive(true);
        m_hallOfFameButton.Choose();
        Ask<GameHallOfFameEntryResponse>(LeaderboardsManager.GameHallOfFame, seasons =>
        {
            m_listPanelFullSizeHallOfFame.SetActive(true);
            m_seasons.DestroyChildren();
            foreach (var season in seasons)
                LeaderboardsHallOfFameListElement.Create(m_seasons, season);
            m_seasonsScroll.normalizedPosition = new(0, 1);
        });
    }

    /// <summary>Shows what is known, or asks for it first.</summary>
    void Get<T>(Recent<T> recent, Action<T[]> show)
    {
        if (recent.isFresh)
        {
            show(recent.data!);
            return;
        }
        m_lastLoadTime = Time.sinceStart;
        Ask(answer => recent.Get(success => answer(success, recent.data)), show);
    }

    void Ask<T>(Action<Action<bool, T[]?>> ask, Action<T[]> show)
    {
        var list = m_listNumber;
        (m_didTryToGetData, m_timeoutTimer) = (true, 0);
        m_serverCantBeReachedPanel.Ask(() => ask((success, data) =>
        {
            m_serverCantBeReachedPanel.Release();
            if (list != m_listNumber)
                return;
            m_didTryToGetData = false;
            m_serverCantBeReachedPanel.sceneObject.SetActive(!success);
            if (success)
                show(data!);
        }), isAwaited: m_userScrolledToLeaderboards);
    }

    void OnButtonClicked(string name)
    {
        if (!IsInputEnabled())
            return;
        switch (name)
        {
            case "LeftTab":
                TurnOver();
                ClickTab(m_leftTab);
                break;
            case "RightTab":
                TurnOver();
                ClickTab(m_rightTab);
                break;
            case "GlobalButton" or "ButtonBackToCurrentSeason":
                TurnOver();
                InnerRefresh();
                ShowSeason(isCurrent: true);
                break;
            case "ButtonLastSeason":
                TurnOver();
                InnerRefresh();
                ShowSeason(isCurrent: false);
                break;
            case "LocalButton":
                TurnOver();
                InnerRefresh();
                ShowLocalPlayers();
                break;
            case "HallOfFameButton":
                TurnOver();
                InnerRefresh();
                ShowHallOfFame();
                break;
            case "ButtonTeamsScoreInfo":
                m_teamsInfoToast.Play();
                break;
        }
    }

    void OnStatusChanged(bool isOnline) => ShowAnew();

    void OnSeasonEnded()
    {
        foreach (var players in new[] { m_thisSeasonGlobalPlayersData, m_lastSeasonGlobalPlayersData, m_localPlayersData })
            players.Forget();
        m_thisSeasonTeamsData.Forget();
        m_lastSeasonTeamsData.Forget();
        ShowAnew();
    }

    void ShowAnew()
    {
        m_needToReload = true;
        if (m_userScrolledToLeaderboards)
            ClickTab(m_leftTab);
    }
}
