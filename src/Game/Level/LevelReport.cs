namespace Tumblebox;

/// <summary>What the event log is told of a level: how it began, what was used in it, and how it ended.</summary>
public static class LevelReport
{
    public static void Start(Level level)
    {
        var stats = level.stats;
        var report = new Dictionary<string, object?>
        {
            ["levelGoalSize"] = level.goals.total,
            ["levelBoardSize"] = stats.boardSize,
            ["levelBoardSizeFactor"] = stats.boardSizeFactor,
            ["levelWaves"] = CountWaves(level),
            ["levelTime"] = (int)level.duration,
            ["levelOriginalTime"] = (int)stats.originalDuration,
            ["levelEaseFactor"] = level.ease,
            ["levelDailyEase"] = level.dailyEase,
        };
        if (level.mode == Level.Mode.HOLIDAY_CHALLENGE)
        {
            AddHoliday(report);
            AnalyticsManager.ReportEvent("holidayLevelStarted", report);
            return;
        }
        AddOrigin(report, level);
        AddRaceStart(report);
        AddPictureTier(report);
        AddFirstTryStart(report);
        AnalyticsManager.ReportEvent("levelStarted", report);
    }

    /// <summary>The first level isn't started but taken up; it is told of until the player finds something.</summary>
    public static void FirstLevel(Level level)
    {
        var report = new Dictionary<string, object?>
        {
            ["levelBoardSize"] = level.board.count,
            ["levelBoardSizeFactor"] = 1f,
            ["levelGoalSize"] = level.goals.total,
            ["levelWaves"] = CountWaves(level),
            ["levelTime"] = (int)level.duration,
            ["levelOriginalTime"] = (int)level.duration,
            ["levelAttempts"] = 1,
            ["levelBundleURL"] = level.levelSet,
            ["levelEaseFactor"] = level.ease,
            ["levelDoubleSeasonalItems"] = WeeklyChallengeManager.IsDoubleItems(),
            ["levelDailyEase"] = level.dailyEase,
            ["levelBadge"] = (int)level.badge,
        };
        AddPictureTier(report);
        AddRaceStart(report);
        AddFirstTryStart(report);
        AnalyticsManager.ReportEvent("levelStarted", report);
    }

    public static void Victory(Level level)
    {
        var stats = level.stats;
        var report = MakeEnd(level, goalsLeft: 0, wavesLeft: 0);
        report["levelOriginalTime"] = (int)stats.originalDuration;
        report["levelTimeLeft"] = (int)level.timeRemaining;
        report["levelScore"] = (int)MathF.Round(Maths.Clamp01(stats.score) * 100);
        report["levelStarScore"] = stats.starsAwarded;
        AddHelps(report, stats);
        report["levelResult"] = "victory";
        report["levelTotalTime"] = (int)stats.totalDuration;
        report["levelAverageFps"] = stats.averageFps;
        report["levelTimeAtLastGoal"] = (int)stats.finalGoalTime;
        report["levelEaseFactor"] = level.ease;
        report["levelElements"] = stats.elements.Serialize().ToString();
        report["levelDailyEase"] = level.dailyEase;
        report["levelBoosterHighlights"] = stats.boosterHighlights;
        if (level.mode == Level.Mode.HOLIDAY_CHALLENGE)
        {
            AddHoliday(report);
            AnalyticsManager.ReportEvent("holidayLevelEnded", report);
            return;
        }
        AddOrigin(report, level);
        AddEvents(report, stats, isWon: true);
        AddFirstTryEnd(report, isWon: true);
        AddRaceEnd(report);
        AnalyticsManager.ReportEvent("levelEnded", report);
    }

    /// <param name="result">"defeat" when the time ran out, "aborted" when the player left.</param>
    /// <param name="crownLevel">The crown that the loss costs.</param>
    public static void Loss(Level level, string result, int crownLevel)
    {
        var stats = level.stats;
        var report = MakeEnd(level, level.goals.remaining, CountWaves(level) - level.goals.currentWave);
        report["levelAverageFps"] = stats.averageFps;
        report["levelOriginalTime"] = (int)stats.originalDuration;
        AddNoScore(report, level);
        AddHelps(report, stats);
        report["levelResult"] = result;
        report["levelTotalTime"] = (int)stats.totalDuration;
        report["levelTimeAtLastGoal"] = (int)stats.finalGoalTime;
        report["levelEaseFactor"] = level.ease;
        report["levelBoosterHighlights"] = stats.boosterHighlights;
        report["levelElements"] = stats.elements.Serialize().ToString();
        if (level.mode == Level.Mode.HOLIDAY_CHALLENGE)
        {
            AddHoliday(report);
            AnalyticsManager.ReportEvent("holidayLevelEnded", report);
            return;
        }
        AddOrigin(report, level);
        report["userCrownCount"] = crownLevel;
        AddEvents(report, stats, isWon: false);
        if (result == "defeat")
            AddFirstTryEnd(report, isWon: false);
        AnalyticsManager.ReportEvent("levelEnded", report);
    }

    /// <param name="result">What the player gave for more time, or "decline".</param>
    public static void OutOfTime(Level level, string result)
    {
        var stats = level.stats;
        var report = MakeEnd(level, level.goals.remaining, CountWaves(level) - level.goals.currentWave);
        AddNoScore(report, level);
        AddHelps(report, stats);
        report["levelOutOfTimeResult"] = result;
        report["levelTotalTime"] = (int)stats.totalDuration;
        report["levelBundleURL"] = level.levelSet;
        AnalyticsManager.ReportEvent("levelOutOfTime", report);
    }

