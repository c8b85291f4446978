namespace Tumblebox.Services;

/// <summary>
/// Tells players of a game that they don't look at. What is planned lies in "reminders.json" in the player's folder. It is shown, by the system's own
/// program for it, while the game is put aside; a click brings the window back and starts the game once more, so to say, with <see cref="ARGUMENT"/>.
/// </summary>
public static class Reminders
{
    /// <summary>Stands before what the reminder carries.</summary>
    public const string ARGUMENT = "--notification";

    /// <summary>The clock runs on while the computer sleeps, and a longer wait doesn't.</summary>
    static readonly TimeSpan LOOKS = TimeSpan.FromSeconds(20);

    static List<Reminder>? m_planned;
    static CancellationTokenSource? m_waiting;
    static ReminderCard? m_card;

    /// <summary>The player has clicked one while the game was minimised.</summary>
    public static event Action<string>? OnClicked;

    public static IReadOnlyList<Reminder> planned => m_planned ??= [];

    static string path => Path.Combine(Folders.persistent, "reminders.json");

    /// <summary>What the reminder carried by which the game was started; null when it was started otherwise.</summary>
    public static string? GetLaunchData() => Find(App.arguments);

    public static void Start()
    {
        App.OnCalled += static arguments =>
        {
            if (Find(arguments) is { } data)
                Events.Raise(OnClicked, data);
        };
        // Nobody would answer a click.
        App.OnQuit += static () =>
        {
            m_waiting?.Cancel();
            m_card?.Dispose();
        };
    }

    public static void Plan(Reminder reminder) => (m_planned ??= []).Add(reminder);

    public static void CancelAll()
    {
        m_waiting?.Cancel();
        m_waiting = null;
        if (planned.Count == 0 && !File.Exists(path))
            return;
        m_planned!.Clear();
        Write(static () => File.Delete(path));
    }

    /// <summary>All that is <see cref="planned"/> counts from now on.</summary>
    public static void Keep()
    {
        Reminder[] reminders = [.. planned.OrderBy(static r => r.time)];
        Write(() => SafeFile.Write(path, JsonNode.NewArray(reminders.Select(static r => r.ToJson())).ToString(indented: true)));
        if (!App.hasWindow)
            return;
        m_waiting?.Cancel();
        m_waiting = new();
        var cancelled = m_waiting.Token;
        // The game stands still while it is minimised.
        Task.Run(() => ShowBest(reminders, cancelled), cancelled);
    }

    /// <summary>One at a time: the best of those that are still true, or none.</summary>
    /// <param name="seen">What was due before that is not brought up again.</param>
    public static Reminder? FindBest(IEnumerable<Reminder> reminders, Reminder? shown, DateTime seen, DateTime now) => reminders
        .Where(r => r.time <= now && r.until > now && (r == shown || r.time > seen)).OrderBy(static r => r.isNews).ThenBy(static r => r.time).LastOrDefault();

    /// <summary>The file only tells what is planned: whoever holds it takes no reminder from the player.</summary>
    static void Write(Action change)
    {
        try
        {
            change();
        }
        catch (Exception error) when (SafeFile.IsRefusal(error))
        {
            Log.Warning($"The list of reminders stays as it was: {error.Message}");
        }
    }

    static async Task ShowBest(Reminder[] reminders, CancellationToken cancelled)
    {
        using var card = m_card = new();
        Reminder? shown = null;
        for (var seen = DateTime.MinValue; !cancelled.IsCancellationRequested;)
        {
            var now = Clock.now;
            var best = FindBest(reminders, shown, seen, now);
            if (best != shown)
                card.Show(best);
            (shown, seen) = (best, now);
            await Task.Delay(LOOKS, cancelled).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }

    static string? Find(IReadOnlyList<string> arguments)
    {
        for (var i = 0; i < arguments.Count - 1; i++)
        {
            if (arguments[i] == ARGUMENT)
                return arguments[i + 1];
        }
        return null;
    }
}
