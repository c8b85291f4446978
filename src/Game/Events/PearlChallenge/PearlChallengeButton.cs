namespace Tumblebox;

using Status = PearlChallengeManager.Status;

/// <summary>Home's way to the octopus. A sign says when the pearls are enough for something.</summary>
public sealed class PearlChallengeButton() : EventButton<Status>(Status.NON_ACTIVE)
{
    public override EButtonsPriority priority => EButtonsPriority.PEARL_CHALLENGE;
    protected override bool arrivesOffline => true;
    protected override string resultKey => "pearls";
    protected override Status status => PearlChallengeManager.status;
    protected override TimeSpan? timeRemaining => PearlChallengeManager.timeRemaining;

    public override void UpdateVisualNotificationIcon() => look!.hasNews = PearlChallengeManager.canPurchaseAtLeastOneItem;

    /// <summary>The sign stays until the pearls are spent.</summary>
    public override void MarkClicked()
    {
        base.MarkClicked();
        UpdateVisualNotificationIcon();
    }

    public override void Open(HomePanel home)
    {
        if (status == Status.OFFLINE)
            ShowOffline(home, "pearlChallengeTitle");
        // It may have ended while the player waited for a connection.
        if (status is not (Status.ACTIVE or Status.EXTENDED))
            return;
        home.ReportClick(name);
        PopupManager.Show("pearlChallenge", home.OnPearlChallengePopupClosed);
    }

    protected override bool IsVisibleByStatus(Status status) => status == Status.ACTIVE;
}
