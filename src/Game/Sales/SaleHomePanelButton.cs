namespace Tumblebox;

/// <summary>Home's way to a first purchase.</summary>
public sealed class SaleHomePanelButton : HomePanelButtonBase
{
    public override EButtonsPriority priority => EButtonsPriority.SALE;
    public override bool shouldBeVisible => InAppPurchaseOfferManager.IsMapButtonAvailable();

    public override void Init()
    {
        base.Init();
        TextLocalization.Show(look!.timerText, "mainScreenSale");
    }
}
