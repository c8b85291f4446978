namespace Tumblebox;

/// <summary>Sells a pack of one kind of help for coins.</summary>
public abstract class BoosterPackPopup : Popup
{
    [Part("Title")] Label m_titleText = null!;
    [Part] Label m_bodyText = null!;
    [Part("CoinCountText")] Label m_priceText = null!;
    [Part("BoosterAmountText")] Label m_amountText = null!;
    string m_name = "";
    int m_amount;
    int m_price;

    /// <summary>How many of them the player has.</summary>
    protected abstract int owned { get; }

    /// <summary>Hands over what was paid for.</summary>
    protected abstract void Give(int amount);

    /// <param name="key">What the configuration has about it.</param>
    /// <param name="name">What the event log calls it.</param>
    /// <param name="textID">Of its name; its description has the same with "Body".</param>
    protected void Offer(string key, string name, string textID, string amountFormat)
    {
        m_name = name;
        m_amount = Config.GetValue($"{key}.{name}.packAmount", 0);
        m_price = Config.GetValue($"{key}.{name}.price", 0);
        TextLocalization.Show(m_titleText, textID);
        TextLocalization.Show(m_bodyText, textID + "Body");
        m_amountText.text = string.Format(null, amountFormat, m_amount);
        m_priceText.text = $"{m_price}";
    }

    protected override void OnUpdate()
    {
        if (!BusyOverlay.showing)
            CloseOnEscape();
    }

    protected override void OnButtonClicked(string name)
    {
        if (name == "BuyButton")
            Buy();
        else
            Close(true);
    }

    void Buy()
    {
        var missing = m_price - Profile.player.coins;
        if (missing > 0)
        {
            PopupManager.Show(StorePopup.GetCurrentPopup(), (_, _) => TakeFromBundle(), new() { ["isFullView"] = ScreenManager.currentScreenName == "mainScreen", ["coinsNeeded"] = missing });
            return;
        }
        Profile.player.coins -= m_price;
        Give(m_amount);
        Profile.Save();
        AnalyticsManager.ReportTransaction("transaction", "currency", "coins", m_price, "powerUp", m_name, m_amount, new()
        {
            ["transactionName"] = "powerUp",
            ["transactionType"] = "SPEND",
            ["transactionSource"] = ScreenManager.currentScreenName,
        });
        Close(false);
    }

    /// <summary>Some bundles hold what was missing. Nobody is to pay for more of it by mistake.</summary>
    void TakeFromBundle()
    {
        if (owned < 1)
            return;
        Give(0);
        Profile.Save();
        Close(false);
    }
}
