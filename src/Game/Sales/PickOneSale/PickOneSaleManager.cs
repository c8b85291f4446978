using System.Globalization;

namespace Tumblebox;

/// <summary>Every Wednesday, from midnight to midnight where the player is, there are three bundles to choose one from.</summary>
public sealed class PickOneSaleManager : ManagerBase
{
    public enum Status { LOCKED, ACTIVE, OVER, OFFLINE }

    const string PRODUCTS = "pickOne";
    const int DAYS_A_WEEK = 7;

    static Dictionary<string, int>? m_pickOneSaleIdsToCoinsValue;
    static Status m_status;

    /// <summary>The player has just reached its level.</summary>
    public static event Action? OnUnlocked;

    public static PickOneSaleManager instance => Current<PickOneSaleManager>();

    public static Status status => m_status;

    /// <summary>How many coins are in each of its bundles; empty until the shop has opened.</summary>
    public static IReadOnlyDictionary<string, int> pickOneSaleIdsToCoinsValue => m_pickOneSaleIdsToCoinsValue ?? [];

    /// <summary>From 0 on, like the player's own.</summary>
    public static int minimumLevel => Config.GetValue("pickOneSale.minimumLevel", 0) - 1;
    public static bool isUnlocked => Config.GetValue("pickOneSale.enabled", false) && Profile.progress.level >= minimumLevel;
    public static TimeSpan timeRemaining => status == Status.ACTIVE ? TimeUtils.ClampTimeSpan(profile.endTime - OnlineTimeManager.now) : default;

    /// <summary>Its week and year, for reports: "072025".</summary>
    public static string startDateID => $"{ISOWeek.GetWeekOfYear(profile.startTime):00}{profile.startTime.Year:0000}";

    /// <summary>Each month has its own; empty where nobody chose one.</summary>
    public static string theme => Config.GetArray<string>("pickOneSale.themes")?.ElementAtOrDefault(profile.startTime.Month - 1) ?? "";

    static ProfilePickOneSale profile => Profile.pickOneSale;
    static bool isItsDay => profile.startTime <= OnlineTimeManager.now && OnlineTimeManager.now <= profile.endTime;

    public override void Init()
    {
        m_status = isUnlocked ? Status.OFFLINE : Status.LOCKED;
        if (StoreManager.products is { } products)
            OnProductsInitialized(products);
        StoreManager.OnProductsInitialized += OnProductsInitialized;
        StoreManager.OnPurchaseComplete += OnPurchaseComplete;
        m_initialized = true;
    }

    public static void TryToUnlock() => RefreshStatus();

    public static void RefreshStatus() => SetStatus(ref m_status, FindStatus(), OnUnlocked);

    /// <summary>The Wednesday that runs, or else the next one.</summary>
    public static void CalculatesNewEvent()
    {
        var today = OnlineTimeManager.now.Date;
        var days = (DayOfWeek.Thursday - today.DayOfWeek + DAYS_A_WEEK) % DAYS_A_WEEK;
        profile.userHasPurchased = false;
        profile.endTime = today.AddDays(days == 0 ? DAYS_A_WEEK : days);
        profile.startTime = profile.endTime.AddDays(-1);
        Profile.Save();
    }

    /// <summary>The player has chosen.</summary>
    public static void MarkClaimed()
    {
        profile.userHasPurchased = true;
        Profile.Save();
    }

    protected override void Follow() => RefreshStatus();

    static Status FindStatus()
    {
        if (!isUnlocked)
            return Status.LOCKED;
        if (!OnlineTimeManager.isReachable || StoreManager.products == null)
            return Status.OFFLINE;
        if (OnlineTimeManager.ready && OnlineTimeManager.now > profile.endTime)
            CalculatesNewEvent();
        return !profile.userHasPurchased && isItsDay ? Status.ACTIVE : Status.OVER;
    }

    static void OnProductsInitialized(ProductCollection products) => m_pickOneSaleIdsToCoinsValue = StoreManager.idsToCoinsValue!
        .Where(static product => product.Key.Contains(PRODUCTS)).ToDictionary();

    /// <summary>Also counts what was paid for before the game was left. What is paid after midnight takes nothing from the next Wednesday.</summary>
    static void OnPurchaseComplete(bool success, Product? product, Dictionary<string, object?>? context)
    {
        if (success && isItsDay && product!.id.Contains(PRODUCTS) && StoreManager.GetOrderTime(product).AddDays(1) > OnlineTimeManager.utcNow)
            MarkClaimed();
    }
}
