using System.Globalization;

namespace Tumblebox;

/// <summary>What was bought, and the sale that brings more coins everywhere.</summary>
public sealed class DebugPurchasesPopup : DebugPopupBase
{
    public override string title => "Purchases";
    public override IReadOnlyCollection<string> keywords => ["general store sale"];

    public override void CreateControls(Transform parent)
    {
        DebugServiceControl.Create(parent, "Buyer", "purchases", static () => ServiceSettings.purchaseAnswer);
        DebugServiceControl.Create(parent, "Shop", "billing");
        DebugSpacerControl.Create(parent);
        DebugButtonControl.Create(parent, "Reset", Reset, true, true);
        DebugSpacerControl.Create(parent);
        var purchases = Profile.previousPurchases.purchases;
        DebugLabelControl.Create(parent, purchases.Count == 0 ? "No Items Purchased" : DebugNames.Count(purchases.Count, "Item", "Purchased"), DebugLabelControl.Style.HEADER, true, true);
        foreach (var purchase in purchases)
        {
            DebugSpacerControl.Create(parent);
            DebugLabelControl.Create(parent, DebugNames.Of(purchase.product), DebugLabelControl.Style.HEADER, true, false);
            DebugLabelControl.Create(parent, DebugLabelControl.FormatDate(purchase.date), string.Create(CultureInfo.InvariantCulture, $"${purchase.price:0.00}"), false, true);
        }
    }

    void Reset()
    {
        Profile.previousPurchases.Reset();
        Profile.Save();
        Reload();
        ShowToast("Purchases were reset");
    }
}
