namespace Tumblebox;

/// <summary>Gives the player what a product promises, and reports it.</summary>
public sealed class StorePurchaseHandler : Component, StoreManager.IPurchaseHandler
{
    /// <summary>As the reports know it.</summary>
    readonly record struct ReceivedItem(int amount, string type, string name);

    public void Apply(Product? product, Dictionary<string, object?>? context)
    {
        if (product?.payouts == null)
            return;
        var received = Give(product);
        Profile.Save();
        // Like an event: a report that fails must not cost the buyer anything.
        Events.Raise(() => ReportTransaction(product, received, context));
    }

    /// <summary>To whom it belongs after all. Nothing is reported: no money came in.</summary>
    public static void GiveAgain(Product product) => Give(product);

    static List<ReceivedItem> Give(Product product) => [.. (product.payouts ?? []).Select(payout => Apply(payout, product)).OfType<ReceivedItem>()];

    /// <summary>Null for what nobody knows.</summary>
    static ReceivedItem? Apply(Payout payout, Product product)
    {
        if (payout is { type: Payout.Kind.ITEM, subtype: "removeAds" })
        {
            Profile.player.adsRemoved = true;
            AdvertisingManager.HideBanner();
            return new(1, "removeAds", "removeAds");
        }
        var reward = new Reward(payout);
        if (reward.type == Reward.Type.NONE)
            return null;
        if (reward.type == Reward.Type.COIN)
            reward.amount = StoreSale.GetPromisedCoins(payout.amount, product.note);
        RewardManager.Give(reward);
        if (!PurchaseFlow.IsSeenArriving(product.id))
            FeedbackManager.AddToFeedbackList(reward);
        return reward.type switch
        {
            Reward.Type.COIN => new(reward.amount, "currency", "coins"),
            Reward.Type.UNLIMITED_LIFE => new(reward.amount, "powerUp", "unlimitedLives"),
            _ => new(reward.amount, "powerUp", JSONUtils.EnumToKey(reward.type)),
        };
    }

    static void ReportTransaction(Product product, List<ReceivedItem> itemsReceived, Dictionary<string, object?>? context)
    {
        var report = new Dictionary<string, object?>
        {
            ["transactionName"] = "IAP",
            ["transactionType"] = "PURCHASE",
            ["transactionID"] = product.transactionID,
            ["productID"] = product.id,
            ["totalInAppPurchases"] = Profile.segmentation.totalPurchaseCount + 1,
            ["transactionServer"] = "GOOGLE",
            ["transactionReceipt"] = StoreManager.GetGoogleRawReceipt(product.receipt),
            ["transactionReceiptSignature"] = StoreManager.GetGoogleReceiptSignature(product.receipt),
            ["productsSpent"] = new Dictionary<string, object?>
            {
                ["realCurrency"] = new Dictionary<string, object?>
                {
                    ["realCurrencyAmount"] = CurrencyConverter.ToMinorUnits(product.localizedPrice, product.isoCurrencyCode),
                    ["realCurrencyType"] = product.isoCurrencyCode.ToUpperInvariant(),
                },
            },
            ["productsReceived"] = new Dictionary<string, object?> { ["items"] = itemsReceived.Select(Describe).ToArray() },
        };
        if (context != null && context.TryGetValue("analytics", out var analytics) && analytics is Dictionary<string, object?> more)
        {
            // What the report says itself can't be overruled, and ends what is added.
            foreach (var (key, value) in more)
            {
                if (!report.TryAdd(key, value))
                    break;
            }
        }
        AnalyticsManager.ReportEvent("transaction", report);
    }

    static Dictionary<string, object?> Describe(ReceivedItem item) => new()
    {
        ["item"] = new Dictionary<string, object?> { ["itemAmount"] = item.amount, ["itemName"] = item.name, ["itemType"] = item.type },
    };
}
