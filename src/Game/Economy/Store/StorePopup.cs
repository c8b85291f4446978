namespace Tumblebox;

/// <summary>The store above whatever the player was doing when the coins ran out.</summary>
public sealed class StorePopup : Popup
{
    [Part] SceneObject m_frame = null!;
    [Part("StoreContent")] StoreContent m_storeContent = null!;

    // What isn't said at an opening is as it was at the last.
    bool m_fullView = true;
    int m_coinsNeeded;
    bool m_isFromCardsShuffle;

    protected override Transform animatingElement => m_frame.transform;

    /// <summary>
    /// The popup to open: it changes its clothes with the seasons. "coinsNeeded" (how many are missing) and "isFullView" (false for a few that
    /// are enough) say what is offered; what isn't given stays as it was the last time.
    /// </summary>
    public static string GetCurrentPopup() =>
        SeasonalStoreSaleManager.status == SeasonalStoreSaleManager.Status.ACTIVE ? SeasonalStoreSaleManager.currentSale!.storePopupName : "store";

    protected override void OnInit() => m_storeContent.Init(OnPurchased);

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        m_fullView = GetParam(param, "isFullView", m_fullView);
        m_coinsNeeded = GetParam(param, "coinsNeeded", m_coinsNeeded);
        m_isFromCardsShuffle = GetParam(param, "isFromCardsShuffle", m_isFromCardsShuffle);
        // Whoever asked for more offers still sees them when they have read that nothing was bought.
        m_storeContent.Show(isUncovered ? null : new() { ["isFullView"] = m_fullView, ["isFromCardsShuffle"] = m_isFromCardsShuffle, ["coinsNeeded"] = m_coinsNeeded });
        AnalyticsManager.ReportEvent("uiInteraction", "UIType", "popup", "UIName", name);
    }

    protected override void OnHide() => m_storeContent.Hide();

    protected override void OnUpdate()
    {
        if (!PurchaseLoadingOverlay.showing && !AdvertisingManager.fullScreenAdShowing)
            CloseOnEscape();
    }

    protected override void OnButtonClicked(string name)
    {
        if (name == CLOSE_BUTTON && !PurchaseLoadingOverlay.showing)
            Leave();
    }

    void OnPurchased(bool success) => PurchaseFlow.ShowResult(success, (_, _) => Leave());

    void Leave()
    {
        m_storeContent.ScrollToTop();
        // Whoever ran out of coins is about to spend them, and they can't wait until home is at rest.
        FeedbackManager.CountCoins();
        Close(false);
    }
}
