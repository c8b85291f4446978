using System.Collections.Frozen;
using System.Globalization;

namespace Tumblebox;

/// <summary>
/// The goods train: from Friday to Monday, in the player's own time zone, the player unloads one wagon after the other. Some are bought, most are free.
/// </summary>
public sealed class EndlessSaleManager : ManagerBase
{
    public enum Status
    {
        LOCKED,
        ACTIVE,

        /// <summary>The weekend is over, or the train is empty.</summary>
        OVER,
        OFFLINE,
    }

    public const int MAX_SALES = 81;
    public const string REWARD_PREFIX = "endlessSale";

    const int PRODUCTS = 13;
    static readonly TimeSpan DURATION = TimeSpan.FromHours(72);

    static PerSession<bool> m_userDidWinOnce;

    /// <summary>The product of each step that is bought; all others are free.</summary>
    public static readonly FrozenDictionary<int, string> SALE_NUM_TO_ID =
        Enumerable.Range(1, PRODUCTS).ToFrozenDictionary(static i => 6 * i - 2, static i => $"{REWARD_PREFIX}{i:D2}");

    static Status m_status;

    public static event Action? OnUnlocked;

    public static EndlessSaleManager instance => Current<EndlessSaleManager>();

    public static Status status => m_status;

    public static bool isUnlocked => Config.GetValue("endlessSale.enabled", false) && Profile.progress.level >= minimumLevel;
    public static int minimumLevel => Config.GetValue("endlessSale.minimumLevel", 0) - 1;
    public static TimeSpan timeRemaining => status == Status.ACTIVE ? TimeUtils.ClampTimeSpan(profile.endTime - OnlineTimeManager.now) : TimeSpan.Zero;

    /// <summary>Week and year: "052024".</summary>
    public static string startDateID => $"{ISOWeek.GetWeekOfYear(profile.startTime):D2}{profile.startTime.Year:D4}";

    static ProfileEndlessSale profile => Profile.endlessSale;

    public override void Init()
    {
        m_status = isUnlocked ? Status.OFFLINE : Status.LOCKED;
        Level.OnVictory += OnLevelVictory;
        StoreManager.OnPurchaseComplete += OnPurchaseComplete;
        m_initialized = true;
    }

    public static int GetTotalRewardsAmount() => MAX_SALES;

    /// <summary>Null for a step that doesn't exist.</summary>
    public static Reward[]? GetRewards(int saleNum) => RewardManager.GetRewards($"{REWARD_PREFIX}{saleNum}");

    /// <summary>The player takes a free step.</summary>
    /// <param name="rewards">What they saw in it: tables can leave that to chance.</param>
    public static void Claim(Reward[] rewards, string transactionName, Dictionary<string, object?>? addedParameters) =>
        profile.Claim(rewards, transactionName, addedParameters, isSeen: true);

    public static void MarkClaimed() => profile.TakeNext();

    /// <summary>For reminders. The last step is none to come back for.</summary>
    public static bool freeItemAvailable() => profile.nextStep < MAX_SALES && StoreManager.products != null && !SALE_NUM_TO_ID.ContainsKey(profile.nextStep);

    public static void RefreshStatus() => SetStatus(ref m_status, FindStatus(), OnUnlocked);

    /// <summary>The weekend that ends with the next Monday, with a full train.</summary>
    public static void CalculatesNewEvent()
    {
        var today = OnlineTimeManager.now.Date;
        profile.itemsCollected = 0;
        profile.endTime = TimeUtils.GetNextWeekDay(today.AddDays(1), DayOfWeek.Monday);
        profile.startTime = profile.endTime - DURATION;
        Profile.Save();
    }

    public static void TryToUnlock() => RefreshStatus();

    /// <summary>Once a day, after a won level; whoever tapped its reminder sees it at any time.</summary>
    public static bool IsGoingToShowPopup(bool fromNotification) => isUnlocked && status == Status.ACTIVE
        && (fromNotification || m_userDidWinOnce.value && profile.lastForcePopupShowingTime.Date != OnlineTimeManager.now.Date);

    /// <summary>The same, and notes it down; the next save keeps it.</summary>
    public static bool HandleForceEventPopup(bool fromNotification)
    {
        if (!IsGoingToShowPopup(fromNotification))
            return false;
        profile.lastForcePopupShowingTime = OnlineTimeManager.now.Date;
        return true;
    }

    protected override void Follow() => RefreshStatus();

    static Status FindStatus()
    {
        if (!isUnlocked)
            return Status.LOCKED;
        if (!OnlineTimeManager.isReachable || StoreManager.products == null)
            return Status.OFFLINE;
        var now = OnlineTimeManager.now;
        if (ProfileStepSale.canBegin && (now > profile.endTime || now < profile.endTime.AddDays(-7)))
        {
            profile.GiveWhatIsBehind(SALE_NUM_TO_ID, MAX_SALES, GetRewards);
            CalculatesNewEvent();
        }
        return profile.itemsCollected < MAX_SALES && now >= profile.startTime && now <= profile.endTime ? Status.ACTIVE : Status.OVER;
    }

    static void OnLevelVictory(Level level) => m_userDidWinOnce.value = true;

    static void OnPurchaseComplete(bool success, Product? product, Dictionary<string, object?>? context) => profile.TakeBought(success, product, SALE_NUM_TO_ID);
}
