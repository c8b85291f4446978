namespace Tumblebox;

/// <summary>Three kinds of finds that complete a picture.</summary>
[NotRunning]
public sealed class PictureEventManager : ManagerBase
{
    public enum Status { LOCKED, ACTIVE, DONE, EXTEND_POTENTIAL, OVER, OFFLINE }

    public static Status status => Status.LOCKED;
    public static bool isUnlocked => false;

    /// <summary>Null while no such event runs.</summary>
    public static PictureEventProperties? properties => null;

    /// <summary>Found in the running level, by kind.</summary>
    public static int m_commonCollectedCount { get; set; }
    public static int m_mediumCollectedCount { get; set; }
    public static int m_rareCollectedCount { get; set; }
    public sealed record EventTimeSchedule(DateTime startTime, DateTime endTime, int visualEventId);
    public static IReadOnlyList<EventTimeSchedule> eventsTimeSchedule => [];
    public static bool isCurrentEventLoad => false;

    public override void Init() { }

    public static void TryToUnlock() { }
    public static void OnItemCollect(string itemId) { }
    public static bool IsInTutorailMainStep() => false;

    /// <summary>The kinds of things that a part of the picture needs.</summary>
    public static IReadOnlyList<int> MainStepToStepNums(int mainStep) => [];
    public static void ResetAnalyticsTotalItemLevel() { }
    public static int[] GeneratesItemsCountForLevel() => [];
    public static bool IsCurrencyAlreadyFullForStep(int step) => false;
    public static Reward[] GetRewards(string presentNum) => [];
    public static bool HandleStartPopup() => false;
    public static bool IsGoingToShowStartPopup() => false;
    public static bool HandleMoveToScreen() => false;
    public static bool IsGoingToMoveToScreen() => false;
    public static bool HandleExtendPopup() => false;
    public static bool IsGoingToShowExtendPopup() => false;
    public static bool HandleDeepLinkPopup() => false;
    public static bool IsGoingToShowDeepLinkPopup() => false;
    public static void ForceEndCurrentEvent() { }
    public static void CheckEvent() { }
}
