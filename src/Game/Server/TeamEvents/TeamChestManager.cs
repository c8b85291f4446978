namespace Tumblebox;

/// <summary>The game's door to the team's chest, and the keys for it in a level.</summary>
public sealed class TeamChestManager : TeamEventManager, ILevelEvent
{
    static readonly TimeSpan EARLIEST_INVITATION = TimeSpan.FromHours(50);
    static readonly TimeSpan LATEST_INVITATION = TimeSpan.FromHours(1);

    static ChestContest? m_contest;
    static PerSession<bool> m_thisPreEventPopupWasShown;
    static PerSession<bool> m_userDidWinOnce;

    public static event Action? OnStatusChanged { add => contest.OnStatusChanged += value; remove => contest.OnStatusChanged -= value; }

    public static TeamChestManager instance => Current<TeamChestManager>();

    public static ChestContest contest => m_contest ??= new();
    public static Status status => contest.status;
    public static bool isUnlocked => contest.isUnlocked;
    public static int minimumLevel => contest.minimumLevel;
    public static TimeSpan timeRemaining => contest.timeRemaining;
    public static TimeSpan timeRemainingNotStatusRelated => contest.timeRemainingNotStatusRelated;
    public static TimeSpan timeLeftToNextEvent => contest.timeLeftToNextEvent;

    /// <summary>Keys of the running level: the one that it begins with, and those that were found.</summary>
    public static int teamChestKeyCollectCount { get; set; }

    protected override TeamContest current => contest;

    bool ILevelEvent.isRunning => IsTeamChestActive();

    IEnumerable<(string name, Func<int> get, Action<int> set)> ILevelEvent.counts =>
        [("teamChestKeys", static () => teamChestKeyCollectCount, static count => teamChestKeyCollectCount = count)];

    public override void Init()
    {
        base.Init();
        TeamBattleManager.OnChestStatusDataArrived += static (code, text, _) => contest.TakeStatus(code, text);
        TeamsManager.OnJoined += static () => AskServer(false);
        Level.OnVictory += static _ => m_userDidWinOnce.value = true;
    }

    public static void TeamChestStatus(Action<TeamContestRun?>? callback, bool forceWaitForData) => contest.AskStatus(callback, forceWaitForData);
    public static void TeamChestHistory(Action<TeamContestRun?> callback) => contest.AskHistory(callback);
    public static void RefreshStatus() => contest.RefreshStatus();
    public static void TryToUnlock() => RefreshStatus();

    public static bool IsTeamChestActive() => contest.isRunning;
    public static bool atLeastOneChestAvailable() => contest.hasReward;
    public static int GetTeamChestLevel() => contest.GetTeamChestLevel();
    public static int GetAmountOfKeysLeftToNextChest() => contest.GetAmountOfKeysLeftToNextChest();
    public static bool MarkChestHasCollected() => contest.MarkRewardCollected();

    /// <summary>How many keys a new board hides.</summary>
    public static int GeneratesKeysCountForLevel() => Utils.GetRandomElementByWeight([0, 1, 2], static count => Config.GetValue($"teamChest.keysCountWeight{count}", 0f));

    public static void OnTeamChestKeyCollected()
    {
        if (IsTeamChestActive())
            teamChestKeyCollectCount++;
    }

    void ILevelEvent.AddItems(Action<string?, int> add)
    {
        if (!IsTeamChestActive())
            return;
        add(ItemManager.GetIdOfType(Item.Type.TEAM_CHEST_KEYS, 1), GeneratesKeysCountForLevel());
        // The first key lies in the level's own greeting, not in the heap.
        teamChestKeyCollectCount = 1;
    }

    bool ILevelEvent.IsOwn(Item item) => item.type == Item.Type.TEAM_CHEST_KEYS;

    void ILevelEvent.Count(Item item, LevelStats stats) => OnTeamChestKeyCollected();

    void ILevelEvent.Tell(Dictionary<string, object?> home, LevelStats stats) => home["teamChestKeys"] = contest.isOver ? 0 : teamChestKeyCollectCount;

    void ILevelEvent.Report(Dictionary<string, object?> report, LevelStats stats, bool isWon)
    {
        if (IsTeamChestActive())
            report["levelKeysCollected"] = teamChestKeyCollectCount;
    }

    /// <param name="stars">Keys.</param>
    public static void SendData(int level, int score, int stars) => ServerManager.SendData(level, score, stars, is_chest: true, is_battle: false, is_community: false);

    /// <param name="reward">"team_chest1" to "team_chest3".</param>
    public static string GetRewardName(string reward) => reward switch
    {
        "team_chest1" => "teamChestFirst",
        "team_chest2" => "teamChestSecond",
        _ => "teamChestThird",
    };

    public static bool IsGoingToShowPopup() => contest.IsGoingToShowPopup();
    public static bool HandlePopup() => contest.HandlePopup();
    public static bool IsGoingToShowForceRewardPopup() => contest.IsGoingToShowForceRewardsPopup();
    public static bool HandleForceRewardsPopup() => contest.HandleForceRewardsPopup();

    /// <summary>Whoever has no team is told in time that the next chest is coming.</summary>
    public static bool IsGoingToShowPreEventPopup() => isUnlocked && m_userDidWinOnce.value && !m_thisPreEventPopupWasShown.value && OnlineTimeManager.isReachable
        && TeamsManager.teamId == 0 && timeLeftToNextEvent >= LATEST_INVITATION && timeLeftToNextEvent <= EARLIEST_INVITATION;

    public static bool HandlePreEventPopup()
    {
        if (!IsGoingToShowPreEventPopup())
            return false;
        m_thisPreEventPopupWasShown.value = true;
        return true;
    }
}
