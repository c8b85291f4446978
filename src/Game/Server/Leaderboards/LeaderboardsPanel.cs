namespace Tumblebox;

/// <summary>
/// The page of those who won most: players of the world, of the player's country and of earlier seasons, and teams. What the server has said is
/// good for a minute.
/// </summary>
public sealed class LeaderboardsPanel : Panel
{
    /// <summary>After that long without an answer nobody believes in one any more.</summary>
    const float TIMEOUT_FOR_SHOW_PANEL = 6;
    const double FRESH_TIME = 60;

    readonly Recent<GameLeaderboardsEntryResponse> m_thisSeasonGlobalPlayersData = new();
    readonly Recent<GameLeaderboardsEntryResponse> m_lastSeasonGlobalPlayersData = new();
    readonly Recent<GameLeaderboardsEntryResponse> m_localPlayersData = new();
    readonly Recent<GameLeaderboardsTeamsEntryResponse> m_thisSeasonTeamsData = new();
    readonly Recent<GameLeaderboardsTeamsEntryResponse> m_lastSeasonTeamsData = new();

    SceneObject[] m_views = [];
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
    [Part] SceneObject m_serverCantBeReachedPanel = null!;
    [Part] SceneObject m_listPanelFullSizeHallOfFame = null!;
    [Part("ListPanelFullSizeHallOfFame/ButtonsContainer")] RectTransform m_seasons = null!;
    [Part("ListPanelFullSizeHallOfFame/ScrollView")] ScrollView m_seasonsScroll = null!;
    [Part] LeaderboardsList m_listPanelFullSizeLocalPlayers = null!;
    [Part] LeaderboardsList m_listPanelWithSubHeaderPlayers = null!;
    [Part] LeaderboardsList m_listPanelWithSubHeaderTeams = null!;

    public override void Init()
    {
        m_views =
        [
            m_offlinePanel, m_serverCantBeReachedPanel, m_topPlayersSubHeader, m_topTeamsSubHeader, m_lastSeasonContainer, m_currentSeasonContainer,
            m_listPanelFullSizeHallOfFame, m_listPanelFullSizeLocalPlayers.sceneObject, m_listPanelWithSubHeaderPlayers.sceneObject, m_listPanelWithSubHeaderTeams.sceneObject,
        ];
        RegisterButtons(OnButtonClicked);
        TimeLeft.Show(m_currentSeasonText, static () => LeaderboardsManager.GetTimeLeftToEndSeason() is var left && left < TimeSpan.MaxValue ? left : null,
            TimeUtils.Form.LONG, "leaderboardsThisSeasonEndsText");
    }

    public override void Show(Dictionary<string, object?>? param)
    {
        InnerRefresh();
        LeaderboardsManager.OnStatusChanged += OnStatusChanged;
    }

    public override void Hide() => LeaderboardsManager.OnStatusChanged -= OnStatusChanged;

    public override void Refresh()
    {
        if (InnerRefresh() && m_userScrolledToLeaderboards)
            ClickTab(m_leftTab);
        else
            m_needToReload = true;
    }

    public override bool IsInputEnabled() => base.IsInputEnabled() && m_userScrolledToLeaderboards && !m_forceLockButtons;

    public void UserScrolledToPanel(bool isLeaderboards)
    {
        m_userScrolledToLeaderboards = isLeaderboards;
        if (!isLeaderboards || !m_needToReload && m_thisSeasonGlobalPlayersData.isKnown && Time.sinceStart - m_lastLoadTime < FRESH_TIME)
            return;
        m_lastLoadTime = Time.sinceStart;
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
        m_serverCantBeReachedPanel.SetActive(true);
    }

