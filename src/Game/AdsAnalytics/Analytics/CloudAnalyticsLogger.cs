namespace Tumblebox;

/// <summary>Sends the reports to the makers' cloud, each with how the player stands at that moment.</summary>
public sealed partial class CloudAnalyticsLogger : AnalyticsLoggerBase
{
    public override void Init(string userID, string sessionID)
    {
        if (AppsFlyerInitializer.conversionData.Length > 0)
            ReportAttribution(AppsFlyerInitializer.conversionData);
        else
            AppsFlyerInitializer.OnCoversionDataReceived += ReportAttribution;
    }

    public override void ReportEvent(string userID, string sessionID, DateTime timestamp, string eventID, Dictionary<string, object?>? parameters)
    {
        if (!CloudAnalytics.IsInitialized)
            return;
        parameters ??= [];
        AddCommonParams(parameters);
        CloudSuite.RecordEvent(eventID, parameters);
    }

    public override void ReportTransaction(string userID, string sessionID, DateTime timestamp, string eventID, string spentType, string spentName,
        int spentAmount, string receivedType, string receivedName, int receivedAmount, Dictionary<string, object?>? parameters)
    {
        if (!CloudAnalytics.IsInitialized)
            return;
        parameters ??= [];
        AddCommonParams(parameters);
        parameters["productsReceived"] = DescribeProducts(receivedType, receivedName, receivedAmount);
        parameters["productsSpent"] = DescribeProducts(spentType, spentName, spentAmount);
        CloudSuite.RecordEvent(eventID, parameters);
    }

    /// <summary>What the caller has said itself stays.</summary>
    public static void AddCommonParams(Dictionary<string, object?>? parameters)
    {
        if (parameters == null)
            return;
        var (player, progress, segmentation) = (Profile.player, Profile.progress, Profile.segmentation);
        var level = Scene.Find<Level>();
        parameters.TryAdd("clientVersion", App.version);
        parameters.TryAdd("userLevel", progress.level + 1);
        parameters.TryAdd("userCoinBalance", player.coins);
        parameters.TryAdd("userHintBalance", player.hints);
        parameters.TryAdd("userSuperHintBalance", player.superHints);
        parameters.TryAdd("userMagnetBalance", player.magnets);
        parameters.TryAdd("userFreezeTimeBalance", player.freezeTime);
        parameters.TryAdd("userChargedFanBalance", player.chargedFan.count);
        parameters.TryAdd("userExtraTimeBalance", player.extraTime.count);
        parameters.TryAdd("userSuperLightningBalance", player.superLightning.count);
        parameters.TryAdd("userLifeBalance", LivesManager.areUnlimited ? -1 : Profile.lives.count);
        parameters.TryAdd("userCrownCount", CrownRushManager.instance != null && CrownRushManager.instance.initialized ? CrownRushManager.currentLevel : progress.crownRushLevel);
        parameters.TryAdd("userSegment", segmentation.sourceSegment.ToString().ToLowerInvariant());
        parameters.TryAdd("userSkillSegment", WithoutLines(segmentation.skillSegment));
        if (segmentation.habitSegment != SegmentationManager.HabitSegment.UNKNOWN)
            parameters.TryAdd("userLocalHabitSegment", Utils.ToTitleCase(WithoutLines(segmentation.habitSegment)).Replace(" ", ""));
        parameters.TryAdd("userLivesBankBalance", LivesManager.livesBankBalance);
        parameters.TryAdd("levelAttempts", progress.attempts);
        if (level != null)
            parameters.TryAdd("levelDifficulty", level.superEaseFactor < 1 ? "superEasy" : progress.difficulty.ToString().ToLowerInvariant());
        parameters.TryAdd("teamID", $"{TeamsManager.teamId}");
        parameters.TryAdd("levelIndex", level != null ? level.originalIndex + 1 : LevelManager.instance == null ? -1 : LevelManager.NormalizeLevelIndex(progress.level) + 1);
        parameters.TryAdd("isVIP", VIPManager.isVIP);
    }

    /// <summary>GROUP_3 becomes group3.</summary>
    static string WithoutLines<T>(T segment) where T : struct, Enum => segment.ToString().Replace("_", "").ToLowerInvariant();

    static Dictionary<string, object?> DescribeProducts(string type, string name, int amount)
    {
        if (string.IsNullOrEmpty(type))
            return [];
        if (!type.Contains("currency", StringComparison.OrdinalIgnoreCase))
            return Wrap("items", "item", new() { ["itemType"] = type, ["itemName"] = name, ["itemAmount"] = amount });
        return Wrap("virtualCurrencies", "virtualCurrency",
            new() { ["virtualCurrencyType"] = "PREMIUM_GRIND", ["virtualCurrencyName"] = name, ["virtualCurrencyAmount"] = amount });

        static Dictionary<string, object?> Wrap(string list, string member, Dictionary<string, object?> product) =>
            new() { [list] = new[] { new Dictionary<string, object?> { [member] = product } } };
    }
}
