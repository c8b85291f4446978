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
            CloseOnEscape("DeclineButton");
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
        if (CoinPurchaseFlow.Start(m_price, "powerUp", m_name, m_amount, () => Give(m_amount), TakeFromBundle))
            Close(false);
    }

    /// <summary>Some bundles hold what was missing.</summary>
    void TakeFromBundle()
    {
        if (owned < 1)
            return;
        Give(0);
        Profile.Save();
        Close(false);
    }
}
