namespace Tumblebox;

/// <summary>Home's way to the weekly challenge's offer.</summary>
[NotRunning]
public sealed class WeeklyChallengeSaleButton : HomePanelButtonBase
{
    public override EButtonsPriority priority => EButtonsPriority.WEEKLY_EVENT_SALE;
}
