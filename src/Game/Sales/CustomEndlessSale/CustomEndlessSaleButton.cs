namespace Tumblebox;

using Status = CustomEndlessSaleManager.Status;

/// <summary>Home's way to the short train.</summary>
public sealed class CustomEndlessSaleButton() : SaleButton<Status>(Status.NON_ACTIVE)
{
    public override EButtonsPriority priority => EButtonsPriority.CUSTOM_ENDLESS_SALE;
    protected override Status status => CustomEndlessSaleManager.status;
    protected override TimeSpan? timeRemaining => status == Status.ACTIVE ? CustomEndlessSaleManager.timeRemaining : null;
    protected override string titleID => "customEndlessSaleTitle";
    protected override string? theme => CustomEndlessSaleManager.currentSale?.theme;
    protected override string visualPath => CustomEndlessSaleManager.currentSale is { buttonPath.Length: > 0 } sale ? sale.buttonPath : "Prefabs/UI/Elements/CustomEndlessSaleButton";

    protected override void OpenSale(HomePanel home) => PopupManager.Show(CustomEndlessSaleManager.currentSale!.popupName, home.OnPopupClosed);
}
