namespace Tumblebox;

/// <summary>One step of a chain of offers: what it brings, what it costs, and whether it was taken, is next or has to wait.</summary>
public sealed class ChainSaleElement : Component
{
    const int MAX_REWARDS_IN_PRIZE_CONTAINER = 3;

    /// <summary>Fewer prizes are shown larger.</summary>
    const float FEW_PRIZES_SCALE = 1.2f;

    /// <summary>Without coins above them they have the whole card.</summary>
    const float ONLY_PRIZES_HEIGHT = 60;
    const float PRIZES_HEIGHT = 8;

    /// <summary>Steps get better, and so do the chests in them.</summary>
    static readonly string[] CHESTS_TIER_BY_SALE_NUM = ["Chest1", "Chest1", "Chest2", "Chest3"];

    [Part("ChainSaleContainer")] Animator m_animator = null!;
    [Part] SceneObject m_backgroundReceivedContainer = null!;
    [Part] SceneObject m_backgroundLockedContainer = null!;
    [Part] SceneObject m_backgroundAvailableContainer = null!;
    [Part] SceneObject m_chainSaleContent = null!;
    [Part] SceneObject m_coins = null!;
    [Part] Label m_coinsAmountText = null!;
    [Part] RectTransform m_prizeContainer = null!;
    [Part("RewardElement")] RewardElement[] m_prizes = null!;
    [Part] SceneObject m_chestsContainer = null!;
    [Part("Chest")] SceneObject[] m_chests = null!;
    [Part] RewardTooltip m_chestToolTip = null!;
    [Part] SceneObject m_discountBadge = null!;
    [Part] Label m_discountText = null!;
    [Part] SceneObject m_priceButton = null!;
    [Part] SceneObject m_priceButtonDisabled = null!;
    [Part("PriceButton/PriceText")] Label m_priceText = null!;
    [Part("PriceButtonDisabled/PriceText")] Label m_priceTextDisabled = null!;

    int m_saleNum;
    int m_discount;
    bool m_isIAP;
    Reward[] m_others = [];
    Action<Product?, bool, int> m_clickCallback = null!;

    /// <summary>A step that was taken has turned round: its stars can fly.</summary>
    public static event Action? OnCollecteAnimTriggered;

    public float UNLOCK_ANIM_DURATION => m_animator.Length("ChainSaleElementUnlock");

    /// <summary>Null for a gift, and while the shop is closed.</summary>
    public Product? product { get; private set; }
    public Reward[] allRewards { get; private set; } = [];

    bool isNext => m_saleNum == Profile.chainSale.itemsCollected + 1;

    /// <param name="callback">Hears of a tap when the step can be taken: its product, whether it is sold, and its number.</param>
    /// <param name="saleNum">From 1 on.</param>
    public void Init(Action<Product?, bool, int> callback, int saleNum)
    {
        (m_clickCallback, m_saleNum) = (callback, saleNum);
        InitProduct();
        Refresh();
    }

    public void Refresh()
    {
        var next = Profile.chainSale.itemsCollected + 1;
        m_backgroundReceivedContainer.SetActive(m_saleNum < next);
        m_backgroundAvailableContainer.SetActive(m_saleNum >= next);
        m_chainSaleContent.SetActive(m_saleNum >= next);
        m_backgroundLockedContainer.SetActive(m_saleNum > next);
        m_discountBadge.SetActive(m_saleNum >= next && m_discount > 0);
        m_priceButton.SetActive(m_saleNum == next);
        m_priceButtonDisabled.SetActive(m_saleNum > next);
        Get<Button>()!.interactable = m_saleNum == next;
    }

    /// <summary>It was taken just now.</summary>
    public void AnimateCollected()
    {
        m_backgroundReceivedContainer.SetActive(true);
        m_animator.Play("Available");
    }

    /// <summary>What was in it has left: the tick takes its place.</summary>
    public void AnimateReceived() => m_animator.Trigger("Received");

    /// <summary>It is the next one from now on.</summary>
    public void AnimateUnlocked()
    {
        m_priceButton.SetActive(true);
        m_priceButtonDisabled.SetActive(true);
        m_animator.Play("Unlock");
    }

    protected override void Wake()
    {
        foreach (var button in GetAllInChildren<Button>(inactive: true))
            button.AddListener(() => OnButtonClicked(button.name));
    }

    protected override void Enable() => AnimatorEventDispatcher.OnEvent += OnAnimatorEvent;
    protected override void Disable() => AnimatorEventDispatcher.OnEvent -= OnAnimatorEvent;

    protected override void Update()
    {
        if (!m_chestToolTip.playing || !Input.IsPressed(Key.ESCAPE))
            return;
        Input.Consume(Key.ESCAPE);
        m_chestToolTip.Hide();
    }

    void InitProduct()
    {
        m_isIAP = ChainSaleManager.SALE_NUM_TO_ID.TryGetValue(m_saleNum, out var id);
        product = m_isIAP ? StoreManager.products?.WithID(id!) : null;
        allRewards = m_isIAP ? [.. product?.payouts?.Select(static payout => new Reward(payout)) ?? []] : ChainSaleManager.GetRewards(m_saleNum) ?? [];
        m_priceText.text = m_priceTextDisabled.text = m_isIAP ? StoreManager.GetFormattedPriceString(product) : StringManager.GetString("chainSalePopupElementFree") ?? "";
        m_discount = m_isIAP ? ChainSaleManager.GetDiscount(m_saleNum) : 0;
        m_discountText.text = StringManager.FormatString("chainSalePopupElementDiscount", m_discount) ?? "";
        UpdateItems();
    }

    void UpdateItems()
    {
        var coins = Array.Find(allRewards, static reward => reward.type == Reward.Type.COIN);
        m_coins.SetActive(coins != null);
        m_coinsAmountText.text = $"{coins?.amount ?? 0}";
        m_others = [.. allRewards.Where(static reward => reward.type != Reward.Type.COIN)];
        var isChest = m_others.Length > MAX_REWARDS_IN_PRIZE_CONTAINER;
        m_chestsContainer.SetActive(isChest);
        m_prizeContainer.sceneObject.SetActive(!isChest);
        foreach (var chest in m_chests)
            chest.SetActive(chest.name == CHESTS_TIER_BY_SALE_NUM[m_saleNum - 1]);
        RewardElement.Show(m_prizes, m_others, hideSymbols: true);
        m_prizeContainer.localScale = new(m_others.Length == MAX_REWARDS_IN_PRIZE_CONTAINER ? 1 : FEW_PRIZES_SCALE);
        m_prizeContainer.anchoredPosition = new(0, coins == null ? ONLY_PRIZES_HEIGHT : PRIZES_HEIGHT);
    }

    void OnButtonClicked(string name)
    {
        if (name == "ChestsContainer")
        {
            m_chestToolTip.Show(m_others);
            return;
        }
        m_chestToolTip.Hide();
        if (isNext)
            m_clickCallback(product, m_isIAP, m_saleNum);
    }

    void OnAnimatorEvent(Animator animator)
    {
        if (animator == m_animator)
            Events.Raise(OnCollecteAnimTriggered);
    }
}
