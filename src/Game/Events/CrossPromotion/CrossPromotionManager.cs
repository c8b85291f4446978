namespace Tumblebox;

/// <summary>Shows the maker's other games: beside the pause, and at home after a number of levels.</summary>
public sealed class CrossPromotionManager : ManagerBase
{
    /// <param name="id">For the reports.</param>
    public sealed record Entry(string id, string image, string url)
    {
        public Entry(JsonNode json) : this(json["id"].asString, json["image"].asString, json["url"].asString) { }
    }

    const string PATH = "JSON/CrossPromotion.json";

    static Entry[]? m_banners;
    static Entry[]? m_popups;

    /// <summary>Levels won since it last told of another one.</summary>
    static PerSession<int> m_victoryCount;

    public static CrossPromotionManager instance => Current<CrossPromotionManager>();

    public static IReadOnlyList<Entry> banners => m_banners ?? [];
    public static IReadOnlyList<Entry> popups => m_popups ?? [];

    /// <summary>What is shown; null when there is nothing.</summary>
    public static Entry? banner { get; private set; }
    public static Entry? popup { get; private set; }

    /// <summary>For testers: always this one.</summary>
    public static Entry? overrideBanner { get; set; }
    public static Entry? overridePopup { get; set; }

    public override void Init()
    {
        var lists = JSONUtils.LoadResource(PATH)["android"];
        m_banners = [.. lists["banners"].Select(static json => new Entry(json))];
        m_popups = [.. lists["popups"].Select(static json => new Entry(json))];
        (overrideBanner, overridePopup) = (null, null);
        m_initialized = true;
    }

    public static bool CanShowBanner() => banners.Count > 0 && Config.GetValue("crossPromotion.banners.enabled", false);

    public static void LoadRandomBanner() => banner = overrideBanner ?? Utils.GetRandomElement(banners);

    public static void LoadRandomPopup() => popup = overridePopup ?? Utils.GetRandomElement(popups);

    public static bool IsGoingToShowPopup()
    {
        var interval = Config.GetValue("crossPromotion.popups.victoryInterval", 0);
        return popups.Count > 0 && Config.GetValue("crossPromotion.popups.enabled", false)
            && Profile.progress.level >= Config.GetValue("crossPromotion.popups.minimumLevel", 0) - 1
            && m_victoryCount.value != 0 && interval != 0 && m_victoryCount.value % interval == 0;
    }

    public static bool HandlePopup()
    {
        if (!IsGoingToShowPopup())
            return false;
        LoadRandomPopup();
        m_victoryCount.value = 0;
        return true;
    }

    protected override void Enable() => Level.OnVictory += OnVictory;

    protected override void Disable() => Level.OnVictory -= OnVictory;

    void OnVictory(Level level) => m_victoryCount.value++;
}
