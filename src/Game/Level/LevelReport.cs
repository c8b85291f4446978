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
        AddPearls(report, stats, isWon: true);
        AddCoins(report, stats);
        AddWeeklyItems(report);
        AddTeamKeys(report);
        AddFirstTryEnd(report, isWon: true);
        AddTournament(report, stats.starsAwarded);
        AddRaceEnd(report);
        AddDecorations(report);
        AddHolidayItems(report, isWon: true);
        AddCommunity(report, isWon: true);
        AddWarmUpItems(report, stats, isWon: true);
        AddPicture(report, isWon: true);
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
        AddPearls(report, stats, isWon: false);
        AddCoins(report, stats);
        AddWeeklyItems(report);
        AddTeamKeys(report);
        AddTournament(report, 0);
        AddDecorations(report);
        AddHolidayItems(report, isWon: false);
        AddCommunity(report, isWon: false);
        AddPicture(report, isWon: false);
        if (result == "defeat")
            AddFirstTryEnd(report, isWon: false);
        AddWarmUpItems(report, stats, isWon: false);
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

    static bool IsPictureEventActive() => PictureEventManager.status == PictureEventManager.Status.ACTIVE && !PictureEventManager.IsInTutorailMainStep();

    static void AddPictureTier(Dictionary<string, object?> report)
    {
        if (IsPictureEventActive())
            report["picTier"] = Profile.pictureEvent.currentMainStep - 1;
    }

    static void AddPicture(Dictionary<string, object?> report, bool isWon)
    {
        if (!IsPictureEventActive())
            return;
        var profile = Profile.pictureEvent;
        var (common, medium, rare) = (PictureEventManager.currency1CollectCount, PictureEventManager.currency2CollectCount, PictureEventManager.currency3CollectCount);
        var total = PictureEventManager.properties?.analyticsTotalItemLevel ?? new int[3];
        AddPictureTier(report);
        report["picItemLevel"] = ToText(common, medium, rare);
        report["picTotalItemLevel"] = ToText(total[0], total[1], total[2]);
        report["picTierCollected"] = isWon
            ? ToText(profile.currency1 + common, profile.currency2 + medium, profile.currency3 + rare)
            : ToText(profile.currency1, profile.currency2, profile.currency3);
        report["picExtend"] = profile.hasBoughtExtend;

        static string ToText(int common, int medium, int rare)
        {
            var json = JsonNode.NewObject();
            json["common"] = common;
            json["medium"] = medium;
            json["rare"] = rare;
            return json.ToString();
        }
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

    static void AddPearls(Dictionary<string, object?> report, LevelStats stats, bool isWon)
    {
        if (!PearlChallengeManager.IsChallengeActive())
            return;
        report["pearlItemLevel"] = PearlChallengeManager.generatedPearlsCount;
        report["pearlItemCollected"] = stats.pearlsCollected;
        report["pearlBalance"] = Profile.pearlChallenge.pearlsCollected + (isWon ? stats.pearlsCollected : 0);
    }

    static void AddCoins(Dictionary<string, object?> report, LevelStats stats)
    {
        if (!CoinChallengeManager.IsChallengeActive())
            return;
        report["levelTotalCoins"] = CoinChallengeManager.generatedItemCount;
        report["levelCoinsCollected"] = stats.coinsCollected;
    }

    static void AddWeeklyItems(Dictionary<string, object?> report)
    {
        if (!WeeklyChallengeManager.IsChallengeActive())
            return;
        var (collected, isDouble) = (WeeklyChallengeManager.levelItemsCollected, WeeklyChallengeManager.IsDoubleItems());
        report["levelTotalSeasonalItems"] = WeeklyChallengeManager.levelGeneretedItems;
        report["levelSeasonalItemsCollected"] = collected;
        report["levelSeasonalItemsCollectedBase"] = isDouble ? collected / 2 : collected;
        report["levelDoubleSeasonalItems"] = isDouble;
    }

    static void AddTeamKeys(Dictionary<string, object?> report)
    {
        if (TeamChestManager.IsTeamChestActive())
            report["levelKeysCollected"] = TeamChestManager.teamChestKeyCollectCount;
    }

    static void AddTournament(Dictionary<string, object?> report, int starsAwarded)
    {
        if (StarTournamentManager.status == StarTournamentManager.Status.ACTIVE)
            report["tournamentProgress"] = Profile.starTournament.starsCollected + starsAwarded;
    }

    static void AddDecorations(Dictionary<string, object?> report)
    {
        if (DecorationEventManager.status != DecorationEventManager.Status.ACTIVE)
            return;
        report["decorationCollected"] = DecorationEventManager.currencyCollectCount;
        report["decorationTier"] = DecorationEventManager.currentPresent;
    }

    static void AddHolidayItems(Dictionary<string, object?> report, bool isWon)
    {
        if (HolidayChallengeManager.status != HolidayChallengeManager.Status.ACTIVE)
            return;
        var collected = HolidayChallengeManager.currencyCollectCount;
        report["holidayItemCollected"] = collected;
        report["holidayItemLevel"] = HolidayChallengeManager.currencyGeneratedCount;
        report["holidayProgress"] = Profile.holidayChallenge.currency + (isWon ? collected : 0);
    }

    static void AddCommunity(Dictionary<string, object?> report, bool isWon)
    {
        if (CommunityCollectionManager.status != CommunityCollectionManager.Status.ACTIVE)
            return;
        var profile = Profile.communityCollection;
        report["communityTier"] = CommunityCollectionManager.GetTierByGlobalCurrency(false) + 1;
        report["communityUserTierProgress"] = profile.personalCurrency + (isWon ? HolidayChallengeManager.currencyCollectCount : 0);
        report["communityTierProgress"] = profile.globalCurrency;
        report["communityRank"] = CommunityCollectionManager.GetPersonalChestTierByPersonalCurrency(false) switch
        {
            3 => "gold",
            2 => "silver",
            1 => "bronze",
            _ => "none",
        };
    }

    static void AddWarmUpItems(Dictionary<string, object?> report, LevelStats stats, bool isWon)
    {
        if (WarmUpChallengeManager.status != WarmUpChallengeManager.Status.ACTIVE)
            return;
        var collected = Profile.warmUpChallenge.itemsCollected;
        report["warmUpItemLevel"] = WarmUpChallengeManager.itemsGenerated;
        report["warmUpItemCollected"] = stats.warmUpCollected;
        report["warmUpProgress"] = isWon ? Math.Min(collected + stats.warmUpCollected, WarmUpChallengeManager.GetMaxTierTarget()) : collected;
    }
}
