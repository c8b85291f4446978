namespace Tumblebox;

/// <summary>Home's way to the warm-up challenge.</summary>
[NotRunning]
public sealed class WarmUpChallengeButton : HomePanelButtonBase
{
    public override EButtonsPriority priority => EButtonsPriority.HOLIDAY_WARM_UP;
    protected override string resultKey => "warmUpItems";
}
