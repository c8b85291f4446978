namespace Tumblebox;

/// <summary>Wins in a row pile up crowns, and the more there are, the more falls onto the board of the next level. A loss takes all of them.</summary>
/// <remarks>
/// The running level keeps its crowns, the profile doesn't: whoever closes the game to escape a loss comes back without them.
/// </remarks>
public sealed class CrownRushManager : ManagerBase
{
    public const int MAX_LEVELS_NORMAL = 3;
    public const int MAX_LEVELS_WIN_STREAK = 4;

    static Dictionary<int, CrownRushPrizeConfig>? m_prizes;

    public static CrownRushManager instance => Current<CrownRushManager>();

    public static bool isOn => Config.GetValue("crownRush.enabled", false);

    /// <summary>Counted from 1, as the player sees it.</summary>
    public static int unlockLevel => Config.GetValue("crownRush.unlockLevel", 0);
    public static bool isActive => Profile.progress.level + 1 >= unlockLevel && isOn;

    /// <summary>So many crowns; 0 for none. A fourth outlives its tournament until the next win.</summary>
    public static int currentLevel { get; private set; }
    public static int maxNumOfLevels => WinStreakManager.IsWinStreakKnownAsActive() ? MAX_LEVELS_WIN_STREAK : MAX_LEVELS_NORMAL;

    /// <summary>By the number of crowns, from 1.</summary>
    public static IReadOnlyDictionary<int, CrownRushPrizeConfig> prizes => m_prizes ??= [];

    /// <summary>The last win has changed the crowns, and nobody has shown it yet.</summary>
    public static bool isLevelUp { get; set; }

    public override void Init()
    {
        RefreshPrizes();
        TakeKept();
        CloudSaveManager.OnDataRestored += TakeKept;
        m_initialized = true;
    }

    /// <summary>Null without a crown.</summary>
    public static CrownRushPrizeConfig? GetCurrentPrize() => prizes.GetValueOrDefault(currentLevel);

    /// <summary>Takes over what the configuration says now.</summary>
    public static void RefreshPrizes()
    {
        m_prizes ??= [];
        for (var crowns = 1; crowns <= MAX_LEVELS_WIN_STREAK; crowns++)
            m_prizes[crowns] = new(crowns == MAX_LEVELS_WIN_STREAK && WinStreakManager.crownHighRewardsTestActive ? "crown4Test" : $"crown{crowns}");
    }

    public static bool IsGoingToShowPopup() => Profile.progress.level + 1 == unlockLevel && isOn && !Profile.progress.crownRushIntroShown;

    /// <summary>The first crown is a gift.</summary>
    /// <returns>Whether there is something to explain.</returns>
    public static bool HandlePopup()
    {
        if (!IsGoingToShowPopup())
            return false;
        currentLevel = 1;
        Profile.progress.crownRushIntroShown = true;
        Keep();
        return true;
    }

    public static void OnLevelLost()
    {
        if (!isActive)
            return;
        RefreshPrizes();
        currentLevel = 0;
        isLevelUp = false;
    }

    /// <summary>The tournament may be over, and the fourth crown with it.</summary>
    public static void RefreshCrownLevel()
    {
        if (!isActive)
            return;
        currentLevel = Math.Min(currentLevel, maxNumOfLevels);
        Keep();
    }

    public static void CheatSetLevel(int level)
    {
        currentLevel = Math.Clamp(level, 0, maxNumOfLevels);
        Keep();
    }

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

    static void TakeKept() => currentLevel = Math.Clamp(Profile.progress.crownRushLevel, 0, MAX_LEVELS_WIN_STREAK);

    static void OnLevelStarted(Level level)
    {
        if (!isActive || level.mode != Level.Mode.STANDARD)
            return;
        RefreshPrizes();
        isLevelUp = false;
        Profile.progress.crownRushLevel = 0;
        Profile.Save();
    }

    static void OnLevelVictory(Level level)
    {
        if (!isActive || level.mode != Level.Mode.STANDARD)
            return;
        var before = currentLevel;
        currentLevel = Math.Min(currentLevel + 1, maxNumOfLevels);
        isLevelUp = currentLevel != before;
        Keep();
    }

    static void Keep()
    {
        RefreshPrizes();
        Profile.progress.crownRushLevel = currentLevel;
        Profile.Save();
    }
}
