namespace Tumblebox;

/// <summary>How every screen sells something: the player waits behind the overlay, and nobody takes another purchase's result for this one's.</summary>
public static class PurchaseFlow
{
    /// <summary>The last purchase wasn't refused: it is still to be paid, and comes then.</summary>
    static bool m_isPending;

    /// <summary>Does nothing while another purchase runs.</summary>
    /// <param name="context">See <see cref="StoreManager.Purchase"/>.</param>
    /// <param name="onDone">Whether the player has it now. What it changes is saved together with the purchase.</param>
    public static void Start(string productId, Dictionary<string, object?>? context, Action<bool> onDone)
    {
        if (PurchaseLoadingOverlay.showing)
            return;
        m_isPending = false;
        if (!StoreManager.CanPurchase(productId))
        {
            onDone(false);
            return;
        }
        PurchaseLoadingOverlay.Show();
        StoreManager.OnPurchaseComplete += OnPurchaseComplete;
        StoreManager.Purchase(productId, context);

        void OnPurchaseComplete(bool success, Product? product, Dictionary<string, object?>? answer)
        {
            if (product?.id != productId)
                return;
            StoreManager.OnPurchaseComplete -= OnPurchaseComplete;
            PurchaseLoadingOverlay.Hide();
            m_isPending = !success && product.isPending;
            onDone(success);
        }
    }

    /// <summary>At home, what was bought flies into the counters at once; anywhere else it waits until the player gets there.</summary>
    public static void ShowGains()
    {
        if (!PopupManager.showing && ScreenManager.GetCurrentScreen() is MainScreen home)
            home.TryToForceFeedbackSequence();
    }

    /// <summary>Says how it went.</summary>
    /// <param name="onClosed">Once the player has read that it worked.</param>
    public static void ShowResult(bool success, Popup.ClosedCallback? onClosed = null)
    {
        if (success)
            PopupManager.Show("purchaseFeedback", onClosed);
        else if (m_isPending)
            PopupManager.Show("purchaseFailed", null, "title", StringManager.GetString("purchasePendingTitle"), "body", StringManager.GetString("purchasePendingBody"));
        else
            PopupManager.Show("purchaseFailed");
    }
}
