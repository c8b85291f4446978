namespace Tumblebox.Services;

/// <summary>Hears what <see cref="Billing"/> has to say, on the main thread.</summary>
public interface IBillingListener
{
    void OnInitialized(Billing controller);
    void OnInitializeFailed(string error);

    /// <summary>
    /// Somebody has bought it, just now or before the game was left in the midst of it. It comes again at every start until
    /// <see cref="Billing.Confirm"/>.
    /// </summary>
    void ProcessPurchase(Product product);
    void OnPurchaseFailed(Product product, PurchaseFailureReason reason);
}
