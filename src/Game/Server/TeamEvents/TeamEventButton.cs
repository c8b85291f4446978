namespace Tumblebox;

using Status = TeamEventManager.Status;

/// <summary>Home's way to what the team does together.</summary>
public abstract class TeamEventButton() : ContestButton<Status>(Status.LOCKED)
{
    Status m_lastStatus;

    /// <summary>Without a connection nobody knows whether the next one has begun.</summary>
    public override bool shouldBeVisible => base.shouldBeVisible || look != null && isOffline;

    protected abstract TeamContest contest { get; }
    protected override Status status => contest.status;
    protected override TimeSpan? timeRemaining => status == Status.ACTIVE ? contest.timeRemaining : null;
    protected override bool hasPrize => contest.hasReward;

    public override void Init()
    {
        base.Init();
        contest.OnStatusChanged += Refresh;
    }

    public override void Refresh()
    {
        var isOver = m_lastStatus == Status.ACTIVE && status == Status.COLLECTABLE;
        m_lastStatus = status;
        base.Refresh();
        HoldCloud();
        // Below it an old time would stand, of an event that may be over.
        if (look!.isOffline)
            look.isCounting = false;
        if (isOver && isActiveAndEnabled)
            look!.Play("CollectBtn");
    }

    protected override bool IsVisibleByStatus(Status status) => status is Status.ACTIVE or Status.COLLECTABLE;

    protected override void Destroyed() => contest.OnStatusChanged -= Refresh;
}
