namespace Tumblebox;

/// <summary>Who collects most stars in two days, against players made up by the game.</summary>
[NotRunning]
public sealed class StarTournamentManager : ManagerBase
{
    public enum Status { LOCKED, FORCE_LOCKED, NO_EVENT_AVAILABLE, ACTIVE, OVER, OFFLINE }

    public static Status status => Status.LOCKED;
    public readonly record struct TimingData(DateTime startTime, DateTime endTime);

    public override void Init() { }

    public static void TryToUnlock() { }
    public static void ResetTournament() { }
    public static void TryStartsNewTournament() { }
    public static void RefreshStatus() { }
    public static int GetCurrentChest() => 0;
    public static Reward[] GetChestRewards(string presentNum) => [];
    public static int GetUserRank(bool force) => 0;
    public static string? GetRewardName(int rank) => null;
    public static bool HandleAutoActions(int starsAmount) => false;
    public static bool IsGoingToShowPopup(int starsAmount) => false;
    public static TimingData GetNextEventTiming(bool ignoreCurrentEvent) => default;
}
