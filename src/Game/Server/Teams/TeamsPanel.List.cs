namespace Tumblebox;

// Teams to join, by recommendation or by name, and the members of the player's own.
public sealed partial class TeamsPanel
{
    /// <summary>After that long without an answer nobody believes in one any more.</summary>
    const float TIMEOUT_FOR_SHOW_PANEL = 6;

    /// <summary>How long the first teams are worth showing again.</summary>
    const float CACHE_TIME = 30;
    const float PAGING_INTERVAL = 0.2f;
    const float STABLE_TIME = 1;

    /// <summary>Of the list's way from the top to its end: there more teams are fetched.</summary>
    const float NEAR_END = 0.25f;
    const int LEAST_LETTERS = 3;

    RecyclableScrollerTeamsList m_teams = null!;
    SearchTeamEntryResponse[]? m_cachedSearchedTeams;
    float m_searchedTeamsTimer;
    float m_listStableTimer;
    float m_listDurationCycleTimer;
    float m_timeoutTimer;
    bool m_didTryToGetData;
    int m_teamsListOffset;

    /// <summary>What the present list was searched for; null when it wasn't.</summary>
    string? m_lockedSearchedText;

    /// <summary>Counts the lists: answers for an earlier one come too late.</summary>
    int m_listNumber;

    [Part] SceneObject m_teamsListPanel = null!;
    [Part("TeamsListPanel/ScrollView")] ScrollView m_teamsScroll = null!;
    [Part("TeamsListPanel/ScrollView")] RowList m_teamRows = null!;
    [Part] SceneObject m_searchSubHeader = null!;
    [Part] TextField m_searchInput = null!;
    [Part] SceneObject m_searchHint = null!;
    [Part] Toast m_moreCharactersNeededToast = null!;
    [Part] Toast m_noResultsToast = null!;
    [Part] SceneObject m_myTeamSubHeader = null!;
    [Part("MyTeamSubHeader/TeamNameText")] Label m_myTeamNameText = null!;
    [Part("MyTeamSubHeader/MembersAmountText")] Label m_membersAmountText = null!;
    [Part("MyTeamSubHeader/Badge")] TeamBadgeElement m_myTeamBadge = null!;
    [Part] TeamMembersList m_teamMembersListPanel = null!;

    void InitList()
    {
        m_teamRows.source = m_teams = new();
        m_searchInput.OnSubmitted += _ => OnButtonClicked("ButtonSearch");
        m_teamMembersListPanel.OnKicked += ShowMembersAmount;
    }

    void UpdateList()
    {
        var time = Time.unscaledDelta;
        m_listStableTimer += time;
        m_listDurationCycleTimer += time;
        m_searchedTeamsTimer += time;
        if (m_didTryToGetData)
        {
            m_timeoutTimer += time;
            if (m_timeoutTimer >= TIMEOUT_FOR_SHOW_PANEL)
            {
                m_didTryToGetData = false;
                m_serverCantBeReachedPanel.sceneObject.SetActive(m_teamsListPanel.activeSelf);
            }
        }
        CheckIfNeedToGetMoreTeamsToList();
    }

    void ShowTeams()
    {
        m_teamsListPanel.SetActive(true);
        m_searchHint.SetActive(false);
        ShowSubHeader("teamsSubHeaderText");
        ClearTeamsList();
        m_lockedSearchedText = null;
        if (m_searchedTeamsTimer < CACHE_TIME && m_cachedSearchedTeams != null)
        {
            OnSearchTeamResults(m_cachedSearchedTeams);
            return;
        }
        (m_didTryToGetData, m_timeoutTimer) = (true, 0);
        GetTeams(0, teams =>
        {
            (m_cachedSearchedTeams, m_searchedTeamsTimer) = (teams, 0);
            OnSearchTeamResults(teams);
        });
    }

    void ShowSearch()
    {
        m_teamsListPanel.SetActive(true);
        m_searchSubHeader.SetActive(true);
        m_searchHint.SetActive(true);
        ClearTeamsList();
        m_searchInput.Focus();
    }

