namespace Tumblebox;

using Status = SegmentedSaleManager.Status;

/// <summary>Home's way to an offer made for this player.</summary>
public sealed class SegmentedSaleButton() : SaleButton<Status>(Status.NON_ACTIVE)
{
    [Part] SceneObject m_timerPill = null!;
    [Part("SaleTag")] SceneObject m_morePanel = null!;
    [Part("SaleText")] Label m_moreText = null!;

    public override EButtonsPriority priority => EButtonsPriority.SEGMENTED_SALE;
    public override bool shouldBeVisible => SegmentedSaleManager.ShouldShowOnMap() && base.shouldBeVisible;
    protected override Status status => SegmentedSaleManager.status;
    protected override TimeSpan? timeRemaining => SegmentedSaleManager.timeRemaining;
    protected override string? theme => SegmentedSaleManager.sale?.theme;

    public override void Refresh()
    {
        base.Refresh();
        m_timerPill.SetActive(SegmentedSaleManager.saleEndTime != default);
        m_morePanel.SetActive(SegmentedSaleManager.saleMorePrecent > 0);
        TextLocalization.Show(m_moreText, "segmentedSaleButtonMore", SegmentedSaleManager.saleMorePrecent);
    }

    protected override void Enable() => SegmentedSaleManager.OnStatusChanged += Refresh;

    protected override void Disable()
    {
        base.Disable();
        SegmentedSaleManager.OnStatusChanged -= Refresh;
    }

    protected override void OpenSale(HomePanel home) => PopupManager.Show("segmentedSale", home.OnPopupClosed);
}
