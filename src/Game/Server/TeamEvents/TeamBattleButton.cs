namespace Tumblebox;

using Status = TeamEventManager.Status;

/// <summary>The team's place stands at its side.</summary>
public sealed class TeamBattleButton : TeamEventButton
{
    public override EButtonsPriority priority => EButtonsPriority.TEAM_BATTLE;
    protected override string resultKey => "teamBattleSwords";
    protected override TeamContest contest => TeamBattleManager.contest;

    /// <summary>Not before the end: until then the places change.</summary>
    protected override bool hasPrize => status == TeamEventManager.Status.COLLECTABLE;
    protected override bool hasRank => contest.run.teamRank > 0;

    public override void Open(HomePanel home)
    {
        if (status is Status.ACTIVE or Status.COLLECTABLE)
            PopupManager.Show("teamBattleList", home.OnPopupClosed);
        else if (status == Status.OFFLINE)
            ShowOffline(home, "teamBattleStartedTitle");
    }

    protected override int GetRank(bool force) => contest.run.teamRank - 1;
}
