/*
 * Starts any chain sale by moving the clock to its beginning, and edits how many of its items are
 * collected. The catalogue marks the profile's current sale only while the manager's status is
 * ACTIVE, and hands a picked id to Choose.
 */
namespace Tumblebox;

/// <summary>The offers that open each other.</summary>
public sealed class DebugChainSalePopup : DebugPopupBase
{
    public override string title => "Chain Sale";

    static ProfileChainSale profile => Profile.chainSale;

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Reset", () => Reset(profile, "Chain Sale was reset"), true, true);
        DebugSpacerControl.Create(parent);
        DebugValueControl.Create(parent, "Items Collected", static () => profile.itemsCollected, static value => profile.itemsCollected = value, null, 0, ChainSaleManager.MAX_ITEMS_INCLUDING_FINAL);
        _ = new DebugCatalogue(parent, ChainSaleManager.sales.Values.Select(static sale => new DebugCatalogue.Entry(sale.id, sale.startTime)),
            static () => ChainSaleManager.status == ChainSaleManager.Status.ACTIVE ? profile.currentSaleID : "", Choose);
    }

    void Choose(string id)
    {
        // The clock moves before the refresh, so that the refresh meets the sale's own start time.
        // The id comes from sale.id, so the keys of sales must equal it or the lookup throws.
        DebugClock.JumpTo(ChainSaleManager.sales[id].startTime);
        ChainSaleManager.RefreshStatus(true);
        profile.itemsCollected = 0;
        Profile.Save();
        ShowToast("Sale started, items collected has been reset");
    }
}
