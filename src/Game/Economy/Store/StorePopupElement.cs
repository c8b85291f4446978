namespace Tumblebox;

/// <summary>A card of the store: what one gets and what it costs. It has the parts that its product needs.</summary>
public sealed partial class StorePopupElement : Component
{
    const string SEGMENTED_SALE = "segmentedSale1";

    [Part("PriceButton/Caption")] Label? m_priceText;
    [Part] Label? m_countText;
    [Part] Label? m_newCountText;
    [Part] Label? m_oldCountText;
    [Part] Label? m_saleText;
    [Part] SceneObject? m_coinsBg;
    [Part] SceneObject? m_coinsBgSale;
    [Part] SceneObject? m_saleTag;
    [Part("Hints/RewardAmountText")] Label? m_hintAmount;
    [Part("SuperHints/RewardAmountText")] Label? m_superHintAmount;
    [Part("Magnets/RewardAmountText")] Label? m_magnetAmount;
    [Part("ExtraTime/RewardAmountText")] Label? m_extraTimeAmount;
    [Part("ChargedFan/RewardAmountText")] Label? m_chargedFanAmount;
    [Part("SuperLightning/RewardAmountText")] Label? m_superLightningAmount;
    [Part("UnlimitedLives/RewardAmountText")] Label? m_unlimitedLivesAmount;
    [Part] SceneObject? m_discountBadge;
    [Part("DiscountBadge/Text")] Label? m_discountText;
    [Part("Reward")] RewardElement[] m_rewards = [];
    [Part] SceneObject? m_noAds;
    [Part] SceneObject? m_timer;
    [Part] Label? m_timerText;

    Action<Product?> m_clickCallback = null!;
    bool m_isSegmentedSale;

    /// <summary>In UTC; the minimum date for what stays.</summary>
    DateTime m_utcEndTime;

    public string productID { get; set; } = "";

    /// <summary>Percent, on a badge; 0 for none.</summary>
    public int discount { get; set; }

    /// <summary>Null until the shop has opened.</summary>
    public Product? product { get; private set; }

    /// <param name="callback">Hears of every tap on the card.</param>
    public void Init(Action<Product?> callback)
    {
        m_clickCallback = callback;
        m_isSegmentedSale = productID == SEGMENTED_SALE;
        foreach (var button in GetAllInChildren<Button>(inactive: true))
        {
            button.RemoveAllListeners();
            button.AddListener(OnButtonClicked);
        }
    }

    public void Refresh()
    {
        if (m_isSegmentedSale && SegmentedSaleManager.productID.Length > 0)
        {
            (productID, discount, m_utcEndTime) = (SegmentedSaleManager.productID, SegmentedSaleManager.saleMorePrecent, SegmentedSaleManager.saleEndTime);
            ShowRewards(SegmentedSaleManager.saleRewards);
        }
        SetShown(m_timer, m_utcEndTime != default);
        if (m_timerText != null && m_utcEndTime != default)
            TimeLeft.Show(m_timerText, () => OnlineTimeManager.ready ? m_utcEndTime - OnlineTimeManager.utcNow : null);
        SetShown(m_discountBadge, discount > 0);
        SetPercent(m_discountText, m_isSegmentedSale ? "storePopupMore" : "chainSalePopupElementDiscount", discount);
        product = StoreManager.products?.WithID(productID);
        SetText(m_priceText, StoreManager.GetFormattedPriceString(product));
        foreach (var payout in product?.payouts ?? [])
            Show(payout);
    }

    void OnButtonClicked() => m_clickCallback(product);

    void Show(Payout payout)
    {
        switch (payout)
        {
            case { type: Payout.Kind.CURRENCY, subtype: "coins" }:
                ShowCoins((int)payout.amount);
                break;
            case { type: Payout.Kind.RESOURCE, subtype: "unlimitedLives" }:
                SetText(m_unlimitedLivesAmount, TimeUtils.FormatGift(payout.amount));
                break;
            case { type: Payout.Kind.RESOURCE }:
                SetText(FindAmount(payout.subtype), $"{payout.amount}");
                break;
        }
    }

    /// <summary>What a running sale makes of them stands beside what there is without it.</summary>
    void ShowCoins(int coins)
    {
        if (m_countText == null)
            return;
        var isOnSale = StoreSale.Includes(productID);
        SetShown(m_coinsBg, !isOnSale);
        SetShown(m_coinsBgSale, isOnSale);
        SetShown(m_saleTag, isOnSale);
        m_countText.text = $"{coins}";
        if (!isOnSale)
            return;
        SetText(m_newCountText, $"{StoreSale.GetCoins(coins)}");
        SetText(m_oldCountText, $"{coins}");
        SetPercent(m_saleText, "segmentedSaleButtonMore", $"{StoreSale.percentMoreCoins:00}");
    }

    /// <summary>A player's own offer brings its prizes itself: the shop doesn't know them.</summary>
    void ShowRewards(Reward[] rewards)
    {
        var coins = Array.Find(rewards, static reward => reward.type == Reward.Type.COIN);
        SetShown(m_coinsBg, coins != null);
        SetText(m_countText, $"{coins?.amount ?? 0}");
        var others = rewards.Where(static reward => reward.type != Reward.Type.COIN).ToArray();
        RewardElement.Show(m_rewards, others, hideSymbols: false);
        SetShown(m_noAds, SegmentedSaleManager.sale is { withRemoveAds: true });
    }

    Label? FindAmount(string subtype) => subtype switch
    {
        "hints" => m_hintAmount,
        "superHints" => m_superHintAmount,
        "magnets" => m_magnetAmount,
        "extraTime" => m_extraTimeAmount,
        "chargedFan" => m_chargedFanAmount,
        "superLightning" => m_superLightningAmount,
        _ => null,
    };

    /// <summary>Not every language writes them alike.</summary>
    static void SetPercent(Label? label, string textID, object percent)
    {
        if (label != null)
            TextLocalization.Show(label, textID, percent);
    }

    static void SetText(Label? label, string text)
    {
        if (label != null)
            label.text = text;
    }

    static void SetShown(SceneObject? part, bool isShown)
    {
        if (part != null)
            part.SetActive(isShown);
    }
}
