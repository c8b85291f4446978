namespace Tumblebox;

/// <summary>Sells for money.</summary>
[NotRunning]
public sealed class StoreManager : ManagerBase
{
    /// <summary>Whether it worked, what was bought, and what the buyer's code said about the purchase.</summary>
    public static event Action<bool, Product?, Dictionary<string, object?>?> OnPurchaseComplete { add { } remove { } }
    public static event Action<bool, Dictionary<string, object?>?> OnPurchaseRestored { add { } remove { } }

    public override void Init() { }

    public static bool CanPurchase(string productId) => Billing.products.Any(product => product.id == productId);
    public static void Purchase(string productId, Dictionary<string, object?>? context) { }
    public static void RestorePurchases(Dictionary<string, object?>? context) { }
    public static string GetFormattedPriceString(string productId) => "";
}
