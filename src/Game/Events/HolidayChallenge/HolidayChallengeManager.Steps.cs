namespace Tumblebox;

// What a step asks for and gives, and its level.
public sealed partial class HolidayChallengeManager
{
    /// <summary>No prize of a level holds more.</summary>
    public const int MAX_CHALLENGE_LEVEL_REWARDS = 8;

    /// <summary>The level being played is one of the holiday's own.</summary>
    public static bool isInChallengeLevel { get; set; }

    /// <summary>Found in the running level, and put into it.</summary>
    public static int currencyCollectCount { get; set; }
    public static int currencyGeneratedCount { get; set; }

    bool ILevelEvent.isRunning => status == Status.ACTIVE;

    IEnumerable<(string name, Func<int> get, Action<int> set)> ILevelEvent.counts => [("holiday", static () => currencyCollectCount, static count => currencyCollectCount = count)];

    /// <summary>As the names of prizes have it, with two digits.</summary>
    public static string currentStep => holiday.currentStepNum.ToString("D2");

    /// <summary>What the present step asks for.</summary>
    public static int currentTarget => GetCurrencyTargetForStepIdx(holiday.currentStepNum - 1);
    public static bool isTargetReached => holiday.currency >= currentTarget;

    static float itemsGeneratedMultiplier => Config.GetValue("holidayChallenges.itemsGeneratedMultiplier", 0f);

    /// <param name="stepIdx">The first is 0.</param>
    public static int GetCurrencyTargetForStepIdx(int stepIdx) => properties?.currencyTargetPerStep[Math.Clamp(stepIdx, 0, MAX_STEPS - 1)] ?? 0;

    /// <summary>How much of the present step's target so many are, 0 to 1.</summary>
    public static float GetShareOfTarget(int amount) => currentTarget > 0 ? Math.Clamp(amount / (float)currentTarget, 0, 1) : 1;

    /// <summary>How many things the next board gets.</summary>
    public static int GeneratesItemsCountForLevel() =>
        currencyGeneratedCount = (int)MathF.Round(Utils.GetRandomKeyByWeight(properties?.itemsInLevelWeights) * itemsGeneratedMultiplier);

    /// <summary>What the holiday puts on the board for one of its steps; null when it has nothing of its own.</summary>
    /// <param name="stepIdx">The first is 0.</param>
    public static string? GetOwnItem(int stepIdx) =>
        properties?.itemsIdList.ElementAtOrDefault(stepIdx) is { } id && ItemManager.GetProperties(id)?.type == Item.Type.HOLIDAY_CHALLENGE_ITEMS ? id : null;

    public static void OnItemCollect() => currencyCollectCount++;

    // The community collects what the holiday leaves over.
    void ILevelEvent.AddItems(Action<string?, int> add)
    {
        currencyGeneratedCount = 0;
        int index;
        if (status == Status.ACTIVE && !isTargetReached)
            index = Math.Clamp(holiday.currentStepNum - 1, 0, MAX_STEPS - 1);
        else if (CommunityCollectionManager.status == CommunityCollectionManager.Status.ACTIVE)
            index = Rng.Range(0, MAX_STEPS);
        else
            return;
        CommunityCollectionManager.currentItemId = properties?.screenIconsPath.ElementAtOrDefault(index) ?? "";
        add(GetOwnItem(index) ?? ItemManager.GetIdOfType(Item.Type.HOLIDAY_CHALLENGE_ITEMS, index), GeneratesItemsCountForLevel());
    }

    bool ILevelEvent.IsOwn(Item item) => item.type == Item.Type.HOLIDAY_CHALLENGE_ITEMS;

    void ILevelEvent.Count(Item item, LevelStats stats) => OnItemCollect();

    void ILevelEvent.Tell(Dictionary<string, object?> home, LevelStats stats) => home["HolidayChallengeCurrency"] = currencyCollectCount;

    void ILevelEvent.Report(Dictionary<string, object?> report, LevelStats stats, bool isWon)
    {
        if (status != Status.ACTIVE)
            return;
        report["holidayItemCollected"] = currencyCollectCount;
        report["holidayItemLevel"] = currencyGeneratedCount;
        report["holidayProgress"] = holiday.currency + (isWon ? currencyCollectCount : 0);
    }