    void Search()
    {
        ClearTeamsList();
        // Both stand in the same place, and were said of the last search.
        m_moreCharactersNeededToast.Hide();
        m_noResultsToast.Hide();
        var text = m_searchInput.text.Trim();
        if (text.Length < LEAST_LETTERS)
        {
            m_moreCharactersNeededToast.Play();
            m_searchInput.Focus();
            return;
        }
        m_lockedSearchedText = text;
        m_searchInput.Leave();
        GetTeams(0, teams =>
        {
            OnSearchTeamResults(teams);
            if (teams is not { Length: 0 })
                return;
            m_noResultsToast.Play();
            m_searchInput.Focus();
        });
    }

    void GetTeams(int offset, Action<SearchTeamEntryResponse[]?> callback)
    {
        var list = m_listNumber;
        m_serverCantBeReachedPanel.Ask(() =>
        {
            if (m_lockedSearchedText == null && TeamsManager.isTeamRecommendationEnabled)
                TeamsManager.SearchTeamList(Answer, offset);
            else
                TeamsManager.SearchTeam(Answer, m_lockedSearchedText, offset);
        }, isAwaited: false);

        void Answer(SearchTeamEntryResponse[]? teams)
        {
            if (list == m_listNumber)
                callback(teams);
        }
    }

    void ClearTeamsList()
    {
        m_listNumber++;
        m_teamsListOffset = 0;
        // Whatever became of the last question, it was about another list.
        m_didTryToGetData = false;
        m_serverCantBeReachedPanel.sceneObject.SetActive(false);
        m_teams.ClearData();
        m_teamRows.Reload();
    }

    void OnSearchTeamResults(SearchTeamEntryResponse[]? teams)
    {
        m_didTryToGetData = false;
        m_serverCantBeReachedPanel.sceneObject.SetActive(teams == null && m_teamsListPanel.activeSelf);
        m_listStableTimer = 0;
        if (teams == null)
            return;
        m_searchHint.SetActive(false);
        m_teams.AddData(teams);
        m_teamRows.Refresh();
    }

    void CheckIfNeedToGetMoreTeamsToList()
    {
        if (!m_teamsListPanel.activeSelf || m_listDurationCycleTimer < PAGING_INTERVAL)
            return;
        m_listDurationCycleTimer = 0;
        const int PAGE = TeamsManager.MAX_SEARCH_RESULTS_PER_REQUEST;
        var count = m_teams.GetItemCount();
        if (count is < 1 or >= TeamsManager.MAX_SEARCH_RESULTS_TOTAL || count % PAGE != 0 || count - PAGE != m_teamsListOffset)
            return;
        if (m_listStableTimer < STABLE_TIME || m_teamsScroll.normalizedPosition.Y > NEAR_END)
            return;
        m_teamsListOffset = count;
        GetTeams(count, OnSearchTeamResults);
    }

    void ShowMyTeam()
    {
        m_myTeamSubHeader.SetActive(true);
        m_teamMembersListPanel.sceneObject.SetActive(true);
        ShowTeam(new(), m_myTeamBadge, m_myTeamNameText);
        m_membersAmountText.text = "";
        m_teamMembersListPanel.Clear();
        m_serverCantBeReachedPanel.Ask(() => TeamsManager.ReadTeam((success, team) =>
        {
            m_serverCantBeReachedPanel.Release();
            m_serverCantBeReachedPanel.sceneObject.SetActive(!success && m_myTeamSubHeader.activeSelf);
            if (!success)
                return;
            TeamsManager.currTeamDetails = team;
            ShowTeam(team, m_myTeamBadge, m_myTeamNameText);
            m_teamMembersListPanel.Show(team);
            ShowMembersAmount();
        }, 0), isAwaited: true);
    }

    /// <summary>There is neither before the server has told them.</summary>
    static void ShowTeam(ReadTeamResponse team, TeamBadgeElement badge, Label name)
    {
        badge.sceneObject.SetActive(team.team_id != 0);
        badge.ChangeBadge(team.badge);
        name.text = team.team_name;
    }

    void ShowMembersAmount() => m_membersAmountText.text = $"{m_teamMembersListPanel.count}/{TeamsManager.myTeamDetails.members_max}";
}
