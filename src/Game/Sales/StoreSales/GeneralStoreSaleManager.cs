namespace Tumblebox;

/// <summary>
/// More coins for the same price, everywhere in the store. The calendar has a sale for everybody now and then; the configuration can run one of its own,
/// which gives way to it.
/// </summary>
public sealed class GeneralStoreSaleManager : ManagerBase
{
    public enum Status { ACTIVE, OVER, OFFLINE }

    /// <summary>Both ends belong to it; they are in UTC.</summary>
    public sealed record GeneralStoreSalePreDefinedEntry(string id, DateTime startTime, DateTime endTime);

    const string JSON_PATH = "JSON/GeneralStoreSaleDetails.json";
    const int DEBUG_PERCENT = 35;
    const int DEBUG_DAYS = 7;

    static List<GeneralStoreSalePreDefinedEntry>? m_preDefinedEvents;
    static Status? m_status;
    static bool m_isDebugSale;
    static bool m_isEnabled;
    static int m_percentMoreCoinsBeforeCalc;
    static int m_timeLimitBeforeCalc;
    static DateTime m_endTimeBeforeCalc;

    // What the calendar said last, and for how long that holds.
    static GeneralStoreSalePreDefinedEntry? m_current;
    static DateTime m_knownFrom;
    static DateTime m_knownUntil;

    public static event Action? OnStatusChanged;

    public static GeneralStoreSaleManager instance => Current<GeneralStoreSaleManager>();

    public static Status status
    {
        get => m_status ?? Status.OFFLINE;
        private set
        {
            if (value == status)
                return;
            m_status = value;
            Events.Raise(OnStatusChanged);
        }
    }

    /// <summary>Of the calendar's sale also when it is over, until the configuration is read again.</summary>
    public static string saleID { get => field ?? ""; private set; }
    public static int percentMoreCoins { get; private set; }
    public static double totalMultiplyOfCoins => StoreSale.GetFactor(percentMoreCoins);

    /// <summary>In UTC; the minimum date until it is known.</summary>
    public static DateTime endTime { get; private set; }
    public static TimeSpan timeRemaining => status == Status.ACTIVE ? TimeUtils.ClampTimeSpan(endTime - OnlineTimeManager.utcNow) : TimeSpan.Zero;

    /// <summary>Of several that run at once the first counts.</summary>
    public static IReadOnlyList<GeneralStoreSalePreDefinedEntry> preDefinedEvents => m_preDefinedEvents ??= [];

    static ProfileGeneralStoreSale profile => Profile.generalStoreSale;

    public override void Init()
    {
        CloudRemoteConfig.OnGameParametersReceived += static _ => RefreshValues();
        Config.OnLoaded += RefreshValues;
        InitPreDefinedEvents();
        RefreshValues();
        m_initialized = true;
    }

    /// <summary>Whether there is a sale or not.</summary>
    public static int GetCalculatedCoinsAmount(double coins) => StoreSale.AddPercent(coins, percentMoreCoins);

    public static void RefreshStatus()
    {
        if (instance == null || !instance.initialized || !OnlineTimeManager.isReachable || StoreManager.products == null)
        {
            status = Status.OFFLINE;
            return;
        }
        if (!CheckPreDefinedEvents() && m_isEnabled && endTime == default)
            TryCalculateEndTime();
        // Some players may be left out: they get no more than usual.
        status = m_isEnabled && percentMoreCoins > 0 && endTime != default && OnlineTimeManager.utcNow <= endTime ? Status.ACTIVE : Status.OVER;
    }

    /// <summary>For testers. The calendar's own sale stays as it is.</summary>
    public static void ForceActiveStoreSale()
    {
        if (CheckPreDefinedEvents())
            return;
        (m_isDebugSale, m_isEnabled) = (true, true);
        (m_percentMoreCoinsBeforeCalc, m_timeLimitBeforeCalc, m_endTimeBeforeCalc) = (DEBUG_PERCENT, 0, OnlineTimeManager.utcNow.AddDays(DEBUG_DAYS));
        TryCalculateEndTime();
    }

