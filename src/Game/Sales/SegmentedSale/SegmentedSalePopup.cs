namespace Tumblebox;

/// <summary>The offer made for this player.</summary>
public sealed class SegmentedSalePopup : SingleSalePopup
{
    [Part("DiscountBadge")] SceneObject m_moreTag = null!;
    [Part("DiscountBadge/Text")] Label m_moreText = null!;
    [Part] SceneObject m_noAds = null!;

    /// <summary>Without a connection it stays open: nobody knows better.</summary>
    protected override bool isOffered => SegmentedSaleManager.status != SegmentedSaleManager.Status.NON_ACTIVE;
    protected override string productID => SegmentedSaleManager.productID;
    protected override TimeSpan timeRemaining => SegmentedSaleManager.timeRemaining;
    protected override bool hasEnd => SegmentedSaleManager.saleEndTime != default;
    protected override Reward[] rewards => SegmentedSaleManager.saleRewards;

    protected override Dictionary<string, object?> Describe() => SegmentedSaleManager.Describe();

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        base.OnShow(param);
        if (SegmentedSaleManager.sale is { } sale)
            Get<SaleDress>()!.theme = sale.theme;
        m_noAds.SetActive(SegmentedSaleManager.sale is { withRemoveAds: true });
        m_moreTag.SetActive(SegmentedSaleManager.saleMorePrecent > 0);
        TextLocalization.Show(m_moreText, "segmentedSalePopupMore", SegmentedSaleManager.saleMorePrecent);
    }

    protected override void Enable() => SegmentedSaleManager.OnStatusChanged += ShowAnother;
    protected override void Disable() => SegmentedSaleManager.OnStatusChanged -= ShowAnother;

    void ShowAnother()
    {
        if (isOffered && !isBusy)
            OnShow(null);
    }
}