    /// <summary>The number of the step's level, from 1, at the difficulty that the player has chosen.</summary>
    public static int GetChallengeLevelNumCalculatedByDifficulty(int stepNum) => stepNum + MAX_STEPS * Math.Max(0, holiday.selectedChallengeDifficulty - 1);

    /// <summary>The present step's level among all of them, from 0.</summary>
    public static int GetLevelIndexForPath() => GetChallengeLevelNumCalculatedByDifficulty(holiday.currentStepNum) - 1;

    public static (int difficulty, int step) GetDifficultyAndStepCalculatedByChallengeLevel(int levelIndex) =>
        (levelIndex / MAX_STEPS + 1, levelIndex % MAX_STEPS + 1);

    /// <summary>Of the running holiday.</summary>
    /// <param name="index">From 0; one that is too high means the last.</param>
    public static LevelProperties? GetLevelProperties(int index) =>
        instance.initialized && isUnlocked && holiday.isEventRunning ? LoadLevel(holiday.levelsPath, index, holiday.totalLevelsCount) : null;

    public static LevelProperties? GetLevelProperties(string challengeID, int index) =>
        GetChallengeTimeProperties(challengeID) is { } run ? LoadLevel(run.levelPathFormat, index, run.levelCount) : null;

    public static void OnChallengeLevelVictory()
    {
        holiday.didWinChallengeLevel = true;
        Profile.Save();
    }

    /// <summary>Whatever became of its level.</summary>
    public static void ProceedToNextStep()
    {
        holiday.didFogReveal = holiday.didConsumeLevelOption = holiday.didRecieveObjectiveRewards = false;
        holiday.ResetCurrencies();
        holiday.currentStepNum++;
        Profile.Save();
        // Too late for this holiday's scarf doesn't open the next one's.
        if (holiday.currentStepNum < 2 || Profile.communityCollection.didFulfillReqToUnlock || !CommunityCollectionManager.canBeJoined)
            return;
        Profile.communityCollection.didFulfillReqToUnlock = true;
        Profile.Save();
    }

    /// <param name="presentNum">The step's number, with two digits.</param>
    public static Reward[] GetRewardsForStep(string presentNum) => RewardManager.GetRewards($"holidayChallengeStepPrize{presentNum}") ?? [];

    /// <param name="presentNum">The step's number, with two digits.</param>
    /// <param name="choosedDifficulty">0 for the one that the player has chosen.</param>
    public static Reward[] GetRewardsChallengeLevel(string presentNum, int choosedDifficulty)
    {
        var difficulty = Math.Clamp(choosedDifficulty == 0 ? holiday.selectedChallengeDifficulty : choosedDifficulty, 1, DIFFICULTIES_AMOUNT);
        return RewardManager.GetRewards($"holidayChallengePrizeLevel{presentNum}Difficulty{difficulty}") ?? [];
    }

    /// <summary>What giving up the present step's level costs; before one is chosen, the most.</summary>
    public static Reward[] GetRewardsAtStake(int difficulty) => GetRewardsChallengeLevel(currentStep, difficulty > 0 ? difficulty : DIFFICULTIES_AMOUNT);

    static LevelProperties? LoadLevel(string pathFormat, int index, int count)
    {
        var number = Math.Clamp(index, 0, Math.Max(0, count - 1)) + 1;
        var level = JSONUtils.LoadResource(string.Format(pathFormat, number));
        return level.isObject ? new(level) : null;
    }

    /// <summary>What was found in a won level counts, even if the holiday has ended meanwhile.</summary>
    static void OnLevelVictory(Level level)
    {
        if (currencyCollectCount < 1)
            return;
        if (status != Status.DONE)
        {
            holiday.currency += currencyCollectCount;
            Profile.Save();
        }
        if (CommunityCollectionManager.status != CommunityCollectionManager.Status.DONE)
            CommunityCollectionManager.OnAddingPersonalCurrency(currencyCollectCount);
    }
}
