namespace Tumblebox;

/// <summary>A tournament that pays more for every win in a row.</summary>
[NotRunning]
public sealed class WinStreakManager : ManagerBase
{
    public enum Status { LOCKED, FORCE_LOCKED, NO_EVENT_AVAILABLE, ACTIVE, OVER, OFFLINE }

    public static Status status => Status.LOCKED;
    public static TimeSpan timeRemaining => TimeSpan.Zero;
    public static bool crownHighRewardsTestActive => false;
    public readonly record struct TimingData(DateTime startTime, DateTime endTime);

    public override void Init() { }

    public static void TryToUnlock() { }
    public static bool IsWinStreakKnownAsActive() => false;
    public static int GetCurrentMultiplier(int level) => 0;
    public static int GetUserRank(bool force) => 0;
    public static string? GetRewardName(int rank) => null;
    public static bool HandleAutoActions(int currency) => false;
    public static bool IsGoingToShowPopup(int currency) => false;
    public static TimingData GetNextEventTiming() => default;
    public static void ResetTournament() { }
    public static void RefreshStatus() { }
    public static bool TryStartsNewTournament() => false;
}
