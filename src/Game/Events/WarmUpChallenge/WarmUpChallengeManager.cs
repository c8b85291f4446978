namespace Tumblebox;

/// <summary>A few things to find before a bigger event begins.</summary>
[NotRunning]
public sealed class WarmUpChallengeManager : ManagerBase
{
    public enum Status { LOCKED, NON_ACTIVE, ACTIVE, OFFLINE }

    public const int NUM_OF_TIERS = 4;

    public static Status status => Status.LOCKED;
    public static bool CanCollect => false;
    public static int itemsGenerated => 0;
    public static bool atLeastOneChestAvailable => false;

    /// <summary>Null while none runs.</summary>
    public static WarmUpChallengeEvent? currentEvent => null;
    public static IReadOnlyDictionary<string, WarmUpChallengeEvent> events => new Dictionary<string, WarmUpChallengeEvent>();

    public static IReadOnlyList<string> GetNotificationsStringIDs() => [];

    public override void Init() { }

    public static void TryToUnlock() { }
    public static int GetItemsForLevel() => 0;
    public static void SetItemsGenerated(int items) { }
    public static void CollectItems(int count) { }
    public static int GetMaxTierTarget() => 0;
    public static Reward[] GetCurrentRewards() => [];
    public static void OnRewardCollected() { }
    public static bool HandleForceEventPopup() => false;
    public static bool IsGoingToShowPopup() => false;
    public static int GetTierTarget(int tierIdx) => 0;
    public static void RefreshStatus(bool force) { }
}
