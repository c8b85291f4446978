namespace Tumblebox;

using Status = SeasonalStoreSaleManager.Status;

/// <summary>Home's way to the season's store, dressed like it.</summary>
public sealed class SeasonalStoreSaleButton() : SaleButton<Status>(Status.NON_ACTIVE)
{
    public override EButtonsPriority priority => EButtonsPriority.SEASONAL_STORE_SALE;
    protected override Status status => SeasonalStoreSaleManager.status;
    protected override TimeSpan? timeRemaining => SeasonalStoreSaleManager.timeRemaining;
    protected override string visualPath => SeasonalStoreSaleManager.currentSale?.buttonPath ?? "";
    protected override string? theme => SeasonalStoreSaleManager.currentSale?.theme;

    protected override void OpenSale(HomePanel home) => home.GetInParents<MainScreen>()!.SetPanel(MainScreen.PanelType.STORE);
}
