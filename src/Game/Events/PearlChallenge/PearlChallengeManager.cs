namespace Tumblebox;

/// <summary>Pearls that lie in levels buy things from a shelf.</summary>
[NotRunning]
public sealed class PearlChallengeManager : ManagerBase
{
    public enum Status { LOCKED, OFFLINE, ACTIVE, EXTENDED, NON_ACTIVE }

    public static Status status => Status.LOCKED;
    public static int generatedPearlsCount => 0;

    public override void Init() { }

    public static void TryToUnlock() { }
    public static bool IsChallengeActive() => false;
    public static int GeneratesPearlsCountForLevel() => 0;
    public static void CollectPearls(int count) { }
    public static Reward[] GetFinalRewards() => [];
    public static bool HandleStartEventPopup() => false;
    public static bool IsGoingToShowStartPopup() => false;
    public static bool HandleReminderEventPopup() => false;
    public static bool IsGoingToShowReminderPopup() => false;
    public static void MarkShowedReminderPopup() { }
    public static void ResetChallengeValues() { }
    public static void CalculatesNewEvent() { }
}
