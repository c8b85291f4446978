namespace Tumblebox;

/// <summary>Home's way to the decoration event.</summary>
[NotRunning]
public sealed class DecorationEventButton : HomePanelButtonBase
{
    public override EButtonsPriority priority => EButtonsPriority.DECORATION_EVENT;
    protected override string resultKey => "DecorationEventCurrency";
}
