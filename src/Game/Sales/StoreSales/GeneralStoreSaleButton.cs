namespace Tumblebox;

/// <summary>Home's way to a store that gives more coins.</summary>
[NotRunning]
public sealed class GeneralStoreSaleButton : HomePanelButtonBase
{
    public override EButtonsPriority priority => EButtonsPriority.GENERAL_STORE_SALE;
}
