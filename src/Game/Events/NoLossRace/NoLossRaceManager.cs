namespace Tumblebox;

/// <summary>
/// A race for wins in a row, against four opponents made up by the game. From Thursday on there are three days for as many races as the player likes; each
/// won one leads to a higher tier.
/// </summary>
/// <remarks>
/// While a level runs, the player's wins are kept here and not in the profile: whoever closes the game to escape a loss comes back without them.
/// </remarks>
public sealed partial class NoLossRaceManager : ManagerBase, ILevelEvent
{
    public enum Status
    {
        LOCKED,
        NON_ACTIVE,

        /// <summary>A race can be started.</summary>
        PENDING,
        ACTIVE,

        /// <summary>A race has ended, and the player hasn't seen it yet.</summary>
        OVER,
        OFFLINE,
    }

    const string PATH = "JSON/NoLossRace.json";
    const DayOfWeek FIRST_DAY = DayOfWeek.Thursday;

    /// <summary>Its prize is a larger one where it is the last.</summary>
    const int FINAL_TIER = 8;

    static readonly TimeSpan EVENT_DURATION = TimeSpan.FromDays(3);

    static int m_localConsecutiveWins;

    /// <summary>The running level began in a race: what was held back may return.</summary>
    static bool m_canCountLevel;
    static DateTime m_cachedEventStartTime;
    static Status m_status;

    public static event Action? OnUnlocked;

    /// <summary>The tier from 1, the player's wins and place from 0, and when it ended.</summary>
    public static event Action<int, int, int, DateTime>? OnCompleted;

    public static NoLossRaceManager instance => Current<NoLossRaceManager>();

    public static Status status => m_status;

    /// <summary>A win counts now.</summary>
    public static bool CanCollect => IsRaceActive();

    /// <summary>A lost level would sweep the player's boat back. Also when only the connection is missing.</summary>
    public static bool isAtStake => GetLocalConsecutiveWins() > 0 && (IsRaceActive() || status == Status.OFFLINE && m_canCountLevel);

    /// <summary>The last won level has counted.</summary>
    public static bool isCollectedOnLastLevel { get; private set; }
    public static bool isUnlocked => Config.GetValue("noLossRace.enabled", false) && Profile.progress.level >= Config.GetValue("noLossRace.minimumLevel", 0) - 1;
    public static int eventStartHour => Math.Clamp(Config.GetValue("noLossRace.startHour", 0), 0, 23);

    /// <summary>Until the races end, or the one that runs.</summary>
    public static TimeSpan timeLeft => status is Status.PENDING or Status.ACTIVE
        ? TimeUtils.ClampTimeSpan((status == Status.ACTIVE ? race.endTime : GetMainEventEndTime()) - OnlineTimeManager.utcNow)
        : TimeSpan.Zero;

    static ProfileNoLossRace race => Profile.noLossRace;
    static int[] targets => Config.GetArray<int>("noLossRace.tiersTarget") ?? [];

    /// <summary>Without goals and opponents there are no races.</summary>
    static bool canRace => targets.Length > 0 && tiers.Length > 0;
    static bool isStored => race.startTime != default;

    public override void Init()
    {
        LoadTiers();
        if (!canRace)
            Log.Warning($"[NoLossRaceManager] There are no races: \"noLossRace.tiersTarget\" or {PATH} is empty.");
        m_status = isUnlocked ? Status.OFFLINE : Status.LOCKED;
        CloudSaveManager.OnDataRestored += RefreshStatus;
        m_initialized = true;
    }

    public static bool IsRaceActive() => status == Status.ACTIVE;
    public static bool isUserWin() => status == Status.OVER && race.isUserWin;

    /// <summary>The player's wins in a row, also while a level holds them back.</summary>
    public static int GetLocalConsecutiveWins() => m_localConsecutiveWins > 0 ? m_localConsecutiveWins : race.consecutiveWins;

    /// <summary>The week that runs, or the next one; the minimum date while nobody knows the time.</summary>
    public static DateTime GetNextEventStartTime() =>
        OnlineTimeManager.ready ? TimeUtils.GetWeeklyStart(OnlineTimeManager.utcNow, FIRST_DAY, eventStartHour, EVENT_DURATION) : default;

    public static DateTime GetMainEventEndTime() => m_cachedEventStartTime == default ? default : m_cachedEventStartTime + EVENT_DURATION;

    /// <summary>When the race is lost unless the player arrives before; the minimum date while none runs.</summary>
    public static DateTime GetActiveRaceWillLostTime() => IsRaceActive() ? GetLostTime() : default;

    public static int GetNumOfTiers() => Math.Min(Config.GetValue("noLossRace.maxActiveTier", 0), targets.Length);
    public static int GetTarget(int tierIdx) => targets[Math.Min(tierIdx, targets.Length - 1)];

    public static Reward[]? GetRewards(int tierIdx) =>
        (tierIdx == FINAL_TIER - 1 && GetNumOfTiers() == FINAL_TIER ? RewardManager.GetRewards($"noLossRaceTier{FINAL_TIER}AsFinal") : null)
        ?? RewardManager.GetRewards($"noLossRaceTier{tierIdx + 1}");

