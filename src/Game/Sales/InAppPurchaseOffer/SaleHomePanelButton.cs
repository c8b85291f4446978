namespace Tumblebox;

/// <summary>Home's way to coins and a game without advertisements.</summary>
public sealed class SaleHomePanelButton : HomePanelButtonBase
{
    /// <summary>How much more is in it than its two halves cost alone.</summary>
    public const int PERCENT_MORE = 45;

    public override EButtonsPriority priority => EButtonsPriority.SALE;
    public override bool shouldBeVisible => InAppPurchaseOfferManager.IsMapButtonAvailable();

    public override void Init()
    {
        base.Init();
        TextLocalization.Show(look!.timerText, "mainScreenSale", PERCENT_MORE);
    }

    public override void Open(HomePanel home)
    {
        if (InAppPurchaseOfferManager.IsMapButtonAvailable())
            PopupManager.Show("inAppPurchaseOffer", home.OnPopupClosed);
    }
}
