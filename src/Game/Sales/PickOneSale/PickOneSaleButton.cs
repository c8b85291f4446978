namespace Tumblebox;

/// <summary>Home's way to the offers of which one can be taken.</summary>
[NotRunning]
public sealed class PickOneSaleButton : HomePanelButtonBase
{
    public override EButtonsPriority priority => EButtonsPriority.PICK_ONE_SALE;
}