    /// <summary>The week's first race is still to come.</summary>
    public static bool IsIntroPopupState() => status == Status.PENDING && race.lastEventStartTime < m_cachedEventStartTime;
    public static bool IsGoingToShowStartPopup() => status == Status.PENDING && (race.shouldShowStartPopup || race.lastStartPopupShown == default);
    public static bool IsGoingToShowPopup() => status == Status.OVER;

    /// <summary>Whether home invites to a race. Asking counts as having done so.</summary>
    public static bool HandleStartPopup()
    {
        if (!IsGoingToShowStartPopup())
            return false;
        race.lastStartPopupShown = OnlineTimeManager.utcNow;
        race.shouldShowStartPopup = false;
        Profile.Save();
        return true;
    }

    /// <summary>Whether home leads to a result.</summary>
    public static bool HandlePopup() => IsGoingToShowPopup();

    public static void TryToUnlock() => RefreshStatus();

    public static void RefreshStatus()
    {
        SetStatus(ref m_status, FindStatus(), OnUnlocked);
        if (status is Status.ACTIVE or Status.OVER)
            GetUserRank(true);
    }

    /// <summary>The caller refreshes the status.</summary>
    /// <returns>False outside the days of the race.</returns>
    public static bool TryStartNewRace()
    {
        m_cachedEventStartTime = GetNextEventStartTime();
        if (!IsOpen())
            return false;
        BeginWeek();
        var now = OnlineTimeManager.utcNow;
        // As exact as the profile keeps it: the opponents follow from it.
        race.startTime = now.AddTicks(-(now.Ticks % TimeSpan.TicksPerSecond));
        race.endTime = GetMainEventEndTime();
        race.raceFinishedTime = default;
        race.lastEventStartTime = m_cachedEventStartTime;
        race.target = GetTarget(race.tieridx);
        race.attempsInCurrentTier++;
        ClearProgress();
        Profile.Save();
        m_localConsecutiveWins = 0;
        CalculateBots();
        Report("started", result: -1, progress: 0, minutes: -1);
        return true;
    }

    /// <summary>Starts a race, and leads there if that was possible.</summary>
    /// <param name="fromPreGame">The pre-level popup opens again when the player comes back.</param>
    public static void TryStartAndShow(bool fromPreGame)
    {
        if (status == Status.OFFLINE)
            EventOfflinePopup.Explain(() => TryStartAndShow(fromPreGame), "noLossRaceTitle");
        if (status != Status.PENDING || !TryStartNewRace())
            return;
        RefreshStatus();
        ShowRace(fromPreGame);
    }

    /// <summary>From home, above which popups may lie.</summary>
    /// <param name="fromPreGame">The pre-level popup opens again when the player comes back.</param>
    public static void ShowRace(bool fromPreGame)
    {
        var home = Scene.Find<HomePanel>();
        if (status is Status.ACTIVE or Status.OVER && home != null)
            home.MoveToNoLossRaceScreen(fromPreGame);
    }

    /// <summary>The result has been seen. The caller refreshes the status.</summary>
    /// <param name="isUserWin">The next race is in a higher tier.</param>
    public static void ResetRace(bool isUserWin)
    {
        race.startTime = race.endTime = race.raceFinishedTime = default;
        race.finalRank = race.target = 0;
        ClearProgress();
        race.tieridx = Math.Max(0, Math.Min(GetNumOfTiers() - 1, isUserWin ? race.tieridx + 1 : race.tieridx));
        if (isUserWin)
            race.attempsInCurrentTier = 0;
        Profile.Save();
    }

    public static void OnLevelLost() => m_localConsecutiveWins = 0;

    protected override void Enable()
    {
        Level.OnStarted += OnLevelStarted;
        Level.OnVictory += OnLevelVictory;
    }

    protected override void Disable()
    {
        Level.OnStarted -= OnLevelStarted;
        Level.OnVictory -= OnLevelVictory;
    }

    void ILevelEvent.Tell(Dictionary<string, object?> home, LevelStats stats) => home["noLossItem"] = isCollectedOnLastLevel ? 1 : 0;

    protected override void Follow()
    {
        var hasChanged = status switch
        {
            Status.LOCKED => isUnlocked,
            Status.OFFLINE => OnlineTimeManager.ready,
            _ when !OnlineTimeManager.ready => true,
            Status.NON_ACTIVE => canRace && OnlineTimeManager.utcNow >= m_cachedEventStartTime,
            Status.PENDING => !IsOpen(),
            Status.ACTIVE => IsOver(),
            _ => false,
        };
        if (hasChanged)
            RefreshStatus();
    }

