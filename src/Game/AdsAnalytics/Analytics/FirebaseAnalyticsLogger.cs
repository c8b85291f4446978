namespace Tumblebox;

/// <summary>Counts a few milestones of new players, and what advertisements earn. Ordinary reports are not for it.</summary>
public sealed class FirebaseAnalyticsLogger : AnalyticsLoggerBase
{
    const int LEVEL_25 = 24;
    const int LEVEL_120 = 119;

    /// <summary>Set on another thread, when all that the service needs is on the device.</summary>
    volatile bool m_firebaseInstance;

    /// <summary>Not a day old, as the calendar in Greenwich sees it.</summary>
    static bool isFirstDay => (Clock.utcNow.Date - Profile.meta.createdTimestamp.Date).TotalDays < 1;

    public override void Init(string userID, string sessionID)
    {
        MobileAnalytics.CheckDependencies(areAvailable =>
        {
            if (!areAvailable)
            {
                Log.Error("Could not resolve all Firebase dependencies: UnavailableOther");
                return;
            }
            MobileAnalytics.userID = userID;
            m_firebaseInstance = true;
        });
        AdvertisingManager.OnImpressionDataReadyEvent += OnImpression;
        Level.OnVictory += OnVictory;
        Level.OnBoosterUsed += OnBoosterUsed;
        SplashScreen.OnLoadingEnded += OnLoadingEnded;
    }

    public override void Terminate()
    {
        AdvertisingManager.OnImpressionDataReadyEvent -= OnImpression;
        Level.OnVictory -= OnVictory;
        Level.OnBoosterUsed -= OnBoosterUsed;
        SplashScreen.OnLoadingEnded -= OnLoadingEnded;
    }

    public override void ReportEvent(string userID, string sessionID, DateTime timestamp, string eventID, Dictionary<string, object?>? parameters) { }

    void OnImpression(TAdsAdInfo adInfo, ImpressionData impressionData)
    {
        if (!m_firebaseInstance)
            return;
        MobileAnalytics.LogEvent("custom_ad_impression", new("ad_platform", adInfo.NetworkName), new("ad_source", impressionData.MediationName),
            new("ad_unit_name", AdvertisingManager.ConvertAdUnitId(impressionData.AdUnit)), new("ad_format", adInfo.EntryPointId), new("currency", "USD"),
            new("value", impressionData.RevenueAmount ?? 0));
    }

    static void OnVictory(Level level)
    {
        if (Profile.progress.level == LEVEL_25)
            MobileAnalytics.LogEvent("level_completed_25");
        else if (Profile.progress.level == LEVEL_120 && isFirstDay)
            MobileAnalytics.LogEvent("level_completed_120_d1");
    }

    static void OnBoosterUsed(Level level)
    {
        if (isFirstDay && Profile.progress.boostersUsed is (1 or 8))
            MobileAnalytics.LogEvent($"booster_used_{Profile.progress.boostersUsed}_d1");
    }

    static void OnLoadingEnded()
    {
        if (Profile.segmentation.habitSegment != SegmentationManager.HabitSegment.UNKNOWN)
            MobileAnalytics.LogEvent($"ce_habit_{(int)Profile.segmentation.habitSegment}");
    }
}
