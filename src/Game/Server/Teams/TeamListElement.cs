namespace Tumblebox;

/// <summary>A team among others. Its card opens at a tap.</summary>
public sealed class TeamListElement : Component
{
    SearchTeamEntryResponse m_teamDetails = null!;

    [Part] Label m_teamNameText = null!;
    [Part] Label m_membersAmountText = null!;
    [Part("Badge")] TeamBadgeElement m_badgeElement = null!;

    public void ConfigureCell(SearchTeamEntryResponse team)
    {
        m_teamDetails = team;
        m_teamNameText.text = team.team_name;
        m_membersAmountText.text = $"{team.members_total}/{team.members_max}";
        m_badgeElement.ChangeBadge(team.badge);
    }

    protected override void Wake()
    {
        foreach (var button in GetAllInChildren<Button>())
            button.AddListener(() => TeamsInfoPopup.Open(m_teamDetails.team_id));
    }
}
