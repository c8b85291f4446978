namespace Tumblebox;

/// <summary>Home's way to the crown tournament.</summary>
[NotRunning]
public sealed class WinStreakButton : HomePanelButtonBase
{
    public override EButtonsPriority priority => EButtonsPriority.WIN_STREAK;
    protected override string resultKey => "winStreakCurrency";
}