    public static void ForceDisableStoreSale() => m_isDebugSale = m_isEnabled = false;

    protected override void Update() => RefreshStatus();

    static void InitPreDefinedEvents() => m_preDefinedEvents = [.. from entry in JSONUtils.LoadResource(JSON_PATH)["preDefinedEventsTime"]
                                                                  select new GeneralStoreSalePreDefinedEntry(entry["saleID"].asString, JSONUtils.DecodeDate(entry["startTime"]), JSONUtils.DecodeDate(entry["endTime"]))];

    /// <summary>A sale that has begun keeps its end and its percentage.</summary>
    static void RefreshValues()
    {
        if (m_isDebugSale)
            return;
        saleID = Config.GetValue("generalStoreSale.saleID", "");
        m_isEnabled = Config.GetValue("generalStoreSale.enabled", false);
        m_percentMoreCoinsBeforeCalc = Config.GetValue("generalStoreSale.percentMoreCoins", 0);
        m_endTimeBeforeCalc = JSONUtils.DecodeDate(Config.GetValue("generalStoreSale.endTime", ""));
        m_timeLimitBeforeCalc = Config.GetValue("generalStoreSale.timeLimit", 0);
    }

    /// <summary>Whether the calendar has a sale now; if so, it is the one that runs.</summary>
    static bool CheckPreDefinedEvents()
    {
        if (!OnlineTimeManager.isReachable)
            return false;
        var now = OnlineTimeManager.utcNow;
        if (now < m_knownFrom || now >= m_knownUntil)
            Search(now);
        if (m_current == null)
            return false;
        (saleID, m_isEnabled, percentMoreCoins, endTime) = (m_current.id, true, GetPercentMoreCoinsIncludeHabitsCalc(), m_current.endTime);
        return true;
    }

    /// <summary>The answer holds until the next sale begins or ends, so that nobody reads the calendar in every frame.</summary>
    static void Search(DateTime now)
    {
        // The server's clock goes back for testers alone. The sale that they leave behind would go on until its end.
        if (OnlineTimeManager.ready && now < m_knownFrom)
        {
            endTime = default;
            RefreshValues();
        }
        (m_current, m_knownFrom, m_knownUntil) = (null, now, DateTime.MaxValue);
        foreach (var sale in preDefinedEvents)
        {
            if (sale.startTime <= now && now <= sale.endTime)
                m_current ??= sale;
            Consider(sale.startTime);
            Consider(sale.endTime.AddTicks(1));
        }

        void Consider(DateTime change)
        {
            if (change > now && change < m_knownUntil)
                m_knownUntil = change;
        }
    }

    static int GetPercentMoreCoinsIncludeHabitsCalc() => Config.GetValue(Profile.segmentation.habitSegment switch
    {
        SegmentationManager.HabitSegment.HABIT_1 => "generalStoreSale.percentMoreCoinsHabit1",
        SegmentationManager.HabitSegment.HABIT_2 => "generalStoreSale.percentMoreCoinsHabit2",
        SegmentationManager.HabitSegment.HABIT_3 => "generalStoreSale.percentMoreCoinsHabit3",
        SegmentationManager.HabitSegment.HABIT_4 => "generalStoreSale.percentMoreCoinsHabit4",
        SegmentationManager.HabitSegment.HABIT_5 => "generalStoreSale.percentMoreCoinsHabit5",
        _ => "generalStoreSale.percentMoreCoinsDefaultHabit",
    }, 0);

    static void TryCalculateEndTime()
    {
        percentMoreCoins = m_percentMoreCoinsBeforeCalc;
        if (profile.salesData.Find(static entry => entry.id == saleID) is { } known)
        {
            endTime = known.timeLimitEnd;
        }
        else if (m_timeLimitBeforeCalc < 1)
        {
            endTime = m_endTimeBeforeCalc;
        }
        else if (OnlineTimeManager.ready && m_isEnabled)
        {
            endTime = OnlineTimeManager.utcNow.AddMinutes(m_timeLimitBeforeCalc);
            profile.AddCountdown(saleID, endTime);
            Profile.Save();
        }
        else
        {
            endTime = default;
        }
    }
}
