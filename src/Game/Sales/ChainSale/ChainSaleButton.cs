namespace Tumblebox;

/// <summary>Home's way to the row of offers that open each other.</summary>
[NotRunning]
public sealed class ChainSaleButton : HomePanelButtonBase
{
    public override EButtonsPriority priority => EButtonsPriority.CHAIN_SALE;
}
