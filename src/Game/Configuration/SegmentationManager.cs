using System.Collections.Frozen;
using System.Collections.Immutable;
using System.Text.Json;

namespace Tumblebox;

/// <summary>
/// Sorts players by how they came, how well they play and what their habits are. Each kind has a layer of the
/// configuration of its own, so features need not ask for it.
/// </summary>
public sealed partial class SegmentationManager : ManagerBase
{
    /// <summary>How much the player has spent. Found in the configuration under "segmentation.playerCategory".</summary>
    public enum PlayerCategory { NON_PAYER, MINNOW, DOLPHIN, WHALE }

    public static readonly FrozenDictionary<PlayerCategory, string> PLAYER_CATEGORIES = new Dictionary<PlayerCategory, string>
    {
        [PlayerCategory.NON_PAYER] = "non-payer",
        [PlayerCategory.MINNOW] = "minnow",
        [PlayerCategory.DOLPHIN] = "dolphin",
        [PlayerCategory.WHALE] = "whale",
    }.ToFrozenDictionary();

    const string SOURCE_CONFIG_PATHS = "JSON/Config/Android/Segments/Source/{0}.json";
    const string SKILL_CONFIG_PATHS = "JSON/Config/Android/Segments/Skill/Group{0}.json";

    static readonly FrozenDictionary<string, SourceSegment> CROSS_PROMO_SEGMENTS = new Dictionary<string, SourceSegment>
    {
        ["pay"] = SourceSegment.ROI,
        ["roi"] = SourceSegment.ROI,
        ["net"] = SourceSegment.NET,
        ["cpi"] = SourceSegment.CPI,
        ["vid"] = SourceSegment.ROI,
        ["org"] = SourceSegment.ORG,
        ["hyb"] = SourceSegment.ROI,
        ["tor"] = SourceSegment.TOR,
        ["cpb"] = SourceSegment.ROI,
    }.ToFrozenDictionary();

    /// <summary>Looked for in campaigns' names, in this order.</summary>
    static readonly ImmutableArray<(string mark, SourceSegment segment)> CAMPAIGN_MARKS =
    [
        ("_cpi_", SourceSegment.CPI), ("_cpe_", SourceSegment.CPE), ("_cpb_", SourceSegment.CPB), ("_net_", SourceSegment.NET), ("_roi_", SourceSegment.ROI),
    ];

    static readonly FrozenSet<string> TIERED_ORGANIC_COUNTRIES = (
        "AF AI AM AO AR AS AW AZ BB BD BF BH BI BJ BM BN BO BR BT BW BZ CF CG CK CM CN CO CR CU CV CY DJ DM DO DZ EC EH ER ET FJ FM GA GD GE GF "
        + "GH GL GM GN GP GQ GT GU GW GY HN HT IN IR JM JO KG KH KI KM KY KZ LA LB LK LR LS LY MA MF MG ML MM MN MO MP MQ MR MS MU MW MZ NA NC NE "
        + "NG NI NP OM PE PF PG PK PS RW SB SC SD SL SN SO SR SS SV SY SZ TD TG TJ TL TM TN TO TZ UG UY UZ VE VG VI VN VU WS YE YT ZM ZW").Split(' ').ToFrozenSet();

    public static event Action<SourceSegment>? OnSourceSegmentChanged;
    public static event Action<SkillSegment>? OnSkillSegmentChanged;

    /// <summary>Whose layers the configuration has.</summary>
    static (SourceSegment, SkillSegment) m_layers;

    public static SegmentationManager instance => Current<SegmentationManager>();

    static ProfileSegmentation profile => Profile.segmentation;

    public override void Init()
    {
        if (profile.countryCode.Length == 0)
            sceneObject.Add<UserCountryFinder>().GetCountry(OnCountryFound);
        if (profile.originChannel.Length == 0)
        {
            if (AppsFlyerInitializer.conversionData.Length > 0)
                HandleAttribution(AppsFlyerInitializer.conversionData);
            else
                AppsFlyerInitializer.OnCoversionDataReceived += HandleAttribution;
        }
        if (profile.sourceSegment == SourceSegment.UNKNOWN)
            DetermineSourceSegment();
        else
            LoadOverlays();
        DetermineHabitSegment();
        AdvertisingManager.OnRewardedVideoShown += OnRewardedVideoShown;
        StoreManager.OnPurchaseComplete += OnPurchaseComplete;
        Config.OnEntryChanged += OnConfigEntryChanged;
        Level.OnVictory += OnLevelVictory;
        m_initialized = true;
    }

    /// <summary>The profile can become another one: a copy from the cloud, or the player's own after somebody has tried things out.</summary>
    protected override void Follow()
    {
        if (m_layers != (profile.sourceSegment, profile.skillSegment))
            RebuildConfig();
    }

