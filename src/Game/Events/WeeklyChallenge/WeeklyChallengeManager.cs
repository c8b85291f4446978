namespace Tumblebox;

/// <summary>One toy of the week to look out for.</summary>
[NotRunning]
public sealed class WeeklyChallengeManager : ManagerBase
{
    public static int levelGeneretedItems => 0;
    public static int levelItemsCollected => 0;
    public static IReadOnlyDictionary<string, WeeklyChallengeProperties> challenges => new Dictionary<string, WeeklyChallengeProperties>();

    public override void Init() { }

    /// <summary>Makes ready for a new attempt at a level.</summary>
    public static void Reset() { }
    public static bool IsFeatureActive() => false;
    public static bool IsChallengeActive() => false;
    public static bool IsSaleActive() => false;
    public static bool IsDoubleItems() => false;
    public static bool IsGoalItem(string id) => false;
    public static void OnItemCollected() { }
    public static WeeklyChallengeProperties? GetCurrentChallengeProperties() => null;
    public static void GiveDoubleItemsReward(int minutes) { }
    public static bool HandlePopup() => false;
    public static bool IsGoingToShowPopup() => false;
}
