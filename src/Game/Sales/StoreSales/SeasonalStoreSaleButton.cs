namespace Tumblebox;

/// <summary>Home's way to the season's store.</summary>
[NotRunning]
public sealed class SeasonalStoreSaleButton : HomePanelButtonBase
{
    public override EButtonsPriority priority => EButtonsPriority.SEASONAL_STORE_SALE;
}
