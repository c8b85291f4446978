namespace Tumblebox;

using Status = EndlessSaleManager.Status;

/// <summary>Home's way to the goods train.</summary>
public sealed class EndlessSaleButton() : SaleButton<Status>(Status.OVER)
{
    public override EButtonsPriority priority => EButtonsPriority.ENDLESS_SALE;
    protected override Status status => EndlessSaleManager.status;
    protected override TimeSpan? timeRemaining => status == Status.ACTIVE ? EndlessSaleManager.timeRemaining : null;
    protected override string titleID => "endlessSaleTitle";

    protected override string visualPath => ChooseVisual(SeasonalEventManager.current?.endlessButtonPrefab, "Prefabs/UI/Elements/EndlessSaleButton");

    protected override void OpenSale(HomePanel home) => SeasonalEventManager.ShowSalePopup(SeasonalEventManager.current?.endlessPopupID, "endlessSale");
}
