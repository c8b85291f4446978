namespace Tumblebox;

using Status = NoLossRaceManager.Status;

/// <summary>Home's way to the race.</summary>
public sealed class NoLossRaceButton() : ContestButton<Status>(Status.NON_ACTIVE)
{
    public override EButtonsPriority priority => EButtonsPriority.NO_LOSS_RACE;
    protected override string resultKey => "noLossItem";
    protected override string screen => "noLossRace";
    protected override Status status => NoLossRaceManager.status;
    protected override TimeSpan? timeRemaining => status is Status.PENDING or Status.ACTIVE ? NoLossRaceManager.timeLeft : null;
    protected override bool hasPrize => NoLossRaceManager.isUserWin();
    protected override bool hasRank => status is Status.ACTIVE or Status.OVER;

    public override void Open(HomePanel home)
    {
        if (status == Status.OFFLINE)
            ShowOffline(home, "noLossRaceTitle");
        else if (status == Status.PENDING)
            NicknamePopup.AskFirst(() => PopupManager.Show("noLossRaceStart", home.OnPopupClosed));
        else if (status is Status.ACTIVE or Status.OVER)
            home.MoveToNoLossRaceScreen(fromPreGame: false);
    }

    protected override bool IsVisibleByStatus(Status status) => status is Status.PENDING or Status.ACTIVE or Status.OVER;

    protected override int GetRank(bool force) => NoLossRaceManager.GetUserRank(force);
}
