namespace Tumblebox;

/// <summary>The star tournament: the chests on the way, and below them who is where.</summary>
public sealed class StarTournamentScreen : TournamentScreen
{
    [Part] StarTournamentPresents m_presents = null!;
    [Part] GenericTutorialOverlay m_starTournamentTutorialOverlay = null!;
    [Part] RewardOverlay m_rewardOverlayStarTournamentTrophy = null!;
    [Part("RewardOverlayStarTournamentGift")] RewardOverlay m_rewardOverlayPersonalChest = null!;

    protected override Tournament tournament => StarTournamentManager.tournament;
    protected override GenericTutorialOverlay lesson => m_starTournamentTutorialOverlay;
    protected override RewardOverlay trophyOverlay => m_rewardOverlayStarTournamentTrophy;
    protected override string trophySource => "stars_tournament";
    protected override string finishedTextID => "starTournamentFinishedPopupHeader";

    protected override void OnInit()
    {
        base.OnInit();
        m_rewardOverlayPersonalChest.Init();
        m_rewardOverlayPersonalChest.SetCBAfterClaim(() =>
        {
            StarTournamentManager.tournament.TakeChests();
            m_presents.Refresh();
        });
        // Before the next run begins, whose stars aren't those on the screen.
        m_rewardOverlayStarTournamentTrophy.SetCBAfterClaim(m_presents.Refresh);
    }

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        base.OnShow(param);
        m_presents.Show(Profile.starTournament.starsCollected);
    }

    protected override void OnOtherButtonClicked(string name) => m_presents.OnButtonClicked(name);

    protected override Wait? ShowNews()
    {
        if (StarTournament.GetCurrentChest() > 0)
            return m_rewardOverlayPersonalChest.Reveal("stars_tournament_chest");
        if (Profile.starTournament.lastStarsCollected != Profile.starTournament.starsCollected)
            StarTournament.MarkStarsSeen();
        return null;
    }
}
