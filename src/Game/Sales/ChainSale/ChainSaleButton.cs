namespace Tumblebox;

using Status = ChainSaleManager.Status;

/// <summary>Home's way to the offers that open each other.</summary>
public sealed class ChainSaleButton() : SaleButton<Status>(Status.NON_ACTIVE)
{
    public override EButtonsPriority priority => EButtonsPriority.CHAIN_SALE;
    protected override Status status => ChainSaleManager.status;
    protected override TimeSpan? timeRemaining => ChainSaleManager.timeRemaining;
    protected override string titleID => "chainSaleTitle";
    protected override string visualPath => ChainSaleManager.currentSale is { buttonPath.Length: > 0 } sale ? sale.buttonPath : "Prefabs/UI/Elements/ChainSaleButton";
    protected override string? theme => ChainSaleManager.currentSale?.theme;

    protected override void OpenSale(HomePanel home) => PopupManager.Show(ChainSaleManager.currentSale!.popupName, home.OnPopupClosed);
}
