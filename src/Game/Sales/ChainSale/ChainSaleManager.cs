namespace Tumblebox;

/// <summary>
/// Steps that open each other: the first is a gift, three are sold, and the last is a chest that opens by itself. The calendar says when one runs,
/// in UTC; a template says what is in it, and is chosen for each player.
/// </summary>
public sealed class ChainSaleManager : ManagerBase
{
    public enum Status { LOCKED, ACTIVE, NON_ACTIVE, OFFLINE }

    /// <param name="iapIDs">The products of the steps from the second on.</param>
    /// <param name="firstRewardID">The gift's table of rewards.</param>
    /// <param name="finalRewardID">The chest's.</param>
    public sealed record TemplateProperties(string id, string[] iapIDs, string firstRewardID, string finalRewardID);

    public const int MAX_ITEMS_INCLUDING_FINAL = 5;

    /// <summary>Steps that are seen as such; the chest stands above them.</summary>
    public const int MAX_UI_SLOTS = 4;

    /// <summary>By what name its rewards are reported.</summary>
    public const string REWARD_PREFIX = "chainSale";

    const string PATH = "JSON/ChainSaleDetails.json";

    static readonly TimeSpan UPDATE_CALCULATE_INTERVAL = TimeSpan.FromSeconds(60);

    static OrderedDictionary<string, ChainSaleProperties>? m_sales;
    static Dictionary<string, TemplateProperties>? m_templates;
    static Dictionary<int, string>? m_saleNumToID;

    /// <summary>By the device's clock: when the calendar was last looked through.</summary>
    static DateTime m_lastCalculate;
    static Status m_status;

    /// <summary>The player has just reached its level.</summary>
    public static event Action? OnUnlocked;

    public static ChainSaleManager instance => Current<ChainSaleManager>();

    public static Status status => m_status;

    /// <summary>Null while none runs.</summary>
    public static ChainSaleProperties? currentSale { get; private set; }
    public static TemplateProperties? currentTemplate { get; private set; }
    public static string currentTemplateID => currentTemplate?.id ?? ProfileCalendarSale.DEFAULT_TEMPLATE;

    /// <summary>The products of the steps that are sold, as the current template has them.</summary>
    public static IReadOnlyDictionary<int, string> SALE_NUM_TO_ID => products;

    /// <summary>In the calendar's order: of two that overlap the first one counts.</summary>
    public static IReadOnlyDictionary<string, ChainSaleProperties> sales => m_sales ?? [];
    public static IReadOnlyDictionary<string, TemplateProperties> templates => m_templates ?? [];

    /// <summary>From 0 on, like the player's own.</summary>
    public static int minimumLevel => Config.GetValue("chainSale.minimumLevel", 0) - 1;
    public static bool isUnlocked => Config.GetValue("chainSale.enabled", false) && Profile.progress.level >= minimumLevel;
    public static TimeSpan timeRemaining => status == Status.ACTIVE ? TimeUtils.ClampTimeSpan(currentSale!.endTime - OnlineTimeManager.utcNow) : default;
    public static string LinkToShare => Config.GetValue("chainSale.shareLink", "");

    static ProfileChainSale profile => Profile.chainSale;
    static Dictionary<int, string> products => m_saleNumToID ??= new() { [2] = "chainSale1", [3] = "chainSale2", [4] = "chainSale3" };

    public override void Init()
    {
        m_status = isUnlocked ? Status.OFFLINE : Status.LOCKED;
        CalculateCurrentSale();
        RefreshTemplate(false);
        SessionManager.OnBegun += TryToUnlock;
        CloudSaveManager.OnDataRestored += TryToUnlock;
        m_initialized = true;
    }

    /// <summary>How many percent less it costs than in the store; 0 for none.</summary>
    public static int GetDiscount(int saleNum) => Config.GetArray<int>("chainSale.discountValues")?.ElementAtOrDefault(saleNum - 1) ?? 0;

    /// <param name="id">The chest's step, or any other for the gift.</param>
    public static Reward[]? GetRewards(int id) =>
        RewardManager.GetRewards(id == MAX_ITEMS_INCLUDING_FINAL ? currentTemplate?.finalRewardID : currentTemplate?.firstRewardID);

    /// <summary>What reports say about a step.</summary>
    public static Dictionary<string, object?> DescribeStep(int saleNum) => new()
    {
        ["transactionSlot"] = saleNum,
        ["saleId"] = currentSale?.reportID,
        ["saleName"] = $"chainSaleTemplate{currentTemplateID}",
        ["saleSeasonalName"] = currentSale?.id,
    };

