namespace Tumblebox;

/// <summary>Asks whoever is in a team whether they want to go to another one.</summary>
public sealed class TeamsChangePopup : Popup
{
    /// <summary>Between a team's badge and its name.</summary>
    const float SPACE = 25;

    [Part] TeamBadgeElement m_currentTeamBadgeElement = null!;
    [Part] TeamBadgeElement m_newTeamBadgeElement = null!;
    [Part] Label m_currentTeamNameText = null!;
    [Part] Label m_newTeamNameText = null!;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        Show(TeamsManager.myTeamDetails, m_currentTeamBadgeElement, m_currentTeamNameText);
        Show(TeamsManager.currTeamDetails, m_newTeamBadgeElement, m_newTeamNameText);
    }

    protected override void OnUpdate() => CloseOnEscape();

    protected override void OnButtonClicked(string name)
    {
        if (name == "YesButton")
            Change();
        else
            Close(true);
    }

    static void Show(ReadTeamResponse team, TeamBadgeElement badge, Label name)
    {
        badge.ChangeBadge(team.badge);
        name.text = team.team_name;
        TeamsManager.CenterBadgeAndTeamName(badge.rectTransform, name, SPACE);
    }

    void Change()
    {
        var (before, after) = (TeamsManager.myTeamDetails, TeamsManager.currTeamDetails);
        BusyOverlay.Show();
        TeamsManager.JoinTeam(success =>
        {
            BusyOverlay.Hide();
            Close(!success);
            if (!success)
                return;
            TeamsManager.ReportActivity("left", before);
            TeamsManager.ReportActivity("join", after);
        }, after.team_id);
    }
}
