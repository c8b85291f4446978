namespace Tumblebox;

/// <summary>A game of hidden cards, played between levels.</summary>
[NotRunning]
public sealed class CardsShuffleManager : ManagerBase
{
    public enum Status { LOCKED, ACTIVE, COOLDOWN, OVER, OFFLINE }

    public static Status status => Status.LOCKED;
    public sealed record EventTimeSchedule(DateTime startTime, DateTime endTime, string eventId);
    public const int MAX_STEPS = 25;
    public static IReadOnlyList<EventTimeSchedule> eventsTimeSchedule => [];
    public static bool isCurrentEventLoad => false;

    public static IReadOnlyList<string> GetNotificationsStringIDs() => [];

    public override void Init() { }

    public static void TryToUnlock() { }
    public static string GetCurrentScreenName() => "";
    public static bool HandleStartPopup() => false;
    public static bool IsGoingToShowPopup() => false;
    public static void ForceEndCurrentEvent() { }
    public static void CheckEvent() { }
}
