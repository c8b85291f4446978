namespace Tumblebox;

/// <summary>Reminds players of what waits for them in the game.</summary>
[NotRunning]
public sealed class LocalNotificationsManager : LocalNotificationManagerBase
{
    static Queue<LocalNotification>? m_notifications;

    /// <summary>Those that the player tapped and the game has not acted on yet.</summary>
    public static Queue<LocalNotification> notifications => m_notifications ??= [];
    public sealed record NotificationProperties(string titleStringID, string bodyStringID, Func<IReadOnlyList<string>>? getEvents);
    public static IReadOnlyDictionary<string, NotificationProperties> catalogue => new Dictionary<string, NotificationProperties>();

    public override void Init() { }
    public static void ScheduleDebugNotification(string name, string eventKey) { }
}
