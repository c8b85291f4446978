namespace Tumblebox;

/// <summary>Asks the leader whether a member has to go.</summary>
public sealed class TeamsSureKickMemberPopup : Popup
{
    [Part] Label m_bodyText = null!;

    int m_idToKick;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        if (param == null)
            return;
        m_idToKick = GetParam(param, "uid", 0);
        m_bodyText.text = StringManager.FormatString("teamKickBody", GetParam(param, "nickname", "")) ?? "";
    }

    protected override void OnUpdate() => CloseOnEscape();

    protected override void OnButtonClicked(string name)
    {
        if (name != "YesButton")
        {
            Close(true);
            return;
        }
        BusyOverlay.Show();
        TeamsManager.Kick(success =>
        {
            BusyOverlay.Hide();
            Close(!success);
            if (success)
                TeamsManager.ReportActivity("kick", TeamsManager.myTeamDetails);
        }, m_idToKick);
    }
}
