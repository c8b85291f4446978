using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>
/// The game without a window: as fast as the processor allows, the same from run to run, with touches and keys from a
/// script.
/// </summary>
public sealed class HeadlessHost : Host
{
    readonly List<string> m_errors = [];
    readonly Queue<(bool isTouch, Action act)> m_script = new();

    /// <summary>Seconds a frame.</summary>
    public double frameTime { get; set; } = 1 / 60.0;
    public int seed { get; set; } = 1;

    /// <summary>What players, devices and purchases are numbered by, from start to start. Without it no run has the same numbers as another.</summary>
    public Random? dice { get; set; }

    /// <summary>The wall clock at the start. Its zone is UTC, wherever the machine stands.</summary>
    public DateTime clock { get; set; } = new(2030, 5, 15, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>Where the game keeps its files. Without one every start finds an empty folder, never the player's own.</summary>
    public string? dataFolder { get; set; }

    /// <summary>What was logged as an error since the start.</summary>
    public IReadOnlyList<string> errors => m_errors;

    public void RunFrames(int count)
    {
        for (var i = 0; i < count && isRunning; i++)
            Step();
    }

    public void RunSeconds(double seconds) => RunFrames((int)Math.Ceiling(seconds / frameTime));

    /// <summary>Runs until something is so; false when it did not happen within so many of the game's seconds.</summary>
    public bool RunUntil(Func<bool> condition, double mostSeconds = 30)
    {
        for (var i = 0; i < mostSeconds / frameTime && isRunning; i++)
        {
            if (condition())
                return true;
            Step();
        }
        return condition();
    }

    /// <summary>Presses at the path's first point, follows it for some seconds and lets go at its last.</summary>
    public void Touch(double seconds, params ReadOnlySpan<Vector2> path)
    {
        var frames = Math.Max(2, (int)(seconds / frameTime));
        var points = path.ToArray();
        var end = points[^1];
        for (var i = 0; i <= frames; i++)
        {
            var at = (float)i / frames * (points.Length - 1);
            var from = points[(int)at];
            var to = points[Math.Min((int)at + 1, points.Length - 1)];
            var point = Vector2.Lerp(from, to, at - (int)at);
            m_script.Enqueue((true, () => Input.SetTouch(point, isDown: true)));
        }
        m_script.Enqueue((true, () => Input.SetTouch(end, isDown: false)));
        RunFrames(frames + 3);
    }

    public void Tap(Vector2 point) => Touch(0, point);

    /// <summary>A key, pressed and let go.</summary>
    public void Press(Key key)
    {
        m_script.Enqueue((false, () => Input.SetKey(key, isDown: true)));
        m_script.Enqueue((false, () => Input.SetKey(key, isDown: false)));
        RunFrames(3);
    }

    public void Type(string text)
    {
        m_script.Enqueue((false, () => Input.AddTyped(text)));
        RunFrames(2);
    }

    /// <summary>Minimises or restores the game.</summary>
    public void Pause(bool isPaused) => SetPaused(isPaused);

    /// <summary>Clicks the window's cross.</summary>
    public void CloseWindow()
    {
        AskToQuit();
        RunFrames(1);
    }

    /// <summary>Another window comes to the front, or the game's own.</summary>
    public static void Focus(bool hasFocus) => App.RaiseFocused(hasFocus);

    protected override void Open()
    {
        Time.isVirtual = true;
        Folders.persistent = dataFolder ?? MakeEmptyFolder();
        m_errors.Clear();
        m_script.Clear();
        Rng.Seed(seed);
        Unique.Use(dice);
        Clock.Set(clock);
        Clock.zone = TimeZoneInfo.Utc;
        Log.OnWritten += (level, text) =>
        {
            if (level == Log.Level.ERROR)
                m_errors.Add(text);
        };
    }

    static string MakeEmptyFolder()
    {
        var folder = Path.Combine(Path.GetTempPath(), $"tumblebox-{Environment.ProcessId}");
        if (Directory.Exists(folder))
            Directory.Delete(folder, true);
        // Services keep things beside the player's folder that outlive it.
        return Path.Combine(folder, "player");
    }

    protected override double WaitForFrame() => frameTime;

    protected override void PollInput()
    {
        var isTouch = m_script.TryPeek(out var next) && next.isTouch;
        if (isTouch)
            m_script.Dequeue().act();
        Input.BeginFrame();
        if (!isTouch && m_script.TryDequeue(out next))
            next.act();
    }

    protected override void Draw() { }
}
