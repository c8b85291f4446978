namespace Tumblebox;

/// <summary>Home's way to the weekly challenge's offer.</summary>
public sealed class WeeklyChallengeSaleButton : HomePanelButtonBase
{
    [Part] Picture m_weeklyIcon = null!;

    public override EButtonsPriority priority => EButtonsPriority.WEEKLY_EVENT_SALE;
    public override bool shouldBeVisible => WeeklyChallengeManager.IsSaleActive();
    public override bool isVisibleForAnimation => base.isVisibleForAnimation && isOnline;

    protected override bool isOutdated => base.isOutdated || look!.isOffline == isOnline;

    static bool isOnline => OnlineTimeManager.isReachable && StoreManager.products != null;

    public override void Init()
    {
        base.Init();
        TimeLeft.Show(look!.timerText, static () => isOnline ? Profile.weeklyChallenge.endDate - OnlineTimeManager.utcNow : null);
    }

    public override void Refresh()
    {
        base.Refresh();
        look!.isOffline = !isOnline;
        EventIcons.Show(m_weeklyIcon, EventIcons.weeklyItem);
    }

    public override void Open(HomePanel home)
    {
        if (!isOnline)
            ShowOffline(home, "weeklySaleTitle");
        else if (WeeklyChallengeManager.IsSaleActive())
            PopupManager.Show("weeklySale", home.OnEventPopupClosed);
    }
}
