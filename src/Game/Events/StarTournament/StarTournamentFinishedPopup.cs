namespace Tumblebox;

/// <summary>How the tournament ended. Its button gives what the place has won, and the next run begins.</summary>
public sealed class StarTournamentFinishedPopup : Popup
{
    [Part] TournamentStandings m_standings = null!;
    [Part] Label m_headerCaption = null!;
    [Part] Label m_claimText = null!;

    static bool hasPrize => StarTournamentManager.GetRewardName(Profile.starTournament.finalRank) != null;

    /// <summary>The present one while the tournament still runs.</summary>
    static int rank => StarTournamentManager.status == StarTournamentManager.Status.ACTIVE ? StarTournamentManager.GetUserRank(true) : Profile.starTournament.finalRank;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        AnalyticsManager.ReportEvent("uiInteraction", "UIType", "popup", "UIName", name);
        m_standings.Show(StarTournamentManager.tournament.GetPlayers());
        TextLocalization.Show(m_headerCaption, "starTournamentFinishedPopupBody", rank + 1);
        TextLocalization.Show(m_claimText, hasPrize ? "starTournamentFinishedPopupClaim" : "starTournamentFinishedPopupContinue");
    }

    protected override void OnUpdate() => CloseOnEscape("ButtonConfirm");

    protected override void OnButtonClicked(string name)
    {
        AnalyticsManager.ReportEvent("uiInteraction", "UIType", "button", "UIName", name, "UILocation", this.name);
        var home = Scene.Find<HomePanel>();
        Close(true);
        // Testers look at it before the end, too: the run goes on behind it.
        if (home == null || StarTournamentManager.status == StarTournamentManager.Status.ACTIVE)
            return;
        if (hasPrize)
            home.ShowRewardAnimation("stars_tournament", true, static _ => StarTournamentManager.tournament.MoveOn());
        else
            StarTournamentManager.tournament.MoveOn();
    }
}
