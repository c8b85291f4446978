namespace Tumblebox;

using Status = GeneralStoreSaleManager.Status;

/// <summary>Home's way to a store that gives more coins. A season's store has its own.</summary>
public sealed class GeneralStoreSaleButton() : SaleButton<Status>(Status.OVER)
{
    const string DEFAULT_PATH = "Prefabs/UI/Elements/GeneralStoreSaleButton";

    public override EButtonsPriority priority => EButtonsPriority.GENERAL_STORE_SALE;

    /// <summary>Without a connection nobody knows whether a season's store still goes before it: it stays as it was.</summary>
    public override bool shouldBeVisible => base.shouldBeVisible && (!isOffline || isWanted);
    protected override Status status => GeneralStoreSaleManager.status;
    protected override TimeSpan? timeRemaining => GeneralStoreSaleManager.timeRemaining;
    protected override string visualPath => BirthdayWeekManager.InBirthdayWeek ? BirthdayWeekManager.GENERAL_STORE_BUTTON : DEFAULT_PATH;

    protected override void OpenSale(HomePanel home) => home.GetInParents<MainScreen>()!.SetPanel(MainScreen.PanelType.STORE);

    protected override bool IsVisibleByStatus(Status status) => base.IsVisibleByStatus(status) && SeasonalStoreSaleManager.status != SeasonalStoreSaleManager.Status.ACTIVE;
}
