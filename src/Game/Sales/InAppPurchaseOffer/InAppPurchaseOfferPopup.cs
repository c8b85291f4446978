namespace Tumblebox;

/// <summary>Coins and a game without advertisements, for one price.</summary>
public sealed class InAppPurchaseOfferPopup : SalePopup
{
    [Part] SceneObject m_frame = null!;
    [Part] Label m_bodyTextTop = null!;
    [Part] Label m_coinCount = null!;
    [Part] Label m_price = null!;

    protected override Transform animatingElement => m_frame.transform;
    protected override bool isOver => !InAppPurchaseOfferManager.canBeOffered;
    protected override bool isBusy => base.isBusy || !m_frame.activeSelf;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        m_frame.SetActive(true);
        if (StoreManager.idsToCoinsValue is { } coins && coins.TryGetValue(InAppPurchaseOfferManager.PRODUCT_ID, out var count))
        {
            m_bodyTextTop.text = StringManager.FormatString("inAppPurchaseOfferPopupBody1", count) ?? "";
            m_coinCount.text = $"{count}";
        }
        m_price.text = StoreManager.GetFormattedPriceString(InAppPurchaseOfferManager.PRODUCT_ID);
    }

    protected override void OnOtherButtonClicked(string name)
    {
        if (name == "BuyButton")
            Buy();
    }

    void Buy()
    {
        m_frame.SetActive(false);
        PurchaseFlow.Start(InAppPurchaseOfferManager.PRODUCT_ID, null, success => PurchaseFlow.ShowResult(success, (_, _) => Close(false)));
    }
}
