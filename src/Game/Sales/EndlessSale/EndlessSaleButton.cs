namespace Tumblebox;

/// <summary>Home's way to the endless row of offers.</summary>
[NotRunning]
public sealed class EndlessSaleButton : HomePanelButtonBase
{
    public override EButtonsPriority priority => EButtonsPriority.ENDLESS_SALE;
}
