namespace Tumblebox;

/// <summary>
/// The best from the podium down. The player's own row never goes out of sight: behind whichever edge it lies, there it is pinned.
/// </summary>
[Order(1)] // after the list has moved
public sealed class LeaderboardsList : Component, IRowSource
{
    public enum LastMePosition { NONE, TOP, BOTTOM }

    const int NOBODY = -1;

    IRowSource m_entries = null!;
    int m_me = NOBODY;

    /// <summary>The row that shows the player, if any does.</summary>
    SceneObject? m_userElement;

    /// <summary>The entry that came into sight last: all that are seen lie on its side of the player's.</summary>
    int m_lastEntry;
    LastMePosition m_lastMePos;

    [Part("ScrollView")] ScrollView m_scroll = null!;
    [Part("ScrollView")] RowList m_rows = null!;
    [Part] LeaderboardsPodium m_podium = null!;
    [Part] SceneObject m_userElementTopContainer = null!;
    [Part] SceneObject m_userElementBottomContainer = null!;
    [Part("UserElementTopContainer/Row")] SceneObject m_userElementTop = null!;
    [Part("UserElementBottomContainer/Row")] SceneObject m_userElementBottom = null!;

    /// <summary>Where the rows are seen.</summary>
    public RectTransform visibleBoundery => m_scroll.rectTransform;

    /// <param name="ownScore">Whoever isn't among the best comes after them with it; null leaves the player out.</param>
    public void Show(GameLeaderboardsEntryResponse[] players, int? ownScore, bool isCurrentSeason)
    {
        var me = Array.FindIndex(players, static player => player.user_light_id == TeamsManager.userLightId);
        GameLeaderboardsEntryResponse? own = null;
        if (me < 0 && ownScore is { } score)
        {
            me = players.Length;
            own = GetOwnEntry(score);
            players = [.. players, own];
        }
        sceneObject.SetActive(true);
        m_podium.Show(players, isCurrentSeason);
        Show(new RecyclableScrollerLeaderboardsPlayers(players, isCurrentSeason, this), me);
        if (own == null)
            return;
        // However short the list is, nobody knows how many come before the player.
        foreach (var row in (ReadOnlySpan<SceneObject>)[m_userElementTop, m_userElementBottom])
            row.Get<LeaderboardsPlayerListElement>()!.ConfigureCell(own, LeaderboardsPlayerListElement.MAX_LEADERBOARDS_ITEMS + 1, isCurrentSeason, this);
    }

    public void Show(GameLeaderboardsTeamsEntryResponse[] teams, bool isCurrentSeason)
    {
        sceneObject.SetActive(true);
        m_podium.Show(teams, isCurrentSeason);
        Show(new RecyclableScrollerLeaderboardsTeams(teams, isCurrentSeason, this), Array.FindIndex(teams, static team => team.team_id == TeamsManager.teamId));
    }

    /// <summary>One row at a time says what can be done.</summary>
    public void CloseOtherOptions(LeaderboardsListElement row)
    {
        foreach (var other in GetAllInChildren<LeaderboardsListElement>())
        {
            if (other != row)
                other.HideActionOptions();
        }
    }

    static GameLeaderboardsEntryResponse GetOwnEntry(int score) => new()
    {
        team_id = TeamsManager.myTeamDetails.team_id,
        team_name = TeamsManager.myTeamDetails.team_name,
        team_badge = TeamsManager.myTeamDetails.badge,
        user_light_id = TeamsManager.userLightId,
        nick = Profile.server.nickname,
        score = score,
    };

    int IRowSource.GetItemCount() => m_entries.GetItemCount();

    void IRowSource.SetCell(SceneObject cell, int index)
    {
        m_entries.SetCell(cell, index);
        m_lastEntry = index;
        if (index == m_me)
            m_userElement = cell;
        else if (cell == m_userElement)
            m_userElement = null;
    }

    /// <param name="me">Which entry is the player's own; negative when none is.</param>
    void Show(IRowSource entries, int me)
    {
        (m_entries, m_me, m_userElement, m_lastMePos) = (entries, me, null, LastMePosition.NONE);
        m_rows.source = this;
        m_rows.Reload();
        if (me >= 0)
        {
            entries.SetCell(m_userElementTop, me);
            entries.SetCell(m_userElementBottom, me);
        }
        LateUpdate();
    }

    protected override void LateUpdate()
    {
        // It lies over the first rows and moves with them.
        var podium = m_podium.rectTransform;
        podium.anchoredPosition = podium.anchoredPosition with { Y = m_scroll.content!.anchoredPosition.Y };
        if (m_me >= 0)
            m_lastMePos = FindMe();
        m_userElementTopContainer.SetActive(m_lastMePos == LastMePosition.TOP);
        m_userElementBottomContainer.SetActive(m_lastMePos == LastMePosition.BOTTOM);
    }

    LastMePosition FindMe()
    {
        if (m_userElement == null)
            return m_lastEntry > m_me ? LastMePosition.TOP : LastMePosition.BOTTOM;
        var (row, view) = (Utils.GetWorldSpaceRect((RectTransform)m_userElement.transform), Utils.GetWorldSpaceRect(visibleBoundery));
        if (view.yMin < row.yMin && view.yMax > row.yMax)
            return LastMePosition.NONE;
        return row.yMin + row.yMax > view.yMin + view.yMax ? LastMePosition.TOP : LastMePosition.BOTTOM;
    }
}
