/*
 * Lists the seasonal store sales by start time; choosing one moves the clock there and then
 * refreshes the sale status, which must see the new time.
 */
namespace Tumblebox;

/// <summary>The store's dresses for the seasons.</summary>
public sealed class DebugSeasonalStoreSalePopup : DebugPopupBase
{
    public override string title => "Seasonal Store Sale";

    /// <summary>
    /// The current sale is marked only while its status is ACTIVE.
    /// </summary>
    public override void CreateControls(Transform parent) =>
        _ = new DebugCatalogue(parent, SeasonalStoreSaleManager.sales.Values.Select(static sale => new DebugCatalogue.Entry(sale.id, sale.startTime)),
            static () => SeasonalStoreSaleManager.status == SeasonalStoreSaleManager.Status.ACTIVE ? SeasonalStoreSaleManager.currentSale?.id ?? "" : "", Choose);

    static void Choose(string id)
    {
        DebugClock.JumpTo(SeasonalStoreSaleManager.sales[id].startTime);
        SeasonalStoreSaleManager.RefreshStatus(true);
    }
}
