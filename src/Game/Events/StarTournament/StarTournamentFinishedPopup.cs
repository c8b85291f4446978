namespace Tumblebox;

/// <summary>How the tournament ended. Its button gives what the place has won, and the next run begins.</summary>
public sealed class StarTournamentFinishedPopup : Popup
{
    [Part] TournamentStandings m_standings = null!;
    [Part] Label m_headerCaption = null!;
    [Part] Label m_claimText = null!;

    static bool hasPrize => StarTournamentManager.GetRewardName(Profile.starTournament.finalRank) != null;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        AnalyticsManager.ReportEvent("uiInteraction", "UIType", "popup", "UIName", name);
        StarTournamentManager.RefreshStatus();
        m_standings.Show(StarTournamentManager.tournament.GetPlayers());
        TextLocalization.Show(m_headerCaption, "starTournamentFinishedPopupBody", Profile.starTournament.finalRank + 1);
        TextLocalization.Show(m_claimText, hasPrize ? "starTournamentFinishedPopupClaim" : "starTournamentFinishedPopupContinue");
    }

    protected override void OnUpdate() => CloseOnEscape();

    protected override void OnButtonClicked(string name)
    {
        AnalyticsManager.ReportEvent("uiInteraction", "UIType", "button", "UIName", name, "UILocation", this.name);
        var home = Scene.Find<HomePanel>();
        Close(true);
        if (home == null)
            return;
        if (hasPrize)
            home.ShowRewardAnimation("stars_tournament", true, static _ => StarTournamentManager.tournament.MoveOn());
        else
            StarTournamentManager.tournament.MoveOn();
    }
}
