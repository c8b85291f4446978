namespace Tumblebox;

/// <summary>A store that dresses up for the season and gives more coins. It goes before the general sale.</summary>
public sealed class SeasonalStoreSaleManager : ManagerBase
{
    public enum Status { LOCKED, ACTIVE, NON_ACTIVE, OFFLINE }

    const string PATH = "JSON/SeasonalStoreSaleEvents.json";

    static readonly TimeSpan UPDATE_CALCULATE_INTERVAL = TimeSpan.FromMinutes(1);

    static OrderedDictionary<string, SeasonalStoreSaleProperties>? m_sales;
    static Status m_status;

    /// <summary>By the device's clock.</summary>
    static DateTime m_lastCalculate;

    public static event Action? OnUnlocked;
    public static event Action? OnStatusChanged;

    public static SeasonalStoreSaleManager instance => Current<SeasonalStoreSaleManager>();

    public static Status status => m_status;

    /// <summary>The one that runs, if any; it may still be named for a moment when it is over.</summary>
    public static SeasonalStoreSaleProperties? currentSale { get; private set; }

    /// <summary>In the calendar's order: of several that run at once the first counts.</summary>
    public static IReadOnlyDictionary<string, SeasonalStoreSaleProperties> sales => m_sales ??= [];
    public static bool isUnlocked => Config.GetValue("seasonalStoreSale.enabled", false) && Profile.progress.level >= minimumLevel;
    public static int minimumLevel => Config.GetValue("seasonalStoreSale.minimumLevel", 0) - 1;
    public static int percentMoreCoins => Config.GetValue("seasonalStoreSale.percentMoreCoins", 0);
    public static double totalMultiplyOfCoins => StoreSale.GetFactor(percentMoreCoins);
    public static TimeSpan timeRemaining => status == Status.ACTIVE ? TimeUtils.ClampTimeSpan(currentSale!.endTime - OnlineTimeManager.utcNow) : TimeSpan.Zero;

    public override void Init()
    {
        m_status = isUnlocked ? Status.OFFLINE : Status.LOCKED;
        Load();
        CalculateCurrentSale();
        m_initialized = true;
    }

    public static void TryToUnlock() => RefreshStatus(false);

    /// <summary>Whether there is a sale or not.</summary>
    public static int GetCalculatedCoinsAmount(double coins) => StoreSale.AddPercent(coins, percentMoreCoins);

    /// <param name="force">Looks at the calendar at once, not only once a minute.</param>
    public static void RefreshStatus(bool force)
    {
        var before = m_status;
        SetStatus(ref m_status, FindStatus(force), OnUnlocked);
        if (m_status != before)
            Events.Raise(OnStatusChanged);
    }

    protected override void Follow() => RefreshStatus(false);

    static Status FindStatus(bool force)
    {
        if (!isUnlocked)
            return Status.LOCKED;
        if (!OnlineTimeManager.isReachable || StoreManager.products == null)
            return Status.OFFLINE;
        if (currentSale == null && OnlineTimeManager.ready && (force || TimeUtils.HasPassed(UPDATE_CALCULATE_INTERVAL, m_lastCalculate)))
        {
            m_lastCalculate = Clock.utcNow;
            CalculateCurrentSale();
        }
        if (currentSale == null)
            return Status.NON_ACTIVE;
        var now = OnlineTimeManager.utcNow;
        if (currentSale.startTime <= now && now <= currentSale.endTime)
            return Status.ACTIVE;
        // Another one that has begun meanwhile shows from the next time on.
        if (now >= currentSale.endTime || force)
            CalculateCurrentSale();
        return Status.NON_ACTIVE;
    }

    static void CalculateCurrentSale()
    {
        var now = OnlineTimeManager.utcNow;
        if (status == Status.LOCKED)
            currentSale = null;
        else if (OnlineTimeManager.ready && currentSale?.IsRunningAt(now) != true)
            currentSale = sales.Values.FirstOrDefault(sale => sale.IsRunningAt(now));
    }

    /// <summary>What can't be read ends it, and those before it stay.</summary>
    static void Load()
    {
        m_sales = [];
        try
        {
            foreach (var json in JSONUtils.LoadResource(PATH)["sales"])
                m_sales.Add(json["id"].asString, new(json));
        }
        catch (Exception error)
        {
            Log.Error($"[SeasonalStoreSaleManager] {PATH}: {error.Message}");
        }
    }
}
