namespace Tumblebox;

/// <summary>Reminds players of what waits for them in the game. What is planned follows from the state in which they leave it.</summary>
public sealed partial class LocalNotificationsManager : LocalNotificationManagerBase
{
    const string SMALL_ICON = "icon_0";
    const string LARGE_ICON = "icon_1";
    const string NO_BREAK = "<NOBR>";
    const string END_OF_NO_BREAK = "</NOBR>";
    const double DEBUG_DELAY = 5;

    public static LocalNotificationsManager instance => Current<LocalNotificationsManager>();

    /// <summary>Those that the player clicked and the game has not acted on yet.</summary>
    public static Queue<LocalNotification> notifications => instance == null ? new() : instance.clicked;

    static List<(string name, string eventKey)> debugNotifications => field ??= [];

    protected override bool notificationsEnabled => Profile.settings.general.notifications;

    public override void Init()
    {
        base.Init();
        (displayWindowHourMin, displayWindowHourMax) = (Config.GetValue("notifications.minHour", 0), Config.GetValue("notifications.maxHour", 0));
    }

    /// <summary>For testers: comes a few seconds after the game is left.</summary>
    public static void ScheduleDebugNotification(string name, string eventKey)
    {
        if (properties.ContainsKey(name))
            debugNotifications.Add((name, eventKey));
    }

    protected override void ScheduleNotifications()
    {
        foreach (var (name, eventKey) in debugNotifications)
            ScheduleNotification(name, Clock.now.AddSeconds(DEBUG_DELAY), eventKey);
        debugNotifications.Clear();
        if (Config.GetValue("notifications.basicEnabled", false))
            ScheduleBasicNotifications();
        if (Config.GetValue("notifications.motivationalEnabled", false))
            ScheduleMotivationalNotifications();
    }

    /// <summary>What has no text, or none just now, is left out.</summary>
    /// <param name="eventKey">Of which event; empty for notifications that have the same texts for all.</param>
    /// <param name="remaining">How long what it is about still runs, from now on; null when that doesn't matter.</param>
    void ScheduleNotification(string name, DateTime date, string eventKey = "", TimeSpan? remaining = null)
    {
        if (!properties.TryGetValue(name, out var row))
            return;
        var title = StringManager.GetString(Fill(row.titleStringID, eventKey));
        var body = StringManager.GetString(Fill(row.bodyStringID, eventKey));
        if (title == null || body == null)
            return;
        if (!TryFillIn(ref title, row.getTitleParameter) || !TryFillIn(ref body, row.getBodyParameter))
            return;
        var level = $"{Profile.progress.level + 1}";
        (title, body) = (Fill(title, level), Fill(body, level));
        // Nobody wants to read yesterday's.
        var until = date.Date.AddDays(1);
        if (remaining is { } left && Clock.now + left < until)
            until = Clock.now + left;
        if (until <= date)
            return;
        var isNews = !name.StartsWith("comeBack", StringComparison.Ordinal) && !name.StartsWith("motivational", StringComparison.Ordinal);
        ScheduleNotification(new LocalNotification(name, Join(title), Join(body), Or(row.smallIcon, SMALL_ICON), Or(row.largeIcon, LARGE_ICON)), date, repeatDaily: false, until, isNews);

        static string Fill(string format, string value) => value.Length == 0 ? format : string.Format(format, value);

        static bool TryFillIn(ref string text, Func<string?>? getParameter)
        {
            var parameter = getParameter?.Invoke();
            text = Fill(text, parameter ?? "");
            return getParameter == null || parameter != null;
        }

        static string Join(string text) => text.Replace(NO_BREAK, "").Replace(END_OF_NO_BREAK, "");
        static string Or(string icon, string otherwise) => icon.Length > 0 ? icon : otherwise;
    }
}
