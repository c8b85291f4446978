namespace Tumblebox;

/// <summary>A race for a number of wins without a loss between them.</summary>
[NotRunning]
public sealed class NoLossRaceManager : ManagerBase
{
    public enum Status { LOCKED, NON_ACTIVE, PENDING, ACTIVE, OVER, OFFLINE }

    public static Status status => Status.LOCKED;
    public static bool CanCollect => false;
    public static bool isCollectedOnLastLevel => false;

    public override void Init() { }

    public static void TryToUnlock() { }
    public static bool IsRaceActive() => false;
    public static void OnLevelLost() { }
    public static int GetLocalConsecutiveWins() => 0;
    public static int GetUserRank(bool force) => 0;
    public static Reward[]? GetRewards(int tierIdx) => null;
    public static bool HandlePopup() => false;
    public static bool IsGoingToShowPopup() => false;
    public static bool HandleStartPopup() => false;
    public static bool IsGoingToShowStartPopup() => false;
    public static void ResetRace(bool resetTier) { }
    public static void RefreshStatus() { }
    public static DateTime GetNextEventStartTime() => default;
    public static int GetNumOfTiers() => 0;
}
