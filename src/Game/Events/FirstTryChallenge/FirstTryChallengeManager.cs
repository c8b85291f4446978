namespace Tumblebox;

/// <summary>Levels won at the first try; whoever fails is out.</summary>
[NotRunning]
public sealed class FirstTryChallengeManager : ManagerBase
{
    public enum Status { LOCKED, NON_ACTIVE, PENDING, COOLDOWN, ACTIVE, OVER, OFFLINE }

    public static event Action OnCompleted { add { } remove { } }

    public static Status status => Status.LOCKED;
    public static bool CanCollect => false;
    public static bool isCollectedOnLastLevel => false;
    public static int currentTierIdx => 0;
    public static int currentTierTarget => 0;

    public static bool finishedAfterCheckpointAtLeastOnceInEvent() => false;

    public override void Init() { }

    public static void TryToUnlock() { }
    public static void RefreshStatus(bool force) { }
    public static void ResetCurrentChallenge() { }
    public static void OnLevelLost(bool ignoreStatus) { }
    public static string GetScreenName() => "firstTryChallenge";
    public static bool ShouldOpenScreenFromGamePlay() => false;
    public static int GetActivePlayersCount() => 0;

    /// <summary>The names of those who failed at the level before.</summary>
    public static IReadOnlyList<string> GetBotsLossAtLastLevel(int current) => [];
    public static Reward[] GetRewardsByTierIndex(int tierIndex, bool divide) => [];
    public static Reward[] GetAllPlayersFinalReward() => [];
    public static bool HandlePopup() => false;
    public static bool IsGoingToShowPopup() => false;
    public static bool handleStartPopup() => false;
    public static bool IsGoingToShowStartPopup() => false;
    public static bool handleTimeUpPopup() => false;
    public static bool IsGoingToShowTimeUpPopup() => false;
    public static void SetConsecutiveWin(int wins) { }
    public static int GetMaxTarget() => 0;
    public static DateTime GetNextEventStartTime() => default;
}
