namespace Tumblebox;

/// <summary>Wins in a row crown the player and bring gifts into the next level.</summary>
[NotRunning]
public sealed class CrownRushManager : ManagerBase
{
    public static bool isActive => false;

    /// <summary>0 without a crown.</summary>
    public static int currentLevel => 0;
    public static int maxNumOfLevels => 0;

    /// <summary>What each level of the crown brings; the first is 1.</summary>
    public static IReadOnlyDictionary<int, CrownRushPrizeConfig> prizes => new Dictionary<int, CrownRushPrizeConfig>();

    /// <summary>The crown rose, and nobody has shown it yet.</summary>
    public static bool isLevelUp { get; set; }

    public override void Init() { }

    public static void OnLevelLost() { }
    public static void CheatSetLevel(int level) { }
    public static bool HandlePopup() => false;
    public static bool IsGoingToShowPopup() => false;
}
