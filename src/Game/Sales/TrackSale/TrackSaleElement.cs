using System.Collections.Immutable;

namespace Tumblebox;

/// <summary>A wagon of a train: what is in it, what it costs, and whether its turn has come. The train moves it, and loads it anew.</summary>
public abstract class TrackSaleElement : Component
{
    /// <summary>How large one, two and three rewards are side by side, and how far apart.</summary>
    static readonly ImmutableArray<(float scale, float spacing)> ROOM = [(0.45f, 0), (0.45f, 75), (0.35f, 55)];

    const float WIDEST_AMOUNT = 230;

    [Part] SceneObject m_background = null!;
    [Part] SceneObject m_backgroundLocked = null!;
    [Part] Stack m_prizeContainer = null!;
    [Part("RewardElement")] RewardElement[] m_rewardElements = null!;
    [Part] SceneObject m_coinsContainer = null!;
    [Part] Label m_coinsAmountText = null!;
    [Part] Button m_chestsContainer = null!;
    [Part("Chest")] SceneObject[] m_chests = null!;
    [Part] RewardTooltip m_chestToolTip = null!;
    [Part] SceneObject m_collectedCheckmarkIcon = null!;
    [Part] Button m_priceButton = null!;
    [Part] Label m_priceText = null!;
    [Part] SceneObject m_priceLocked = null!;
    [Part] Label m_priceTextLocked = null!;

    /// <summary>The step that it shows; the first is 1.</summary>
    public int saleNum { get; private set; }

    /// <summary>Null when the step is free.</summary>
    public string? productID { get; private set; }

    /// <summary>What the player sees in it.</summary>
    public Reward[] allRewards { get; private set; } = [];

    /// <summary>The steps with which the chests, from the first to the last, are filled.</summary>
    protected abstract ImmutableArray<int> chestsTierBySaleNum { get; }
    protected abstract string freeTextID { get; }
    protected abstract int itemsCollected { get; }

    bool isCurrent => saleNum == itemsCollected + 1;

    /// <param name="onClicked">The player wants what is in it, and its turn has come.</param>
    public void Init(Action<TrackSaleElement> onClicked)
    {
        m_priceButton.AddListener(() =>
        {
            if (isCurrent)
                onClicked(this);
        });
        m_chestsContainer.AddListener(() => m_chestToolTip.Show(allRewards));
    }

    public void InitProduct(int saleNum)
    {
        (this.saleNum, productID) = (saleNum, GetProductID(saleNum));
        m_collectedCheckmarkIcon.SetActive(false);
        if (productID == null)
        {
            ShowPrice(StringManager.GetString(freeTextID) ?? "");
            ShowRewards(GetRewards(saleNum) ?? []);
        }
        else if (StoreManager.products?.WithID(productID) is { } product)
        {
            ShowPrice(StoreManager.GetFormattedPriceString(product));
            ShowRewards([.. (product.payouts ?? []).Where(static p => p is { type: Payout.Kind.CURRENCY, subtype: "coins" }).Select(static p => new Reward(p))]);
        }
        SetCurrent(isCurrent);
    }

    /// <summary>Where what is in it lies.</summary>
    public Vector3 loadPosition => m_prizeContainer.transform.position;

    /// <summary>It is empty from now on: what was in it is on its way.</summary>
    public void AnimateCollected()
    {
        m_prizeContainer.sceneObject.SetActive(false);
        m_coinsContainer.SetActive(false);
        m_chestsContainer.sceneObject.SetActive(false);
        m_collectedCheckmarkIcon.SetActive(true);
        m_chestToolTip.Hide();
        m_priceButton.sceneObject.SetActive(false);
    }

    public void AnimateUnlocked() => SetCurrent(true);

    protected abstract string? GetProductID(int saleNum);
    protected abstract Reward[]? GetRewards(int saleNum);

    void SetCurrent(bool isCurrent)
    {
        m_background.SetActive(isCurrent);
        m_backgroundLocked.SetActive(!isCurrent);
        m_priceButton.sceneObject.SetActive(isCurrent);
        m_priceLocked.SetActive(!isCurrent);
    }

    void ShowPrice(string price) => m_priceText.text = m_priceTextLocked.text = price;

    void ShowRewards(Reward[] rewards)
    {
        allRewards = rewards;
        var isChest = rewards.Length > ROOM.Length;
        var isCoins = rewards is [{ type: Reward.Type.COIN }];
        m_chestsContainer.sceneObject.SetActive(isChest);
        m_chestToolTip.Hide();
        m_coinsContainer.SetActive(isCoins);
        m_prizeContainer.sceneObject.SetActive(!isChest && !isCoins);
        if (isChest)
        {
            for (var i = 0; i < m_chests.Length; i++)
                m_chests[i].SetActive(chestsTierBySaleNum[i] == saleNum);
            return;
        }
        if (isCoins)
        {
            m_coinsAmountText.text = $"{rewards[0].amount}";
            // Close to its coin, however long it is.
            m_coinsAmountText.rectTransform.sizeDelta = m_coinsAmountText.rectTransform.sizeDelta with { X = MathF.Min(m_coinsAmountText.preferredWidth, WIDEST_AMOUNT) };
        }
        for (var i = 0; i < m_rewardElements.Length; i++)
        {
            m_rewardElements[i].sceneObject.SetActive(i < rewards.Length);
            if (i >= rewards.Length)
                continue;
            m_rewardElements[i].Init(rewards[i], hideCaption: true, hideSymbols: true);
            m_rewardElements[i].transform.localScale = new(ROOM[rewards.Length - 1].scale);
        }
        if (rewards.Length > 0)
            m_prizeContainer.spacing = ROOM[rewards.Length - 1].spacing;
    }
}
