namespace Tumblebox;

/// <summary>
/// Puts another game between the levels now and then: it is up when the player reaches certain levels, and the level itself comes after it is won or
/// skipped. What was won is revealed at home.
/// </summary>
public sealed class MiniGamesManager : ManagerBase
{
    public enum Status { LOCKED, UNLOCKED }

    /// <param name="nextLevelIndexGameActive">The player's level when the game is up next, the first being 0; -1 for never.</param>
    /// <param name="innerIndexInSet">Which of the game's own levels that is; -1 for none.</param>
    public readonly record struct CalcLevelResult(int nextLevelIndexGameActive, int innerIndexInSet);

    const string PATH = "JSON/MiniGames.json";
    const string DEFAULT_SET = "1";

    static Dictionary<string, MiniGameProperties>? m_games;

    string m_lastGameIdOnLevelStarted = "";

    public static event Action? OnUnlocked;

    /// <summary>Null when one was up, and none is now.</summary>
    public static event Action<MiniGameProperties?>? onChanged;

    public static MiniGamesManager instance => Current<MiniGamesManager>();

    public static IReadOnlyDictionary<string, MiniGameProperties> games => m_games ??= [];

    /// <summary>Null when the next level is a regular one.</summary>
    public static MiniGameProperties? currentGame { get; private set; }

    /// <summary>For testers; -1 for none.</summary>
    public static int constantInnerLevelIndex { get; set; }

    /// <summary>Which of the current game's own levels is up.</summary>
    public static int currentGameInnerLevelIndex { get; private set; }

    /// <summary>The player's level when the next game is up; -1 when none is to come.</summary>
    public static int nextLevelIdxHasMiniGame { get; private set; }

    /// <summary>A game has just come up, which home has yet to show.</summary>
    public static bool needMapAppearsAnimation { get; set; }
    public static Status status { get; private set; }

    public static int minimumLevel => Config.GetValue("miniGames.minimumLevel", 0) - 1;
    public static bool isUnlocked => Config.GetValue("miniGames.enabled", false) && Profile.progress.level >= minimumLevel;

    /// <summary>In seconds.</summary>
    public static int levelDuration => Config.GetValue("miniGames.levelDuration", 0);

    static ProfileMiniGames progress => Profile.miniGames;

    public override void Init()
    {
        constantInnerLevelIndex = -1;
        RefreshStatus();
        Load();
        RefreshCurrentMiniGame();
        m_initialized = true;
    }

    public static void Load()
    {
        m_games = [];
        foreach (var (id, game) in JSONUtils.LoadResource(PATH)["games"].members)
            m_games.Add(id, new(id, game));
    }

    /// <summary>Finds out which game is up at the player's level. The first in the catalogue goes first.</summary>
    public static void RefreshCurrentMiniGame()
    {
        var last = currentGame;
        currentGame = null;
        currentGameInnerLevelIndex = nextLevelIdxHasMiniGame = -1;
        if (isUnlocked)
            FindCurrentGame();
        if (currentGame != null || last != null)
            Events.Raise(onChanged, currentGame);
    }

    public static bool IsActiveOnLevel() => currentGame != null;

    public static MiniGameProperties? GetGameProperties(string id) => games.GetValueOrDefault(id);

    public static Reward[]? GetCurrentMiniGameReward() => currentGame == null ? null : RewardManager.GetRewards(currentGame.rewardName);

    /// <summary>What was won and not revealed yet.</summary>
    public static Reward[]? GetAvailableReward() =>
        GetGameProperties(progress.availableRewardGameId) is { } game ? RewardManager.GetRewards(game.rewardName) : null;

    /// <summary>Whether home has a prize to reveal.</summary>
    public static bool HandleRewardPopup() => GetAvailableReward() is { Length: > 0 };

    public static void ResetAvailableReward()
    {
        progress.availableRewardGameId = "";
        Profile.Save();
    }

    /// <summary>The prize waits at home.</summary>
    public void CurrentLevelCompleted()
    {
        progress.availableRewardGameId = m_lastGameIdOnLevelStarted;
        FinishCurrentLevel();
    }