    public static void SetSourceSegment(SourceSegment segment)
    {
        var before = profile.sourceSegment;
        profile.sourceSegment = segment;
        RebuildConfig();
        if (segment != before)
            Events.Raise(OnSourceSegmentChanged, segment);
    }

    /// <param name="overrideMetrics">Also pretend that the player's first levels led to this group.</param>
    public static void SetSkillSegment(SkillSegment segment, bool overrideMetrics)
    {
        var before = profile.skillSegment;
        profile.skillSegment = segment;
        if (overrideMetrics && GetDurationOf(segment) is { } duration)
            profile.initialLevelsDuration = duration;
        RebuildConfig();
        if (segment != before)
            Events.Raise(OnSkillSegmentChanged, segment);
    }

    /// <summary>For testers: decides source and habit anew.</summary>
    public static void Reset()
    {
        profile.sourceSegment = SourceSegment.UNKNOWN;
        DetermineSourceSegment();
        DetermineHabitSegment();
    }

    public static void DetermineSourceSegment() => SetSourceSegment(FindSourceSegment());

    public static void DetermineHabitSegment()
    {
        var text = Config.GetValue("segmentation.playerHabit", "");
        if (text.Length == 0)
            return;
        var habit = Utils.NormalizedString(text) switch
        {
            "habit1" => HabitSegment.HABIT_1,
            "habit2" => HabitSegment.HABIT_2,
            "habit3" => HabitSegment.HABIT_3,
            "habit4" => HabitSegment.HABIT_4,
            "habit5" => HabitSegment.HABIT_5,
            _ => HabitSegment.UNKNOWN,
        };
        if (habit == profile.habitSegment)
            return;
        profile.habitSegment = habit;
        Profile.Save();
    }

    /// <summary>Takes what is known about the player's origin, as JSON.</summary>
    internal static void HandleAttribution(string data)
    {
        JsonNode json;
        try
        {
            json = data.Length == 0 ? JsonNode.absent : JsonNode.Parse(data);
        }
        catch (JsonException)
        {
            return;
        }
        if (json.isAbsent)
            return;
        profile.originChannel = Says("is_fb", "true") ? "facebook"
            : !json["media_source"].isAbsent ? json["media_source"].asString
            : Says("af_status", "organic") ? "organic"
            : "unknown";
        profile.originCampaign = json["campaign"].asString;
        DetermineSourceSegment();

        bool Says(string member, string text) => json[member].asString.Equals(text, StringComparison.OrdinalIgnoreCase);
    }

    internal static void OnCountryFound(string countryCode)
    {
        profile.countryCode = countryCode.ToLowerInvariant();
        DetermineSourceSegment();
    }

    internal static void OnPurchaseComplete(bool success, Product? product, Dictionary<string, object?>? context)
    {
        if (!success || product?.payouts == null || product.payouts.Any(p => p is { type: Payout.Kind.ITEM, subtype: "vip" }))
            return;
        profile.totalPurchaseCount++;
        profile.lastPurchaseDate = Clock.utcNow;
        SetSourceSegment(SourceSegment.PAY);
    }

    static void OnRewardedVideoShown(bool completed)
    {
        if (!completed)
            return;
        profile.rewardedVideosWatched++;
        Profile.Save();
    }

    static void OnConfigEntryChanged(string key)
    {
        if (key.Contains("habit", StringComparison.OrdinalIgnoreCase))
            DetermineHabitSegment();
    }

    static SourceSegment FindSourceSegment()
    {
        var campaign = profile.originCampaign.ToLowerInvariant().Trim();
        if (profile.totalPurchaseCount > 0)
            return SourceSegment.PAY;
        if (campaign.Length == 0 && profile.countryCode.Length == 0)
            return SourceSegment.UNKNOWN;
        if (CROSS_PROMO_SEGMENTS.TryGetValue(campaign, out var known))
            return known;
        foreach (var (mark, segment) in CAMPAIGN_MARKS)
        {
            if (campaign.Contains(mark))
                return segment;
        }
        return TIERED_ORGANIC_COUNTRIES.Contains(profile.countryCode.ToUpperInvariant()) ? SourceSegment.TOR : SourceSegment.ORG;
    }

    static void RebuildConfig()
    {
        Profile.Save();
        Config.Load(Config.DEFAULT_PATH, false);
        LoadOverlays();
    }

    static void LoadOverlays()
    {
        m_layers = (profile.sourceSegment, profile.skillSegment);
        if (profile.sourceSegment != SourceSegment.UNKNOWN)
            Config.Load(string.Format(SOURCE_CONFIG_PATHS, profile.sourceSegment), true);
        if (profile.skillSegment != SkillSegment.UNKNOWN)
            Config.Load(string.Format(SKILL_CONFIG_PATHS, (int)profile.skillSegment), true);
    }
}
