namespace Tumblebox;

/// <summary>Its ring fills towards the next chest, which stands beside it.</summary>
public sealed class StarTournamentButton : TournamentButton
{
    [Part("PresentIcon0")] SceneObject[] m_presentIcons = null!;
    [Part] SceneObject m_ring = null!;

    /// <summary>Not all chests of this run have been opened.</summary>
    static bool isChestLeft => Profile.starTournament.lastStarsCollected < StarTournament.CHESTS_TARGET[^1];

    public override EButtonsPriority priority => EButtonsPriority.STAR_TOURNAMENT;
    protected override string resultKey => "tournamentStars";
    protected override Tournament tournament => StarTournamentManager.tournament;
    protected override string startPopup => "starTournamentStarted";
    protected override string titleID => "starTournamentTitle";
    protected override string screen => "starTournamentScreen";
    protected override bool hasPrize => base.hasPrize || StarTournament.GetCurrentChest() > 0;

    /// <summary>The tournament opens by itself, too: only who taps has looked for it, and only where a tap leads there.</summary>
    public override void MarkClicked()
    {
        var home = GetInParents<HomePanel>()!;
        if (home.IsInputEnabled())
            home.ReportClick(name);
        base.MarkClicked();
    }

    public override void Refresh()
    {
        var target = StarTournament.GetCurrentChestTarget();
        m_ring.SetActive(isChestLeft);
        for (var i = 0; i < m_presentIcons.Length; i++)
            m_presentIcons[i].SetActive(isChestLeft && StarTournament.CHESTS_TARGET[i] == target);
        base.Refresh();
    }

    protected override float GetProgress(int missing) => isChestLeft ? (Profile.starTournament.starsCollected - missing) / (float)StarTournament.GetCurrentChestTarget() : 0;
}
