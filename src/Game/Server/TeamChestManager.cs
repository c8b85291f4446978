namespace Tumblebox;

/// <summary>The chest that a team fills together with keys found in levels.</summary>
[NotRunning]
public sealed class TeamChestManager : ManagerBase
{
    public enum Status { LOCKED, ACTIVE, COLLECTABLE, ENDED, ON_HOLD, OFFLINE }

    public static Status status => Status.LOCKED;

    /// <summary>Keys found in the running level.</summary>
    public static int m_teamChestKeyCollectCount { get; set; }

    public override void Init() { }

    public static void TryToUnlock() { }
    public static bool IsTeamChestActive() => false;
    public static void TeamChestStatus(Action? callback, bool forceWaitForData) { }
    public static bool atLeastOneChestAvailable() => false;
    public static void OnTeamChestKeyCollected() { }
    public static int GeneratesKeysCountForLevel() => 0;
    public static void SendData(int level, int score, int stars) { }
    public static string GetRewardName(string reward) => "";
    public static bool HandlePopup() => false;
    public static bool IsGoingToShowPopup() => false;
    public static bool HandleForceRewardsPopup() => false;
    public static bool IsGoingToShowForceRewardPopup() => false;
    public static bool HandlePreEventPopup() => false;
    public static bool IsGoingToShowPreEventPopup() => false;
}
