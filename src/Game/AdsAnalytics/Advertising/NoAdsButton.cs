namespace Tumblebox;

/// <summary>Home's way to a game without advertisements.</summary>
public sealed class NoAdsButton : HomePanelButtonBase
{
    public const string REMOVE_ADS_PRODUCT_ID = "removeAds";

    public override EButtonsPriority priority => EButtonsPriority.NO_ADS;
    public override bool isRightSide => true;

    public override bool shouldBeVisible => !Profile.player.adsRemoved && StoreManager.CanPurchase(REMOVE_ADS_PRODUCT_ID)
        && Config.GetValue("removeAdsOffer.enabled", false) && Profile.segmentation.sourceSegment != SegmentationManager.SourceSegment.PAY;

    public override void Refresh()
    {
        base.Refresh();
        look!.timerText.text = StringManager.GetString("storeRemoveAds") ?? "";
    }

    public override void Open(HomePanel home)
    {
        if (!StoreManager.CanPurchase(REMOVE_ADS_PRODUCT_ID))
            return;
        home.ReportClick(name);
        PurchaseFlow.Start(REMOVE_ADS_PRODUCT_ID, null, success =>
        {
            PurchaseFlow.ShowResult(success, home.OnEventPopupClosed);
            home.RefreshButtons();
        });
    }
}
