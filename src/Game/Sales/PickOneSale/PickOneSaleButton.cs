namespace Tumblebox;

using Status = PickOneSaleManager.Status;

/// <summary>Home's way to the bundles of which one can be taken.</summary>
public sealed class PickOneSaleButton() : SaleButton<Status>(Status.OVER)
{
    public override EButtonsPriority priority => EButtonsPriority.PICK_ONE_SALE;
    protected override Status status => PickOneSaleManager.status;
    protected override TimeSpan? timeRemaining => PickOneSaleManager.timeRemaining;
    protected override string titleID => "pickOneSaleTitle";
    protected override string? theme => PickOneSaleManager.theme;
    protected override string visualPath => ChooseVisual(SeasonalEventManager.current?.pickOneButtonPrefab, "Prefabs/UI/Elements/PickOneSaleButton");

    protected override void OpenSale(HomePanel home) => SeasonalEventManager.ShowSalePopup(SeasonalEventManager.current?.pickOnePopupID, "pickOneSale");
}
