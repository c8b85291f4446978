namespace Tumblebox;

// When a notification comes. All but the motivational ones keep to the player's day.
public partial class LocalNotificationsManager
{
    const int MOTIVATIONAL_HOUR = 20;

    static DateTime utcNow => OnlineTimeManager.utcNow;

    static bool IsReady<T>() where T : ManagerBase => Current<T>() != null && Current<T>().initialized;

    /// <summary>There is nearly enough of something.</summary>
    /// <param name="isStrict">The share itself isn't enough.</param>
    static bool IsNear(float has, float needs, float share, bool isStrict = false) =>
        needs >= 1 && has < needs && (isStrict ? has / needs > share : has / needs >= share);

    void After(string name, TimeSpan delay, string eventKey = "", TimeSpan? remaining = null) => ScheduleNotification(name, GetNotificationDate(delay), eventKey, remaining);

    void AfterIfPositive(string name, TimeSpan delay, string eventKey = "", TimeSpan? remaining = null)
    {
        if (delay > TimeSpan.Zero)
            After(name, delay, eventKey, remaining);
    }

    void BeforeEnd(string name, TimeSpan remaining, double hours, string eventKey = "") => AfterIfPositive(name, remaining - TimeSpan.FromHours(hours), eventKey, remaining);

    /// <summary>Only while what it is about still runs then, also when the night has put it off.</summary>
    /// <param name="isStrict">The last moment is too late.</param>
    void WhileRunning(string name, TimeSpan delay, TimeSpan remaining, bool isStrict = false, string eventKey = "")
    {
        var date = GetNotificationDate(delay);
        if (delay > TimeSpan.Zero && (isStrict ? date - Clock.now < remaining : date - Clock.now <= remaining))
            ScheduleNotification(name, date, eventKey, remaining);
    }

    /// <summary>Of all that are still to come, the next.</summary>
    void NextStart(string name, IEnumerable<(DateTime start, string eventKey)> events, TimeSpan offset = default)
    {
        if (!OnlineTimeManager.ready)
            return;
        var next = events.Where(static e => e.start > utcNow).OrderBy(static e => e.start).FirstOrDefault();
        if (next.start != default)
            After(name, next.start - utcNow + offset, next.eventKey);
    }

    /// <summary>An event that begins at the same time each week, of which the last or the next beginning is known.</summary>
    void WeeklyStart(string name, DateTime start, DateTime now, TimeSpan offset = default)
    {
        if (!OnlineTimeManager.ready || start == default)
            return;
        var delay = start - now;
        if (delay <= TimeSpan.Zero && delay >= -TimeSpan.FromDays(7))
            delay += TimeSpan.FromDays(7);
        if (delay >= TimeSpan.Zero)
            After(name, delay + offset);
    }

    /// <summary>For who hasn't begun a day after the start. Whoever came late has less than that.</summary>
    void FirstDay(string name, DateTime start, TimeSpan remaining, string eventKey = "") => WhileRunning(name, start - utcNow + TimeSpan.FromDays(1), remaining, eventKey: eventKey);

    /// <summary>Two different ones, on the next two evenings.</summary>
    void ScheduleMotivationalNotifications()
    {
        var ids = Enumerable.Range(1, MOTIVATIONAL).Select(static i => $"motivational{i}").ToArray();
        Utils.Shuffle(ids);
        var isLate = Clock.now.Hour >= MOTIVATIONAL_HOUR;
        var first = Clock.now.Date.AddDays(isLate ? 1 : 0).AddHours(MOTIVATIONAL_HOUR);
        ScheduleNotification(ids[isLate ? 1 : 0], first);
        ScheduleNotification(ids[isLate ? 3 : 1], first.AddDays(1));
    }
}
