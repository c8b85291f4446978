namespace Tumblebox;

/// <summary>How something is sold for coins. Whoever has too few is shown where there are more.</summary>
public static class CoinPurchaseFlow
{
    /// <param name="itemType">What the event log calls what is sold, like its name.</param>
    /// <param name="give">Hands it over. It is saved together with the price.</param>
    /// <param name="onStoreClosed">The player had too few coins. Some bundles of the store hold what is sold here: nobody is to pay for it twice.</param>
    /// <returns>Whether the player has it now.</returns>
    public static bool Start(int price, string itemType, string itemName, int amount, Action give, Action onStoreClosed)
    {
        if (Profile.player.coins < price)
        {
            OpenStore(price, ScreenManager.currentScreenName == "mainScreen", onStoreClosed);
            return false;
        }
        Pay(price);
        give();
        Profile.Save();
        AnalyticsManager.ReportTransaction("transaction", "currency", "coins", price, itemType, itemName, amount, new()
        {
            ["transactionName"] = itemType,
            ["transactionType"] = "SPEND",
            ["transactionSource"] = ScreenManager.currentScreenName,
        });
        return true;
    }

    /// <summary>Doesn't save: that is for whoever hands over what was paid for.</summary>
    public static void Pay(int price)
    {
        Profile.player.coins -= price;
        // Those that were still to fly into home's counter may just have been spent.
        FeedbackManager.CountCoins();
    }

    /// <summary>For those that take the coins later, or in a way of their own.</summary>
    /// <param name="isFullView">False for a few packs that are enough.</param>
    public static void OpenStore(int price, bool isFullView, Action? onClosed = null) =>
        PopupManager.Show(StorePopup.GetCurrentPopup(), (_, _) => onClosed?.Invoke(), "isFullView", isFullView, "coinsNeeded", price - Profile.player.coins);
}
