namespace Tumblebox;

/// <summary>Home's way to a first purchase.</summary>
[NotRunning]
public sealed class SaleHomePanelButton : HomePanelButtonBase
{
    public override EButtonsPriority priority => EButtonsPriority.SALE;
}
