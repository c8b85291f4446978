using System.Globalization;
using System.Text.Json;

namespace Tumblebox;

/// <summary>Tells those who brought the player what became of them: how far they came, what they bought and which advertisements they saw.</summary>
public sealed partial class AppsFlyerEventReporter : Component
{
    const int LEVELS_PER_MILESTONE = 50;
    const int LAST_MILESTONE = 500;

    bool m_appleSearchAdsReported;

    /// <summary>From 1. While the winners are told, it is still the level that was won.</summary>
    static int level => Profile.progress.level + 1;

    static string friendlyId => Profile.server.friendlyId;

    protected override void Wake() => sceneObject.survivesScenes = true;

    protected override void Enable()
    {
        Level.OnStarted += OnLevelStarted;
        Level.OnVictory += OnLevelVictory;
        Level.OnDefeatTimeUp += OnLevelDefeat;
        Level.OnBoosterUsed += OnBoosterUsed;
        RatingManager.OnUserRated += OnUserRated;
        RatingManager.OnUserPostponed += OnUserPostponed;
        StoreManager.OnPurchaseComplete += OnPurchaseComplete;
        SegmentationManager.OnSkillSegmentChanged += OnSkillSegmentChanged;
        SplashScreen.OnLoadingEnded += OnLoadingEnded;
        AppsFlyerInitializer.OnCoversionDataReceived += OnConversionDataReceived;
        AppsFlyerInitializer.OnPurchaseValidationDataReceived += OnPurchaseValidationDataReceived;
        TryRegisterToAdvertising();
    }

    protected override void Disable()
    {
        Level.OnStarted -= OnLevelStarted;
        Level.OnVictory -= OnLevelVictory;
        Level.OnDefeatTimeUp -= OnLevelDefeat;
        Level.OnBoosterUsed -= OnBoosterUsed;
        RatingManager.OnUserRated -= OnUserRated;
        RatingManager.OnUserPostponed -= OnUserPostponed;
        StoreManager.OnPurchaseComplete -= OnPurchaseComplete;
        SegmentationManager.OnSkillSegmentChanged -= OnSkillSegmentChanged;
        SplashScreen.OnLoadingEnded -= OnLoadingEnded;
        AppsFlyerInitializer.OnCoversionDataReceived -= OnConversionDataReceived;
        AppsFlyerInitializer.OnPurchaseValidationDataReceived -= OnPurchaseValidationDataReceived;
        UnregisterFromAdvertising();
    }

    static void Send(string name, params ReadOnlySpan<(string key, string value)> values)
    {
        var texts = new Dictionary<string, string>();
        foreach (var (key, value) in values)
            texts[key] = value;
        Attribution.SendEvent(name, texts);
    }

    static void SendWithLevel(string name) => Send(name, ("i_max_level", $"{level}"), ("i_friendly_id", friendlyId));

    static void OnLevelStarted(Level _) => SendWithLevel("level_started");

    static void OnLevelVictory(Level _)
    {
        SendWithLevel("level_completed");
        if (level is 1 or 2 or 3 or 4 or 5 or 10 or 15 or 20 or 25 or 30 || level % LEVELS_PER_MILESTONE == 0 && level <= LAST_MILESTONE)
            Send($"level_completed_{level}");
    }

    static void OnLevelDefeat(Level _) => SendWithLevel("level_failed");

    static void OnBoosterUsed(Level _)
    {
        if ((Clock.utcNow.Date - Profile.meta.createdTimestamp.Date).TotalDays < 1 && Profile.progress.boostersUsed is (1 or 8))
            Send($"af_booster_used_{Profile.progress.boostersUsed}_d1");
    }

    static void OnUserRated(int stars) => Send("Rate_us", ("i_action", "rate"), ("stars", $"{stars}"));
    static void OnUserPostponed() => Send("Rate_us", ("i_action", "later"), ("stars", "0"));

    static void OnPurchaseComplete(bool success, Product? product, Dictionary<string, object?>? context)
    {
        if (!success || product == null || product.isoCurrencyCode.Length == 0)
            return;
        // It is in the history already.
        var name = Profile.previousPurchases.purchases.Count switch { < 2 => "i_frst_prchsed", 2 => "i_secnd_prchsed", _ => null };
        if (name != null)
        {
            var dollars = (float)CurrencyConverter.Convert(product.localizedPrice, product.isoCurrencyCode);
            Send(name, ("product_id", product.id), ("usd_cost", dollars.ToString(CultureInfo.InvariantCulture)), ("user_level", $"{level}"), ("i_friendly_id", friendlyId));
        }
        if (product.type == ProductType.SUBSCRIPTION)
            Send("i_subscribe", ("type", product.id));
    }

    static void OnPurchaseValidationDataReceived(string data)
    {
        if (Read(data) is not { count: > 0 } report)
            return;
        var values = new Dictionary<string, string>
        {
            ["i_max_level"] = $"{level}",
            ["habit_seg"] = $"{(int)Profile.segmentation.habitSegment}",
            ["i_friendly_id"] = friendlyId,
        };
        if (!report["success"].isAbsent)
            values["validated"] = report["success"].asString;
        if (report["productPurchase"]["orderId"] is { isAbsent: false } order)
        {
            values["order_id"] = order.asString;
            if (StoreManager.GetPurchaseDetailsByOrderId(order.asString) is { } details)
            {
                values["product_id"] = $"{details["productId"]}";
                values["price"] = $"{details["localizedPrice"]}";
                values["currency"] = $"{details["isoCurrencyCode"]}";
            }
        }
        Attribution.SendEvent("i_payer_stats", values);
    }

    static void OnSkillSegmentChanged(SegmentationManager.SkillSegment segment)
    {
        var number = (int)segment;
        if (number == 0)
            return;
        Send($"skill{number}");
        if (number >= 3)
            Send("skill_top345");
        if (number is 3 or 4)
            Send("skill_top34");
    }

    void OnLoadingEnded()
    {
        Send("update_friendly_id", ("i_friendly_id", friendlyId));
        TryRegisterToAdvertising();
    }

    void OnConversionDataReceived(string data)
    {
        if (m_appleSearchAdsReported || Profile.meta.sessions > 1
            || !string.Equals(Read(data)?["media_source"].asString.Trim(), "apple search ads", StringComparison.OrdinalIgnoreCase))
        {
            return;
        }
        m_appleSearchAdsReported = true;
        Send("flagis");
    }

    /// <summary>Null for what is no JSON object.</summary>
    static JsonNode? Read(string data)
    {
        try
        {
            return JsonNode.Parse(data) is { isObject: true } json ? json : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
