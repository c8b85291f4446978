namespace Tumblebox;

/// <summary>Extra levels for the holidays, each opened by things found in the regular ones.</summary>
[NotRunning]
public sealed class HolidayChallengeManager : ManagerBase
{
    public enum Status { LOCKED, ACTIVE, DONE, OVER, OFFLINE }

    public const int MAX_STEPS = 15;

    public static Status status => Status.LOCKED;

    /// <summary>The level being played is one of the holiday's own.</summary>
    public static bool isInChallengeLevel { get; set; }

    /// <summary>Put into the running level, and found in it.</summary>
    public static int m_currencyGeneratedCount { get; set; }
    public static int m_currencyCollectedCount { get; set; }

    /// <summary>Null while no holiday is near.</summary>
    public static HolidayChallengeProperties? properties => null;

    /// <summary>By the holiday's id.</summary>
    public static IReadOnlyDictionary<string, ChallengesTimeSchedule> challengesTimeSchedule => new Dictionary<string, ChallengesTimeSchedule>();
    public static bool isCurrentEventLoad => false;

    public static IReadOnlyList<string> GetNotificationsStringIDs() => [];

    public override void Init() { }

    public static void TryToUnlock() { }
    public static void CheatSetChallenge(string id) { }
    public static void OnItemCollect() { }
    public static void OnChallengeLevelVictory() { }
    public static int GeneratesItemsCountForLevel() => 0;
    public static int GetCurrencyTargetForStepIdx(int stepIdx) => 0;
    public static int GetChallengeLevelNumCalculatedByDifficulty(int stepNum) => stepNum;
    public static (int difficulty, int step) GetDifficultyAndStepCalculatedByChallengeLevel(int levelIndex) => (1, 1);
    public static int GetLevelIndexForPath() => 0;
    public static LevelProperties? GetLevelProperties(int index) => null;
    public static LevelProperties? GetLevelProperties(string challengeID, int index) => null;
    public static Reward[] GetRewardsChallengeLevel(string presentNum, int choosedDifficulty) => [];
    public static bool HandleStartPopup() => false;
    public static bool IsGoingToShowPopup() => false;
    public static bool HandleMoveToScreen() => false;
    public static bool IsGoingToMoveToScreen() => false;
    public static void ForceEndCurrentEvent() { }
    public static void CheckEvent() { }

    /// <summary>When a holiday begins and ends, and where its levels are.</summary>
    /// <param name="levelPathFormat">{0} stands for the number of the level's file, from 1.</param>
    /// <param name="levelCount">Of all difficulties together.</param>
    public sealed record ChallengesTimeSchedule(DateTime startTime, DateTime endTime, string id, string levelPathFormat, int levelCount);
}
