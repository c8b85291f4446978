namespace Tumblebox;

/// <summary>Things found in levels pay for painting a scene.</summary>
[NotRunning]
public sealed class DecorationEventManager : ManagerBase
{
    public enum Status { LOCKED, ACTIVE, DONE, OVER, OFFLINE }

    /// <summary>How many painted places bring a prize.</summary>
    public static ReadOnlySpan<int> STEPS_AMOUNT_TO_REWARDS => [3, 6, 10];

    public static Status status => Status.LOCKED;

    /// <summary>Found in the running level.</summary>
    public static int m_currencyCollectedCount { get; set; }
    public sealed record EventTimeSchedule(DateTime startTime, DateTime endTime, int visualEventId);
    public static IReadOnlyList<EventTimeSchedule> eventsTimeSchedule => [];
    public static bool isCurrentEventLoad => false;

    public override void Init() { }

    public static void TryToUnlock() { }
    public static void OnItemCollect() { }
    public static int GeneratesItemsCountForLevel() => 0;
    public static int GetStepsAmountDone() => 0;
    public static Reward[] GetRewards(int prizeNum) => [];
    public static bool HandleStartPopup() => false;
    public static bool IsGoingToShowPopup() => false;
    public static bool HandleMoveToScreen() => false;
    public static bool IsGoingToMoveToScreen() => false;
    public static void ForceEndCurrentEvent() { }
    public static void CheckEvent() { }
}
