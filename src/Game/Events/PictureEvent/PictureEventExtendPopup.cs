namespace Tumblebox;

/// <summary>Offers more time for a picture that isn't finished: shortly before the event's end, and for a while after it.</summary>
public sealed class PictureEventExtendPopup : SalePopup
{
    [Part] Label m_timerText = null!;
    [Part] Label m_extendTextTimer = null!;
    [Part] Label m_infoText = null!;
    [Part] Label m_priceText = null!;
    [Part] Picture m_pictureEventImage = null!;
    bool m_hasEnded;

    /// <summary>Without a connection it stays open: nobody knows better.</summary>
    protected override bool isOver => OnlineTimeManager.ready && !PictureEventManager.isExtensionOffered;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        var almost = PictureEventManager.status == PictureEventManager.Status.ACTIVE ? "Almost" : "";
        TextLocalization.Show(m_infoText, $"pictureEvent{Profile.pictureEvent.currentEventId + 1:D2}ExtendPopupBody{almost}", PictureEventManager.daysAddedForBoughtExtendedTime);
        EventIcons.Show(m_pictureEventImage, ResourcesManager.Load<Sprite>(PictureEventManager.properties?.currentExtendPopupIllustration ?? ""));
        m_hasEnded = false;
        TimeLeft.Show(m_timerText, () => m_hasEnded ? null : PictureEventManager.timeRemaining);
        TimeLeft.Show(m_extendTextTimer, static () => PictureEventManager.timeRemainingForExtendedOffer, sentenceID: "pictureEventExtendPopupAvailableTimer");
        RefreshTimer();
        ShowPrice(StoreManager.products);
    }

    protected override void Continue() => RefreshTimer();

    protected override void OnOtherButtonClicked(string name)
    {
        if (name == "ExtendButton")
            Buy();
    }

    protected override void Enable() => StoreManager.OnProductsInitialized += ShowPrice;
    protected override void Disable() => StoreManager.OnProductsInitialized -= ShowPrice;

    void RefreshTimer()
    {
        if (m_hasEnded || PictureEventManager.status != PictureEventManager.Status.EXTEND_POTENTIAL)
            return;
        m_hasEnded = true;
        TextLocalization.Show(m_timerText, "pictureEventFinishedText");
    }

    void ShowPrice(ProductCollection? products)
    {
        if (products?.WithID(PictureEventManager.EXTENSION_PRODUCT) is { } product)
            m_priceText.text = StoreManager.GetFormattedPriceString(product);
    }

    void Buy()
    {
        if (!OnlineTimeManager.ready || !StoreManager.CanPurchase(PictureEventManager.EXTENSION_PRODUCT))
        {
            PurchaseFlow.ShowResult(false);
            return;
        }
        AnalyticsManager.ReportEvent("uiInteraction", "UIType", "button", "UILocation", name, "UIName", "ExtendButton");
        var analytics = new Dictionary<string, object?>
        {
            ["saleId"] = PictureEventManager.EXTENSION_PRODUCT,
            ["saleName"] = "pictureExtend",
            ["transactionSource"] = ScreenManager.currentScreenName,
        };
        PurchaseFlow.Start(PictureEventManager.EXTENSION_PRODUCT, new() { ["analytics"] = analytics }, success =>
        {
            if (success)
                Close(false);
            PurchaseFlow.ShowResult(success);
        });
    }
}
