namespace Tumblebox;

using Status = TeamEventManager.Status;

/// <summary>Shows the chest that comes next. Its ring fills with the team's keys.</summary>
public sealed class TeamChestButton : TeamEventButton
{
    [Part("ChestIcon")] SceneObject[] m_chestIcons = null!;

    public override EButtonsPriority priority => EButtonsPriority.TEAM_CHEST;
    protected override string resultKey => "teamChestKeys";
    protected override TeamContest contest => TeamChestManager.contest;
    protected override bool hasRank => false;

    public override void Refresh()
    {
        base.Refresh();
        for (var i = 0; i < m_chestIcons.Length; i++)
            m_chestIcons[i].SetActive(i == Math.Min(TeamChestManager.contest.rewardsCollected, m_chestIcons.Length - 1));
    }

    public override void Open(HomePanel home)
    {
        if (status == Status.ACTIVE || status == Status.COLLECTABLE && TeamChestManager.atLeastOneChestAvailable())
            PopupManager.Show("teamChestList", home.OnPopupClosed);
        else if (status == Status.OFFLINE)
            PopupManager.Show("teamChestOffline", Popup.IfWanted(() => Open(home)));
    }

    protected override float GetProgress(int missing) => TeamChestManager.contest.HasRewardWithout(missing) ? 1 : TeamChestManager.contest.GetProgressToNextChest(missing);

    protected override int GetRank(bool force) => 0;
}
