namespace Tumblebox;

/// <summary>Out of lives, and never in a team: the first one brings them all back.</summary>
public sealed class NoLivesNoTeamPopup : Popup
{
    protected override void OnShow(Dictionary<string, object?>? param)
    {
        if (!Profile.teams.userHasSeenNoLifesNoTeamPopup)
        {
            Profile.teams.userHasSeenNoLifesNoTeamPopup = true;
            Profile.Save();
        }
        Report("popup");
    }

    protected override void OnUpdate() => CloseOnEscape();

    protected override void OnButtonClicked(string name)
    {
        var isWanted = name == "ChooseTeamButton";
        if (isWanted)
            Report("button");
        Close(!isWanted);
    }

    void Report(string type) => AnalyticsManager.ReportEvent("uiInteraction", "UIType", type, "UILocation", name, "UIName", "joinTeamOot");
}
