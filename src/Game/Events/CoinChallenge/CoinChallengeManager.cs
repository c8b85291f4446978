namespace Tumblebox;

/// <summary>
/// From Monday to Thursday coins lie in levels and fill a pig, three times. It comes to those who have won seven levels in a row at the first try.
/// </summary>
public sealed class CoinChallengeManager : ManagerBase, ILevelEvent
{
    public enum Status { LOCKED, NON_ACTIVE, ACTIVE, OFFLINE }

    public const int NUM_OF_TIERS = 3;
    const int NUM_OF_DAYS = 3;
    const int START_HOUR = 11;
    const int MOST_IN_A_LEVEL = 5;
    const string COIN_ITEM_ID = "coin";

    /// <summary>Seconds between two looks at the calendar.</summary>
    const double UPDATE_EVENT_INTERVAL = 10;

    /// <summary>Ends that lie closer together are the same event's.</summary>
    static readonly TimeSpan SAME_EVENT = TimeSpan.FromHours(1);

    /// <summary>Asked for in every frame.</summary>
    static readonly string[] GOAL_SIZES = [.. Enumerable.Range(0, NUM_OF_TIERS).Select(static tier => $"coinChallenge.tier{tier}GoalSize")];

    static double m_nextCalculate;
    static Status m_status;

    public static event Action? OnUnlocked;

    public static CoinChallengeManager instance => Current<CoinChallengeManager>();

    public static Status status => m_status;

    /// <summary>What lies in the present heap.</summary>
    public static int generatedItemCount { get; private set; }

    /// <summary>A level later than other events of the same number.</summary>
    public static bool isUnlocked => Config.GetValue("coinChallenge.enabled", false) && Profile.progress.level >= Config.GetValue("coinChallenge.minimumLevel", 0);
    public static DateTime eventNow => OnlineTimeManager.utcNow;

    /// <summary>Negative when it is over.</summary>
    public static TimeSpan timeLeft => status == Status.OFFLINE ? TimeSpan.Zero : profile.endDate - eventNow;

    /// <summary>For reports.</summary>
    public static string challengeID => profile.startDate.ToString("yyyyMMdd");

    /// <summary>Also when only the connection is missing.</summary>
    public static bool isKnownAsActive => status == Status.ACTIVE || status == Status.OFFLINE && isRunning;

    static ProfileCoinChallenge profile => Profile.coinChallenge;

    /// <summary>What was filled in time is paid, also to whoever comes home after the end.</summary>
    static bool isRunning => profile.currentTier < NUM_OF_TIERS && profile.startDate <= eventNow && (eventNow < profile.endDate || isFull);

    static bool isFull => GetCurrentTierGoalSize() is > 0 and var goal && profile.tierItemsCollected >= goal;

    public override void Init()
    {
        generatedItemCount = 0;
        m_status = isUnlocked ? Status.OFFLINE : Status.LOCKED;
        FirstTryChallengeManager.OnCompleted += OnFirstTryCompleted;
        m_initialized = true;
    }

    public static void TryToUnlock() => RefreshStatus(false);

    /// <param name="force">Looks at the calendar at once.</param>
    public static void RefreshStatus(bool force) => SetStatus(ref m_status, FindStatus(force), OnUnlocked);

    public static DateTime GetNextEventStartTime() => TimeUtils.GetWeeklyStart(eventNow, DayOfWeek.Monday, START_HOUR, TimeSpan.FromDays(NUM_OF_DAYS));

    /// <param name="ignoreFirstTry">For testers: for everybody.</param>
    public static bool TryStartNew(bool ignoreFirstTry)
    {
        if (!OnlineTimeManager.ready || !isUnlocked)
            return false;
        var start = GetNextEventStartTime();
        var end = start.AddDays(NUM_OF_DAYS);
        var isInTime = start <= eventNow && eventNow < end && (end - eventNow).TotalHours > Config.GetValue("coinChallenge.minimumHoursToStart", 0);
        var isInvited = ignoreFirstTry || FirstTryChallengeManager.finishedAfterCheckpointAtLeastOnceInEvent();
        if (!isInTime || !isInvited || (profile.endDate - end).Duration() <= SAME_EVENT)
            return false;
        StartNewChallenge(start, end);
        return true;
    }

