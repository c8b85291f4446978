namespace Tumblebox;

/// <summary>A team among the best.</summary>
public sealed class LeaderboardsTeamListElement : LeaderboardsListElement
{
    [Part] Button m_teamButton = null!;
    [Part] Label m_teamNameText = null!;
    [Part("Badge")] TeamBadgeElement m_teamBadge = null!;

    protected override Button rowButton => m_teamButton;

    public void ConfigureCell(GameLeaderboardsTeamsEntryResponse details, int rank, bool isCurrentSeason, LeaderboardsList list)
    {
        Show(rank, details.team_score, details.team_id, details.team_id == TeamsManager.teamId, isCurrentSeason, list);
        m_teamNameText.text = details.team_name;
        m_teamBadge.ChangeBadge(details.team_badge);
    }
}
