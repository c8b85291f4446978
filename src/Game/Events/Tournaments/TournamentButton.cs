namespace Tumblebox;

using Status = TournamentManager.Status;

/// <summary>Home's way to a tournament.</summary>
public abstract class TournamentButton() : ContestButton<Status>(Status.LOCKED)
{
    protected abstract Tournament tournament { get; }

    /// <summary>Tells what it is about.</summary>
    protected abstract string startPopup { get; }
    protected abstract string titleID { get; }
    protected override Status status => tournament.status;
    protected override TimeSpan? timeRemaining => status == Status.ACTIVE ? tournament.timeRemaining : null;
    protected override bool hasPrize => status == Status.OVER && tournament.GetRewardName(tournament.record.finalRank) != null;
    protected override bool hasRank => status != Status.OFFLINE && tournament.record.points > 0;

    /// <summary>Nothing flies to a tournament that is over.</summary>
    public override void TakeResult(Dictionary<string, object?>? result)
    {
        base.TakeResult(result);
        if (status != Status.ACTIVE)
            collected = 0;
    }

    /// <summary>Whoever has collected nothing yet had better play first.</summary>
    public override void Open(HomePanel home)
    {
        if (status == Status.ACTIVE && tournament.record.points == 0)
            PopupManager.Show(startPopup, Popup.IfWanted(home.Play));
        else if (status is Status.ACTIVE or Status.OVER)
            NicknamePopup.AskFirst(() =>
            {
                if (status is Status.ACTIVE or Status.OVER)
                    home.LeaveForEvent(screen);
            }, isNeeded: status != Status.OVER);
        else if (status == Status.OFFLINE)
            ShowOffline(home, titleID);
    }

    protected override bool IsVisibleByStatus(Status status) => status is Status.ACTIVE or Status.OVER;

    protected override int GetRank(bool force) => tournament.GetUserRank(force);
}
