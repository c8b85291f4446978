using System.Text.Json;

namespace Tumblebox;

/// <summary>
/// Plans the system's notifications for the time when nobody looks at the game: all of them anew each time it is left, none while it is there.
/// </summary>
public abstract class LocalNotificationManagerBase : ManagerBase
{
    Queue<LocalNotification>? m_notifications;

    /// <summary>Hours of the player's day, from the first up to but without the second, in which notifications come.</summary>
    public int displayWindowHourMin { get; protected set; }
    public int displayWindowHourMax { get; protected set; }

    /// <summary>The player wants them.</summary>
    protected abstract bool notificationsEnabled { get; }

    /// <summary>Those that the player clicked and the game has not acted on yet.</summary>
    protected Queue<LocalNotification> clicked => m_notifications ??= [];

    public override void Init()
    {
        (displayWindowHourMin, displayWindowHourMax) = (10, 22);
        Reminders.Start();
        if (Reminders.GetLaunchData() is { } data)
            OnClicked(data);
        Reminders.CancelAll();
        Reminders.OnClicked += OnClicked;
        m_initialized = true;
    }

    /// <summary>The same, or the next morning when it would come at night.</summary>
    public DateTime GetNotificationDate(DateTime date) =>
        date.Hour < displayWindowHourMin ? date.Date.AddHours(displayWindowHourMin)
        : date.Hour < displayWindowHourMax ? date
        : date.Date.AddDays(1).AddHours(displayWindowHourMin);

    public DateTime GetNotificationDate(TimeSpan delay) => GetNotificationDate(Clock.now + delay);

    /// <summary>All that the present state of the game gives reason for.</summary>
    protected abstract void ScheduleNotifications();

    /// <param name="date">Taken as it is, also at night.</param>
    /// <param name="until">When it isn't true any more.</param>
    /// <param name="isNews">It is about something, and worth more than a mere hello.</param>
    protected void ScheduleNotification(LocalNotification notification, DateTime date, bool repeatDaily, DateTime until, bool isNews)
    {
        var data = JsonNode.NewObject();
        data["name"] = notification.name;
        if (notification.payload != null)
            data["payload"] = notification.payload;
        Reminders.Plan(new(notification.title, notification.body, notification.smallIcon, notification.largeIcon, data.ToString(), date, repeatDaily, until, isNews));
    }

    protected override void Paused(bool isPaused)
    {
        if (!m_initialized || isPaused && !notificationsEnabled)
            return;
        Reminders.CancelAll();
        if (!isPaused)
            return;
        try
        {
            ScheduleNotifications();
        }
        finally
        {
            // Those before one that went wrong come all the same.
            Reminders.Keep();
        }
    }

    void OnClicked(string data)
    {
        var json = JsonNode.absent;
        try
        {
            json = JsonNode.Parse(data);
        }
        catch (JsonException)
        {
            Log.Warning("The game was opened by a notification that says nothing.");
        }
        clicked.Enqueue(new(json["name"].asString, payload: json["payload"] is { isAbsent: false } payload ? payload : null));
    }
}
