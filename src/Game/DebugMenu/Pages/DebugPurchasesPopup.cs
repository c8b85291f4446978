/*
 * Lists the purchases in the profile, sets how the purchase services answer and steers the general
 * store sale. CreateSale adds the sale's controls first; choosing a sale there moves the debug
 * clock into its time, refreshes the manager's status and reloads the page. The list is built
 * once, so resetting the purchases reloads the page too.
 */
namespace Tumblebox;

/// <summary>What was bought, and the sale that brings more coins everywhere.</summary>
public sealed class DebugPurchasesPopup : DebugPopupBase
{
    /// <summary>
    /// Stands for the "None" choice; no sale may have it as its ID.
    /// </summary>
    const string NO_SALE = "";

    public override string title => "Purchases";
    public override IReadOnlyCollection<string> keywords => ["general store sale"];

    static bool isSaleOn => GeneralStoreSaleManager.status == GeneralStoreSaleManager.Status.ACTIVE;

    public override void CreateControls(Transform parent)
    {
        CreateSale(parent);
        DebugServiceControl.Create(parent, "Buyer", "purchases", static () => ServiceSettings.purchaseAnswer);
        DebugServiceControl.Create(parent, "Shop", "billing");
        DebugSpacerControl.Create(parent);
        DebugButtonControl.Create(parent, "Reset", () =>
        {
            Reset(Profile.previousPurchases, "Purchases were reset");
            Reload();
        }, true, true);
        DebugSpacerControl.Create(parent);
        var purchases = Profile.previousPurchases.purchases;
        // The header is a group of its own, and each purchase below forms another one with a
        // spacer before it.
        DebugLabelControl.Create(parent, purchases.Count == 0 ? "No Items Purchased" : DebugNames.Count(purchases.Count, "Item", "Purchased"), DebugLabelControl.Style.HEADER, true, true);
        foreach (var purchase in purchases)
        {
            DebugSpacerControl.Create(parent);
            DebugLabelControl.Create(parent, DebugNames.Of(purchase.product), DebugLabelControl.Style.HEADER, true, false);
            // Two decimals are kept, so 4.5 is shown as $4.50.
            DebugLabelControl.Create(parent, DebugLabelControl.FormatDate(purchase.date), $"${purchase.price:0.00}", false, true);
        }
    }

    void CreateSale(Transform parent)
    {
        var sales = GeneralStoreSaleManager.preDefinedEvents;
        string[] ids = [.. sales.Select(static sale => sale.id)];
        // Labels and values run in parallel, with None first in both. The saleID counts only while
        // the sale is active; otherwise None is marked.
        DebugToggleGroupControl.Create(parent, ["None", .. ids], [NO_SALE, .. ids], static () => isSaleOn ? GeneralStoreSaleManager.saleID : NO_SALE, id => ChooseSale((string)id!), false, true);
        DebugSpacerControl.Create(parent);
        DebugToggleSwitchControl.Create(parent, "General Store Sale", static () => isSaleOn, static isOn =>
        {
            if (isOn)
                GeneralStoreSaleManager.ForceActiveStoreSale();
            else
                GeneralStoreSaleManager.ForceDisableStoreSale();
        }, true, true);
        DebugButtonControl.Create(parent, "Reset General Store Sale", () => Reset(Profile.generalStoreSale, "General Store Sale were reset"), true, true);
        DebugSpacerControl.Create(parent);
    }

    void ChooseSale(string id)
    {
        var sales = GeneralStoreSaleManager.preDefinedEvents;
        // Without this, choosing None would fail on sales[0] below.
        if (sales.Count == 0)
            return;
        // When several sales share an ID the last one wins. NO_SALE matches none and gives null.
        var chosen = sales.LastOrDefault(sale => sale.id == id);
        // If the first sale starts at 12:00, None goes to 11:00 and choosing that sale goes to
        // 12:00:01, just inside it. None relies on the first entry being the earliest.
        DebugClock.JumpTo(chosen == null ? sales[0].startTime.AddHours(-1) : chosen.startTime.AddSeconds(1));
        // Comes after the jump, so that the status is worked out for the new time before the page
        // is rebuilt.
        GeneralStoreSaleManager.RefreshStatus();
        Reload();
    }
}
