namespace Tumblebox;

/// <summary>Home's way to the gift of the day.</summary>
[NotRunning]
public sealed class DailyBonusButton : HomePanelButtonBase
{
    /// <summary>What waits to be taken comes before most others.</summary>
    public override EButtonsPriority priority => DailyBonusManager.CanClaim() ? EButtonsPriority.DAILY_BONUS_AVAILABLE : EButtonsPriority.DAILY_BONUS_CLAIMED;
}