    /// <summary>On to the regular level, without a prize.</summary>
    /// <param name="biLocation">Where the player chose so.</param>
    public static void SkipCurrentLevel(string biLocation)
    {
        AnalyticsManager.ReportEvent("miniGameSkipped",
            "gameName", currentGame?.id ?? "", "miniGameLevel", currentGameInnerLevelIndex + 1, "miniGameSkippedLocation", biLocation);
        FinishCurrentLevel();
    }

    /// <summary>The player has reached the next level.</summary>
    public static void OnRegularLevelVictory()
    {
        RefreshCurrentMiniGame();
        needMapAppearsAnimation = IsActiveOnLevel();
    }

    public static void TryToUnlock()
    {
        if (status != Status.LOCKED || !isUnlocked)
            return;
        RefreshStatus();
        RefreshCurrentMiniGame();
        Events.Raise(OnUnlocked);
    }

    /// <param name="currentLevelNum">The first level is 1.</param>
    public static CalcLevelResult CalcActiveLevels(MiniGameProperties.ActiveLevelsSetProperties set, int currentLevelNum)
    {
        var levels = set.activeLevels;
        var last = levels.Count == 0 ? 0 : levels[^1];
        if (last >= currentLevelNum)
        {
            var inner = levels.IndexOf(currentLevelNum);
            if (inner < 0)
                inner = levels.FindIndex(level => level > currentLevelNum);
            return new(levels[inner] - 1, inner);
        }
        var interval = set.levelsIntervalAfterMax;
        if (interval <= 0)
            return new(-1, -1);
        var (passed, rest) = Math.DivRem(currentLevelNum - last, interval);
        return new(last + interval * (rest == 0 ? passed : passed + 1) - 1, levels.Count + passed);
    }

    protected override void Follow() => TryToUnlock();

    protected override void Enable()
    {
        ShelvesLevel.OnStarted += OnLevelStarted;
        ShelvesLevel.OnVictory += OnLevelVictory;
        CloudSaveManager.OnDataRestored += OnDataRestored;
    }

    protected override void Disable()
    {
        ShelvesLevel.OnStarted -= OnLevelStarted;
        ShelvesLevel.OnVictory -= OnLevelVictory;
        CloudSaveManager.OnDataRestored -= OnDataRestored;
    }

    static void RefreshStatus() => status = isUnlocked ? Status.UNLOCKED : Status.LOCKED;

    static void FindCurrentGame()
    {
        var level = Profile.progress.level;
        // The game of this level may be over: then it is the next one's turn.
        var number = level + (progress.lastlevelIdxComplete == level ? 2 : 1);
        foreach (var game in games.Values)
        {
            var chosen = Config.GetValue($"miniGames.activeLevelsSets.{game.id}", DEFAULT_SET);
            var (next, inner) = CalcActiveLevels(game.activeLevelsSets.GetValueOrDefault(chosen) ?? game.activeLevelsSets[DEFAULT_SET], number);
            currentGameInnerLevelIndex = inner;
            // Nobody begins with another game.
            if (next >= 1 && (nextLevelIdxHasMiniGame < 0 || next < nextLevelIdxHasMiniGame))
                nextLevelIdxHasMiniGame = next;
            if (inner < 0 || nextLevelIdxHasMiniGame != level)
                continue;
            currentGame = game;
            return;
        }
    }

    static void FinishCurrentLevel()
    {
        progress.lastlevelIdxComplete = Profile.progress.level;
        progress.levelAttempts = 0;
        Profile.Save();
        RefreshCurrentMiniGame();
    }

    void OnLevelStarted(ShelvesLevel level) => m_lastGameIdOnLevelStarted = currentGame?.id ?? "";

    void OnLevelVictory(ShelvesLevel level) => CurrentLevelCompleted();

    /// <summary>The player is at another level now.</summary>
    void OnDataRestored()
    {
        RefreshStatus();
        RefreshCurrentMiniGame();
    }
}
