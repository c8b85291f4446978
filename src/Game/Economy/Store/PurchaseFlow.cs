namespace Tumblebox;

/// <summary>How every screen sells something: the player waits behind the overlay, and nobody takes another purchase's result for this one's.</summary>
public static class PurchaseFlow
{
    /// <summary>While a purchase's result is told: it wasn't refused, but is still to be paid, and comes then.</summary>
    static bool m_isPending;

    /// <summary>What is being bought before the player's eyes.</summary>
    static string? m_seenProduct;

    /// <summary>Does nothing while another purchase runs.</summary>
    /// <param name="context">See <see cref="StoreManager.Purchase"/>.</param>
    /// <param name="onDone">Whether the player has it now. What it changes is saved together with the purchase.</param>
    /// <param name="isSeenHere">The window itself shows how it arrives: it need not fly into home's counters afterwards. So it is in a level.</param>
    public static void Start(string productId, Dictionary<string, object?>? context, Action<bool> onDone, bool isSeenHere = false)
    {
        if (PurchaseLoadingOverlay.showing)
            return;
        if (!StoreManager.CanPurchase(productId))
        {
            onDone(false);
            return;
        }
        PurchaseLoadingOverlay.Show();
        m_seenProduct = isSeenHere || ScreenManager.GetCurrentScreen() is not MainScreen ? productId : null;
        StoreManager.OnPurchaseComplete += OnPurchaseComplete;
        StoreManager.Purchase(productId, context);

        void OnPurchaseComplete(bool success, Product? product, Dictionary<string, object?>? answer)
        {
            if (product?.id != productId)
                return;
            StoreManager.OnPurchaseComplete -= OnPurchaseComplete;
            m_seenProduct = null;
            PurchaseLoadingOverlay.Hide();
            PopupManager.Darken();
            m_isPending = !success && product.isPending;
            onDone(success);
            m_isPending = false;
        }
    }

    public static bool IsSeenArriving(string productId) => productId == m_seenProduct;

    /// <summary>Says how it went.</summary>
    /// <param name="onClosed">Once the player has read that it worked.</param>
    public static void ShowResult(bool success, Popup.ClosedCallback? onClosed = null)
    {
        if (success)
            Thank(onClosed);
        else if (m_isPending)
            PopupManager.Show("purchaseFailed", null, "title", StringManager.GetString("purchasePendingTitle"), "body", StringManager.GetString("purchasePendingBody"));
        else
            PopupManager.Show("purchaseFailed");
    }

    /// <summary>Home does it again for whoever was gone before they had read it.</summary>
    static void Thank(Popup.ClosedCallback? onClosed)
    {
        Profile.openRewards.owesThanks = true;
        PopupManager.Show("purchaseFeedback", (canceled, param) =>
        {
            Profile.openRewards.owesThanks = false;
            Profile.Save();
            onClosed?.Invoke(canceled, param);
        });
        // A window that can't be made must not keep home waiting.
        Profile.openRewards.owesThanks &= PopupManager.showing;
    }
}
