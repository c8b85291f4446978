namespace Tumblebox;

/// <summary>
/// Who found most for the holiday. Folded, it shows the three best of all; a tap unfolds the lists of players, of those in the player's country, and of teams.
/// </summary>
public sealed class CommunityCollectionLeaderboardsPanel : Panel
{
    [Part] LeaderboardsPodium m_leaderboardsHallOfFame = null!;
    [Part] SceneObject m_showMoreButton = null!;
    [Part] SceneObject m_leaderboards = null!;
    [Part] SceneObject m_bottomBarPanel = null!;
    [Part("BottomBarPanel/ExitButton")] Button m_exitButton = null!;
    [Part] TabButton m_leftTab = null!;
    [Part] TabButton m_rightTab = null!;
    [Part] SceneObject m_subHeader = null!;
    [Part] TabButton m_globalButton = null!;
    [Part] TabButton m_localButton = null!;
    [Part] LeaderboardsList m_listPanelPlayers = null!;
    [Part] LeaderboardsList m_listPanelTeams = null!;
    [Part] OutOfReach m_serverCantBeReachedPanel = null!;

    /// <summary>Counts the lists: an answer for an earlier one is only kept.</summary>
    int m_listNumber;

    // The screen around it is made anew for each visit.
    static Recent<GameLeaderboardsHolidayEntryResponse> globalPlayersData => field ??= new(static answer => CommunityCollectionManager.GameLeaderboardsPlayers(answer, is_local: false));
    static Recent<GameLeaderboardsHolidayEntryResponse> localPlayersData => field ??= new(static answer => CommunityCollectionManager.GameLeaderboardsPlayers(answer, is_local: true));
    static Recent<GameLeaderboardsHolidayTeamsEntryResponse> teamsData => field ??= new(CommunityCollectionManager.GameLeaderboardsTeams);

    public override void Init()
    {
        // The screen has a button of that name, too.
        m_exitButton.RemoveAllListeners();
        RegisterButtons(OnButtonClicked);
        m_leaderboardsHallOfFame.sceneObject.SetActive(false);
        Fold();
    }

    /// <summary>Each time that the screen is shown.</summary>
    public void GetTopThreePlayersGlobalOnly() => globalPlayersData.Get(_ => ShowHallOfFame());

    /// <returns>False when it was folded already.</returns>
    public bool Fold()
    {
        var wasUnfolded = m_leaderboards.activeSelf;
        Unfold(false);
        return wasUnfolded;
    }

    public override void Refresh()
    {
        if (m_leaderboards.activeSelf)
            ClickTab(m_leftTab);
    }

    void Unfold(bool isUnfolded)
    {
        m_showMoreButton.SetActive(!isUnfolded);
        m_bottomBarPanel.SetActive(isUnfolded);
        m_leaderboards.SetActive(isUnfolded);
    }

    void OnButtonClicked(string name)
    {
        if (!IsInputEnabled())
            return;
        switch (name)
        {
            case "ShowMoreButton":
                Unfold(true);
                ClickTab(m_leftTab);
                break;
            case "ExitButton":
                Fold();
                break;
            case "LeftTab":
                TurnOver();
                ClickTab(m_leftTab);
                break;
            case "RightTab":
                TurnOver();
                ClickTab(m_rightTab);
                break;
            case "GlobalButton":
                TurnOver();
                ShowPlayers(m_globalButton, globalPlayersData);
                break;
            case "LocalButton":
                TurnOver();
                ShowPlayers(m_localButton, localPlayersData);
                break;
        }
    }

    void ClickTab(TabButton tab)
    {
        tab.Choose();
        if (tab == m_leftTab)
            ShowPlayers(m_globalButton, globalPlayersData);
        else
            Show(teamsData, teams => m_listPanelTeams.Show(teams, isCurrentSeason: true));
    }

    void ShowPlayers(TabButton button, Recent<GameLeaderboardsHolidayEntryResponse> players)
    {
        button.Choose();
        Show(players, best => m_listPanelPlayers.Show(best, Profile.communityCollection.foundInAll, isCurrentSeason: true));
        m_subHeader.SetActive(true);
    }

    /// <summary>Shows what is known, or asks for it first.</summary>
    void Show<T>(Recent<T> recent, Action<T[]> show)
    {
        var list = ++m_listNumber;
        m_subHeader.SetActive(false);
        m_listPanelPlayers.sceneObject.SetActive(false);
        m_listPanelTeams.sceneObject.SetActive(false);
        m_serverCantBeReachedPanel.sceneObject.SetActive(false);
        if (recent.isFresh)
        {
            show(recent.data!);
            return;
        }
        m_serverCantBeReachedPanel.Ask(() => recent.Get(success =>
        {
            m_serverCantBeReachedPanel.Release();
            if (this == null || list != m_listNumber)
                return;
            m_serverCantBeReachedPanel.sceneObject.SetActive(!success);
            if (success)
                show(recent.data!);
            ShowHallOfFame();
        }), isAwaited: true);
    }

    void ShowHallOfFame()
    {
        if (this == null || globalPlayersData.data is not { Length: > 0 } best)
            return;
        m_leaderboardsHallOfFame.sceneObject.SetActive(true);
        m_leaderboardsHallOfFame.Show(best, isCurrentSeason: true);
    }
}
