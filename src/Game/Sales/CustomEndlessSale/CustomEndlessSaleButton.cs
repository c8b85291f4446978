namespace Tumblebox;

/// <summary>Home's way to an event's endless row of offers.</summary>
[NotRunning]
public sealed class CustomEndlessSaleButton : HomePanelButtonBase
{
    public override EButtonsPriority priority => EButtonsPriority.CUSTOM_ENDLESS_SALE;
}