    static Status FindStatus()
    {
        if (!isUnlocked)
        {
            if (isStored)
            {
                race.Reset();
                Profile.Save();
            }
            return Status.LOCKED;
        }
        if (!OnlineTimeManager.ready)
            return Status.OFFLINE;
        m_cachedEventStartTime = GetNextEventStartTime();
        if (canRace && isStored)
        {
            CalculateBots();
            if (IsOver())
                SaveRaceFinishedDetails(race.consecutiveWins < race.target ? GetLostTime() : OnlineTimeManager.utcNow);
            return race.raceFinishedTime == default ? Status.ACTIVE : Status.OVER;
        }
        if (!IsOpen())
            return Status.NON_ACTIVE;
        BeginWeek();
        return Status.PENDING;
    }

    static void OnLevelStarted(Level level)
    {
        if (level.mode != Level.Mode.STANDARD)
            return;
        isCollectedOnLastLevel = false;
        m_canCountLevel = IsRaceActive() || status == Status.OFFLINE && isStored && race.raceFinishedTime == default;
        if (!m_canCountLevel)
            return;
        (m_localConsecutiveWins, race.consecutiveWins) = (race.consecutiveWins, 0);
        Profile.Save();
    }

    static void OnLevelVictory(Level level)
    {
        if (level.mode != Level.Mode.STANDARD)
            return;
        // Somebody else may have arrived meanwhile.
        RefreshStatus();
        if (IsRaceActive())
        {
            isCollectedOnLastLevel = true;
            race.consecutiveWins = m_localConsecutiveWins + 1;
        }
        else if (status == Status.OFFLINE && m_canCountLevel)
        {
            // Nobody knows whether the race still runs: the win doesn't count, but it costs nothing either.
            race.consecutiveWins = m_localConsecutiveWins;
        }
        else
        {
            return;
        }
        m_localConsecutiveWins = 0;
        if (isCollectedOnLastLevel && race.consecutiveWins >= race.target)
            SaveRaceFinishedDetails(OnlineTimeManager.utcNow);
        Profile.Save();
    }

    static bool IsOpen()
    {
        var now = OnlineTimeManager.utcNow;
        return canRace && m_cachedEventStartTime != default && now >= m_cachedEventStartTime && now < GetMainEventEndTime();
    }

    static bool IsOver() => OnlineTimeManager.ready
        && (race.raceFinishedTime != default || race.consecutiveWins >= race.target || OnlineTimeManager.utcNow >= GetLostTime());

    /// <summary>An opponent arrives, or the days of the race are over.</summary>
    static DateTime GetLostTime() => m_firstBotFinishTime != default && m_firstBotFinishTime < race.endTime ? m_firstBotFinishTime : race.endTime;

    /// <summary>Each week starts in the first tier.</summary>
    static void BeginWeek()
    {
        if (race.lastEventStartTime != m_cachedEventStartTime)
            race.tieridx = race.attempsInCurrentTier = 0;
    }

    static void ClearProgress()
    {
        (race.consecutiveWins, race.isUserWin) = (0, false);
        (race.finalResults, race.lastProgressShown) = ([], []);
    }

    static void SaveRaceFinishedDetails(DateTime finishTime)
    {
        if (race.raceFinishedTime != default)
            return;
        if (race.consecutiveWins == 0 && m_localConsecutiveWins > 0)
        {
            // It ended during a level, and what that holds back belongs to the result.
            race.consecutiveWins = m_localConsecutiveWins;
            m_localConsecutiveWins = 0;
            m_canCountLevel = false;
        }
        race.raceFinishedTime = finishTime;
        var players = GetPlayers();
        race.finalResults = [.. players.Select(static player => player.score)];
        race.isUserWin = race.consecutiveWins >= race.target;
        race.finalRank = players[0].rank;
        Profile.Save();
        Events.Raise(OnCompleted, race.tieridx + 1, race.consecutiveWins, race.finalRank, finishTime);
        Report("ended", race.finalRank + 1, race.consecutiveWins, (int)Math.Round(TimeUtils.ClampTimeSpan(finishTime - race.startTime).TotalMinutes));
    }

    /// <param name="minutes">How long it took.</param>
    static void Report(string action, int result, int progress, int minutes)
    {
        AnalyticsManager.ReportEvent("race", new Dictionary<string, object?>
        {
            ["raceName"] = "noLossRace",
            ["raceAction"] = action,
            ["raceId"] = race.startTime.ToString("yyyyMMddHHmm"),
            ["raceTier"] = race.tieridx + 1,
            ["raceResult"] = result,
            ["userRaceProgress"] = progress,
            ["raceTime"] = minutes,
            ["raceStart"] = race.startTime,
            ["raceTarget"] = race.target,
            ["raceTierAttempts"] = race.attempsInCurrentTier,
            ["eventEndTime"] = race.endTime.ToString("yyyyMMdd"),
            ["raceBotsRestart"] = ListBots(static bot => bot.numOfLosses),
            ["raceBots"] = ListBots(static bot => bot.hardnessIdx + 1),
            ["raceBotsProgressTime"] = ListBots(static bot => (int)Math.Round(bot.durationWithoutLosses)),
        });

        static string ListBots(Func<NoLossRaceBot, int> getValue)
        {
            var json = JsonNode.NewObject();
            foreach (var (index, bot) in bots.Index())
                json[$"bot{index + 1}"] = getValue(bot);
            return json.ToString();
        }
    }
}