    public static void PowerUpUsed(Level level, string name) => AnalyticsManager.ReportEvent("powerUpUsed", new()
    {
        ["powerUpName"] = name,
        ["levelTimeLeft"] = (int)level.timeRemaining,
        ["levelBoardSize"] = level.stats.boardSize,
        ["levelBoardSizeFactor"] = level.stats.boardSizeFactor,
        ["levelGoalSize"] = level.goals.total,
        ["levelGoalsLeft"] = level.goals.remaining,
        ["levelWaves"] = CountWaves(level),
    });

    static int CountWaves(Level level) => level.goals.waves?.Length ?? 0;

    /// <summary>What is told first of every end, good or bad.</summary>
    static Dictionary<string, object?> MakeEnd(Level level, int goalsLeft, int wavesLeft) => new()
    {
        ["levelBoardSize"] = level.stats.boardSize,
        ["levelBoardSizeFactor"] = level.stats.boardSizeFactor,
        ["levelGoalSize"] = level.goals.total,
        ["levelGoalsLeft"] = goalsLeft,
        ["levelWaves"] = CountWaves(level),
        ["levelWavesLeft"] = wavesLeft,
        ["levelTimeUps"] = level.stats.timeUpRevives,
        ["levelTime"] = (int)level.duration,
    };

    static void AddNoScore(Dictionary<string, object?> report, Level level)
    {
        report["levelTimeLeft"] = (int)level.timeRemaining;
        report["levelStarScore"] = 0;
        report["levelScore"] = 0;
    }

    static void AddHelps(Dictionary<string, object?> report, LevelStats stats)
    {
        report["levelHintsUsed"] = stats.hintsUsed;
        report["levelShufflesUsed"] = stats.shufflesUsed;
        report["levelSuperHintsUsed"] = stats.superHintsUsed;
        report["levelMagnetsUsed"] = stats.magnetsUsed;
        report["levelFreezeTimeUsed"] = stats.freezeTimeUsed;
        report["levelChargedFanUsed"] = stats.chargedFanUsed;
        report["levelExtraTimeUsed"] = stats.extraTimeUsed;
        report["levelSuperLightningUsed"] = stats.superLightningUsed;
    }

    static void AddHoliday(Dictionary<string, object?> report)
    {
        report["levelHardness"] = Profile.holidayChallenge.selectedChallengeDifficulty;
        report["gameName"] = Profile.holidayChallenge.currentChallengeID;
        report["miniGameLevel"] = Profile.holidayChallenge.currentStepNum;
    }

    static void AddOrigin(Dictionary<string, object?> report, Level level)
    {
        report["levelBundleURL"] = level.levelSet;
        report["levelBadge"] = (int)level.badge;
    }

    static void AddRaceStart(Dictionary<string, object?> report)
    {
        if (!NoLossRaceManager.IsRaceActive())
            return;
        report["userRaceProgress"] = NoLossRaceManager.GetLocalConsecutiveWins();
        report["raceTarget"] = Profile.noLossRace.target;
        report["raceTier"] = Profile.noLossRace.tieridx + 1;
        report["raceResult"] = NoLossRaceManager.GetUserRank(true) + 1;
    }

    static void AddRaceEnd(Dictionary<string, object?> report)
    {
        if (!NoLossRaceManager.IsRaceActive())
            return;
        report["userRaceProgress"] = NoLossRaceManager.GetLocalConsecutiveWins() + (NoLossRaceManager.CanCollect ? 1 : 0);
        report["raceTarget"] = Profile.noLossRace.target;
        report["raceTier"] = Profile.noLossRace.tieridx + 1;
    }

    static void AddPictureTier(Dictionary<string, object?> report)
    {
        if (PictureEventManager.isPlayedFor)
            report["picTier"] = Profile.pictureEvent.currentMainStep - 1;
    }

    static void AddFirstTryStart(Dictionary<string, object?> report)
    {
        if (FirstTryChallengeManager.status != FirstTryChallengeManager.Status.ACTIVE)
            return;
        report["firstTryProgress"] = Profile.firstTryChallenge.consecutiveWins;
        report["firstTryTier"] = FirstTryChallengeManager.currentTierIdx + 1;
        report["firstTryTarget"] = FirstTryChallengeManager.currentTierTarget;
    }

    static void AddFirstTryEnd(Dictionary<string, object?> report, bool isWon)
    {
        if (FirstTryChallengeManager.status is not (FirstTryChallengeManager.Status.ACTIVE or FirstTryChallengeManager.Status.OVER))
            return;
        var profile = Profile.firstTryChallenge;
        report["firstTryProgress"] = profile.consecutiveWins + (isWon ? 1 : 0);
        report["firstTryTier"] = FirstTryChallengeManager.currentTierIdx + 1;
        report["firstTryTarget"] = FirstTryChallengeManager.currentTierTarget;
        report["firstTryLose"] = FirstTryChallengeManager.GetBotsLossAtLastLevel(profile.consecutiveWins + 1).Count;
        report["challengeAttempt"] = profile.attemptsInEvent;
    }

    static void AddEvents(Dictionary<string, object?> report, LevelStats stats, bool isWon)
    {
        foreach (var levelEvent in ManagerBase.All<ILevelEvent>())
            levelEvent.Report(report, stats, isWon);
    }
}
