namespace Tumblebox;

/// <summary>The standings and chests of the tournament over home. A chest that was reached since the last time opens when the player's star is there.</summary>
public sealed class StarTournamentListPopup : Popup
{
    [Part] TournamentStandings m_standings = null!;
    [Part] StarTournamentPresents m_presents = null!;
    [Part] Label m_timerText = null!;
    [Part] Label m_headerCaption = null!;
    bool m_needToGiveChestReward;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        m_standings.Show(StarTournamentManager.tournament.GetPlayers());
        m_presents.Show(Profile.starTournament.lastStarsCollected);
        m_needToGiveChestReward = StarTournament.GetCurrentChest() > 0;
        TextLocalization.Show(m_headerCaption, "starTournamentPopupCollectCaption", StarTournamentStartedPopup.STAR_SPRITE);
        TimeLeft.Show(m_timerText, static () => StarTournamentManager.status == StarTournamentManager.Status.ACTIVE ? StarTournamentManager.timeRemaining : null);
    }

    protected override void OnUpdate()
    {
        if (m_presents.isAnimating || CloseOnEscape() || !m_needToGiveChestReward)
            return;
        // The chest opens at home: it would lie behind the popup.
        var home = Scene.Find<HomePanel>();
        Close(true);
        if (home == null)
            StarTournament.MarkStarsSeen();
        else
            home.ShowRewardAnimation("stars_tournament_chest", true, static _ => StarTournamentManager.tournament.TakeChests());
    }

    protected override void OnButtonClicked(string name)
    {
        if (m_presents.isAnimating)
            return;
        if (name.StartsWith("Present", StringComparison.Ordinal))
            m_presents.OnButtonClicked(name);
        else
            Close(true);
    }
}