    public static void StartNewChallenge(DateTime start, DateTime end)
    {
        (profile.startDate, profile.endDate) = (start, end);
        (profile.tierItemsCollected, profile.currentTier, profile.isStartPopupShown) = (0, 0, false);
        profile.challengeID++;
        Profile.Save();
        Report("started");
    }

    public static bool IsChallengeActive() => status == Status.ACTIVE;

    /// <summary>None while the pig is full: it wants to be opened first.</summary>
    public static int GenerateItemsCountForLevel()
    {
        if (IsTierFull())
            return 0;
        var counts = Enumerable.Range(0, MOST_IN_A_LEVEL + 1).ToArray();
        return generatedItemCount = Config.GetValue("coinChallenge.minimumLevel", 0) == Profile.progress.level + 1
            ? 3
            : Utils.GetRandomElementByWeight(counts, static count => Config.GetValue($"coinChallenge.itemCountWeight{count}", 0f));
    }

    public static void CollectCoins(int amount)
    {
        profile.tierItemsCollected += amount;
        Profile.Save();
    }

    void ILevelEvent.AddItems(Action<string?, int> add)
    {
        if (IsChallengeActive())
            add(COIN_ITEM_ID, GenerateItemsCountForLevel());
    }

    bool ILevelEvent.IsOwn(Item item) => item.type == Item.Type.COIN;

    void ILevelEvent.Count(Item item, LevelStats stats) => stats.coinsCollected++;

    void ILevelEvent.Bank(LevelStats stats) => CollectCoins(stats.coinsCollected);

    void ILevelEvent.Tell(Dictionary<string, object?> home, LevelStats stats) => home["coins"] = isKnownAsActive ? stats.coinsCollected : 0;

    void ILevelEvent.Report(Dictionary<string, object?> report, LevelStats stats, bool isWon)
    {
        if (!IsChallengeActive())
            return;
        report["levelTotalCoins"] = generatedItemCount;
        report["levelCoinsCollected"] = stats.coinsCollected;
    }

    public static int GetTierGoalSize(int tier) => tier is >= 0 and < NUM_OF_TIERS ? Config.GetValue(GOAL_SIZES[tier], 0) : 0;
    public static int GetCurrentTierGoalSize() => GetTierGoalSize(profile.currentTier);
    public static bool IsTierFull() => IsChallengeActive() && profile.tierItemsCollected >= GetCurrentTierGoalSize();

    /// <summary>Pays what the pig held. What was too much for it goes into the next one.</summary>
    public static void OnTierRewardCollected() => Profile.SaveTogether(static () =>
    {
        var goal = GetCurrentTierGoalSize();
        profile.tierItemsCollected -= goal;
        RewardManager.Claim([new(Reward.Type.COIN, goal)], "coin_challenge", new() { ["challengeAction"] = $"tier{profile.currentTier + 1}" });
        profile.currentTier++;
        if (profile.currentTier <= NUM_OF_TIERS)
            Report($"tier{profile.currentTier}");
        if (profile.currentTier == NUM_OF_TIERS)
            profile.tierItemsCollected = 0;
        // Home asks at once whether there is another pig to show.
        RefreshStatus(false);
    });

    public static bool IsGoingToShowPopup() => IsChallengeActive() && timeLeft > TimeSpan.Zero && !profile.isStartPopupShown;

    public static bool HandlePopup()
    {
        if (!IsGoingToShowPopup())
            return false;
        profile.isStartPopupShown = true;
        Profile.Save();
        return true;
    }

    protected override void Follow() => RefreshStatus(false);

    static Status FindStatus(bool force)
    {
        if (!isUnlocked)
            return Status.LOCKED;
        if (!OnlineTimeManager.ready)
            return Status.OFFLINE;
        if (isRunning)
            return Status.ACTIVE;
        if (!force && Time.sinceStart < m_nextCalculate)
            return Status.NON_ACTIVE;
        m_nextCalculate = Time.sinceStart + UPDATE_EVENT_INTERVAL;
        return TryStartNew(false) ? Status.ACTIVE : Status.NON_ACTIVE;
    }

    static void OnFirstTryCompleted() => RefreshStatus(true);

    static void Report(string action) => AnalyticsManager.ReportEvent("challenge", new()
    {
        ["challengeName"] = "coinChallenge",
        ["challengeProgress"] = profile.tierItemsCollected,
        ["challengeID"] = challengeID,
        ["challengeAction"] = action,
        ["challengeTimeLeft"] = timeLeft.TotalMinutes,
    });
}
