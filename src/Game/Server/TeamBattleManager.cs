namespace Tumblebox;

/// <summary>The contest between teams for the stars of their levels.</summary>
[NotRunning]
public sealed class TeamBattleManager : ManagerBase
{
    public enum Status { LOCKED, ACTIVE, COLLECTABLE, ENDED, ON_HOLD, OFFLINE }

    public static Status status => Status.LOCKED;
    public static bool isUnlocked => false;

    public override void Init() { }

    public static bool IsTeamBattleActive() => false;
    public static void TeamBattleStatus(Action? callback, bool forceWaitForData, bool forceUpdateTeamChest) { }
    public static void SendData(int level, int score, int stars) { }
    public static string? GetMyTeamRewardName() => null;
    public static string? GetMyUserRewardName() => null;
    public static bool HandlePopup() => false;
    public static bool IsGoingToShowPopup() => false;
    public static bool HandleForceRewardsPopup() => false;
    public static bool IsGoingToShowForceRewardsPopup() => false;
}