    /// <summary>Shows only what all lists have in common. False as long as nobody knows what season it is.</summary>
    bool InnerRefresh()
    {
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
            answer => LeaderboardsManager.GameLeaderboards(answer, is_local: false, last_season: !isCurrentSeason),
            players => Fill(m_listPanelWithSubHeaderPlayers, players, isCurrentSeason));
    }

    void ShowLocalPlayers()
    {
        m_topPlayersSubHeader.SetActive(true);
        m_localButton.Choose();
        Get(m_localPlayersData, static answer => LeaderboardsManager.GameLeaderboards(answer, is_local: true, last_season: false),
            players => Fill(m_listPanelFullSizeLocalPlayers, players, isCurrentSeason: true));
    }

    void ShowTeams(bool isCurrentSeason)
    {
        m_topTeamsSubHeader.SetActive(true);
        Get(isCurrentSeason ? m_thisSeasonTeamsData : m_lastSeasonTeamsData, answer => LeaderboardsManager.GameLeaderboardsTeams(answer, last_season: !isCurrentSeason), teams =>
        {
            var list = m_listPanelWithSubHeaderTeams;
            list.sceneObject.SetActive(true);
            list.podium.Show(teams, isCurrentSeason);
            list.Show(new RecyclableScrollerLeaderboardsTeams(teams, isCurrentSeason, list), Array.FindIndex(teams, static team => team.team_id == TeamsManager.teamId));
        });
    }

    void ShowHallOfFame()
    {
        m_topPlayersSubHeader.SetActive(true);
        m_hallOfFameButton.Choose();
        Ask<GameHallOfFameEntryResponse>(LeaderboardsManager.GameHallOfFame, seasons =>
        {
            m_listPanelFullSizeHallOfFame.SetActive(true);
            foreach (var season in m_seasons.children.ToArray())
                season.sceneObject.DestroyNow();
            foreach (var season in seasons)
                LeaderboardsHallOfFameListElement.Create(m_seasons, season);
            m_seasonsScroll.normalizedPosition = new(0, 1);
        });
    }

    static void Fill(LeaderboardsList list, GameLeaderboardsEntryResponse[] players, bool isCurrentSeason)
    {
        var me = Array.FindIndex(players, static player => player.user_light_id == TeamsManager.userLightId);
        if (me < 0 && isCurrentSeason)
        {
            // Whoever isn't among the best comes after them.
            me = players.Length;
            players = [.. players, GetOwnEntry()];
        }
        list.sceneObject.SetActive(true);
        list.podium.Show(players, isCurrentSeason);
        list.Show(new RecyclableScrollerLeaderboardsPlayers(players, isCurrentSeason, list), me);
    }

    static GameLeaderboardsEntryResponse GetOwnEntry() => new()
    {
        team_id = TeamsManager.myTeamDetails.team_id,
        team_name = TeamsManager.myTeamDetails.team_name,
        team_badge = TeamsManager.myTeamDetails.badge,
        user_light_id = TeamsManager.userLightId,
        nick = Profile.server.nickname,
        score = Profile.server.medals,
    };

    /// <summary>Shows what is known, or asks for it first.</summary>
    void Get<T>(Recent<T> recent, Action<Action<bool, T[]?>> ask, Action<T[]> show)
    {
        if (recent.isFresh)
        {
            show(recent.data!);
            return;
        }
        m_lastLoadTime = Time.sinceStart;
        Ask(answer => ask((success, data) =>
        {
            if (success)
                recent.Keep(data!);
            answer(success, data);
        }), show);
    }

    void Ask<T>(Action<Action<bool, T[]?>> ask, Action<T[]> show)
    {
        var list = m_listNumber;
        (m_didTryToGetData, m_timeoutTimer) = (true, 0);
        BusyOverlay.Show();
        ask((success, data) =>
        {
            BusyOverlay.Hide();
            if (list != m_listNumber)
                return;
            m_didTryToGetData = false;
            m_serverCantBeReachedPanel.SetActive(!success);
            if (success)
                show(data!);
        });
    }

    void OnButtonClicked(string name)
    {
        if (!IsInputEnabled())
            return;
        switch (name)
        {
            case "LeftTab":
                ClickTab(m_leftTab);
                break;
            case "RightTab":
                ClickTab(m_rightTab);
                break;
            case "GlobalButton" or "ButtonBackToCurrentSeason":
                InnerRefresh();
                ShowSeason(isCurrent: true);
                break;
            case "ButtonLastSeason":
                InnerRefresh();
                ShowSeason(isCurrent: false);
                break;
            case "LocalButton":
                InnerRefresh();
                ShowLocalPlayers();
                break;
            case "HallOfFameButton":
                InnerRefresh();
                ShowHallOfFame();
                break;
            case "ButtonTeamsScoreInfo":
                m_teamsInfoToast.Play();
                break;
        }
    }

    void OnStatusChanged(bool isOnline)
    {
        if (m_userScrolledToLeaderboards)
            ClickTab(m_leftTab);
    }

    /// <summary>A list as the server last told it.</summary>
    sealed class Recent<T>
    {
        double m_heardAt;

        public T[]? data { get; private set; }
        public bool isKnown => data != null;
        public bool isFresh => isKnown && Time.sinceStart - m_heardAt < FRESH_TIME;

        public void Keep(T[] heard) => (data, m_heardAt) = (heard, Time.sinceStart);
    }
}