    /// <summary>Gives what a step holds that isn't sold.</summary>
    /// <param name="rewards">What the player saw in it: tables can leave that to chance.</param>
    /// <param name="isSeen">The player looks on. Otherwise it flies into home's counters.</param>
    public static void Claim(Reward[]? rewards, string transactionName, Dictionary<string, object?>? addedParameters, bool isSeen = true) =>
        profile.Claim(rewards, transactionName, addedParameters, isSeen);

    /// <summary>The next step is taken.</summary>
    public static void MarkClaimed() => profile.TakeNext();

    public static void TryToUnlock() => RefreshStatus(false);

    /// <param name="force">Looks through the calendar, however short ago that was done.</param>
    public static void RefreshStatus(bool force)
    {
        SetStatus(ref m_status, FindStatus(force), OnUnlocked);
        // Whoever has just finished one, or outlived it, may find the next one.
        if (status == Status.NON_ACTIVE && currentSale != null && (force || OnlineTimeManager.utcNow >= currentSale.endTime))
            CalculateCurrentSale();
    }

    /// <param name="saveTemplateForSale">The player is being shown it: it stays until the sale ends.</param>
    public static void RefreshTemplate(bool saveTemplateForSale) =>
        SetCurrentTemplate(profile.ChooseTemplate(templates.ContainsKey, (int)Profile.segmentation.habitSegment, saveTemplateForSale));

    /// <summary>Changes nothing for one that nobody knows.</summary>
    public static void SetCurrentTemplate(string templateID)
    {
        if (!templates.TryGetValue(templateID, out var template))
            return;
        currentTemplate = template;
        for (var i = 0; i < template.iapIDs.Length; i++)
            products[i + 2] = template.iapIDs[i];
    }

    protected override void Wake()
    {
        Load();
        // Before the store opens: it begins with what was paid for when the game was last left.
        StoreManager.OnPurchaseComplete += OnPurchaseComplete;
    }

    /// <summary>Whoever has just reached its level isn't sold anything yet: it comes with the next visit.</summary>
    protected override void Follow()
    {
        if (status != Status.LOCKED)
            RefreshStatus(false);
    }

    /// <summary>What can't be read ends the calendar; what stands before it counts.</summary>
    static void Load()
    {
        (m_sales, m_templates) = ([], []);
        try
        {
            var details = JSONUtils.LoadResource(PATH);
            foreach (var entry in details["sales"])
                m_sales.Add(entry["id"].asString, new(entry));
            foreach (var (id, entry) in details["templates"].members)
                m_templates.Add(id, new(id, CalendarSaleProperties.ReadSteps(entry["iaps"]), entry["firstReward"].asString, entry["finalReward"].asString));
        }
        catch (Exception error)
        {
            Log.Error($"[ChainSaleManager] {PATH}: {error.Message}");
        }
    }

    static Status FindStatus(bool force)
    {
        if (!isUnlocked)
            return Status.LOCKED;
        if (!OnlineTimeManager.isReachable || StoreManager.products == null)
            return Status.OFFLINE;
        if (currentSale == null && ProfileStepSale.canBegin && (force || TimeUtils.HasPassed(UPDATE_CALCULATE_INTERVAL, m_lastCalculate)))
        {
            m_lastCalculate = Clock.utcNow;
            CalculateCurrentSale();
        }
        var now = OnlineTimeManager.utcNow;
        return currentSale != null && profile.itemsCollected < MAX_ITEMS_INCLUDING_FINAL && currentSale.startTime <= now && now <= currentSale.endTime
            ? Status.ACTIVE : Status.NON_ACTIVE;
    }

    static void CalculateCurrentSale()
    {
        if (!isUnlocked || !ProfileStepSale.canBegin)
            return;
        var now = OnlineTimeManager.utcNow;
        currentSale ??= sales.GetValueOrDefault(profile.currentSaleID);
        if (currentSale != null && currentSale.IsRunningAt(now))
            return;
        if (currentSale != null)
            OpenForgottenChest();
        currentSale = sales.Values.FirstOrDefault(sale => sale.IsRunningAt(now));
        if (currentSale != null)
            profile.Enter(currentSale.id);
    }

    /// <summary>Whoever bought the last step and was gone before the chest opened gets what is in it all the same.</summary>
    static void OpenForgottenChest()
    {
        if (profile.itemsCollected != MAX_UI_SLOTS)
            return;
        RefreshTemplate(false);
        Claim(GetRewards(MAX_ITEMS_INCLUDING_FINAL), REWARD_PREFIX, DescribeStep(MAX_ITEMS_INCLUDING_FINAL), isSeen: false);
    }

    static void OnPurchaseComplete(bool success, Product? product, Dictionary<string, object?>? context)
    {
        RefreshTemplate(false);
        profile.TakeBought(success, product, products);
    }
}
