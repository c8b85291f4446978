using System.Numerics;
using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>The game in a window. Other shapes than a portrait screen get bars at the sides or above and below.</summary>
public sealed class WindowHost(string title) : Host
{
    const float NARROWEST = Display.LEAST_HEIGHT / Display.WIDTH;
    const float TALLEST = Display.MOST_HEIGHT / Display.WIDTH;
    const double PAUSED_NAP = 0.05;

    double m_lastFrame;
    bool m_hasFocus = true;
    bool m_isAway;
    Rect m_viewport;

    public override string language { get; set; } = SystemLanguage.name;

    protected internal override string clipboard
    {
        get => Raylib.GetClipboardText_();
        set => Raylib.SetClipboardText(value);
    }

    /// <summary>Runs the game until the player leaves it.</summary>
    public void Run(Action game)
    {
        Start(game);
        while (isRunning)
            Step();
    }

    protected internal override bool OpenAddress(Uri uri)
    {
        // On a phone the browser covers the game: here that counts until the window has the player's attention again.
        m_isAway = App.OpenWithSystem(uri);
        return m_isAway;
    }

    protected override void Open()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint);
        Raylib.InitWindow(540, 960, title);
        if (!Raylib.IsWindowReady())
            throw new InvalidOperationException("There is no display to open a window on.");
        Raylib.SetExitKey(KeyboardKey.Null);
        Sounds.Open();
        var monitor = Raylib.GetCurrentMonitor();
        var height = (int)(Raylib.GetMonitorHeight(monitor) * 0.9f);
        var width = (int)(height / NARROWEST);
        if (height > 0 && (width, height) != (540, 960))
        {
            Raylib.SetWindowSize(width, height);
            Raylib.SetWindowPosition((Raylib.GetMonitorWidth(monitor) - width) / 2, (Raylib.GetMonitorHeight(monitor) - height) / 2);
        }
        Raylib.SetWindowMinSize(270, 480);
        Display.refreshRate = Raylib.GetMonitorRefreshRate(monitor);
        Fit();
        m_lastFrame = Time.sinceStart;
    }

    protected override double WaitForFrame()
    {
        while (Raylib.IsWindowMinimized() && !Raylib.WindowShouldClose())
        {
            SetPaused(true);
            Raylib.WaitTime(PAUSED_NAP);
            Raylib.PollInputEvents();
            m_lastFrame = Time.sinceStart;
        }
        if (Raylib.WindowShouldClose())
            Quit();
        var hasFocus = Raylib.IsWindowFocused();
        if (hasFocus != m_hasFocus)
        {
            m_hasFocus = hasFocus;
            if (m_isAway)
                SetPaused(!hasFocus);
            m_isAway &= !hasFocus;
            App.RaiseFocused(hasFocus);
        }
        if (!m_isAway || m_hasFocus)
            SetPaused(false);
        var wait = 1.0 / App.frameRate - (Time.sinceStart - m_lastFrame);
        if (wait > 0)
            Raylib.WaitTime(wait);
        var now = Time.sinceStart;
        var passed = now - m_lastFrame;
        m_lastFrame = now;
        return passed;
    }

    protected override void PollInput()
    {
        Fit();
        Listen();
        Input.BeginFrame();
        ReadKeys();
    }

    protected override void Draw()
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(new Raylib_cs.Color(24, 38, 84, 255));
        SceneDrawer.Draw(m_viewport);
        CanvasDrawer.Draw(m_viewport);
        Raylib.EndDrawing();
    }

    protected override void Shut()
    {
        Sounds.Close();
        Raylib.CloseWindow();
    }

    /// <summary>The virtual screen takes the window's shape as far as it goes; the rest is bars.</summary>
    void Fit()
    {
        float width = Raylib.GetRenderWidth(), height = Raylib.GetRenderHeight();
        var shape = Math.Clamp(height / width, NARROWEST, TALLEST);
        var size = height / width > shape ? new Vector2(width, width * shape) : new Vector2(height / shape, height);
        m_viewport = new Rect(MathF.Floor((width - size.X) / 2), MathF.Floor((height - size.Y) / 2), MathF.Round(size.X), MathF.Round(size.Y));
        Display.SetHeight(MathF.Round(Display.WIDTH * shape));
    }

    void Listen()
    {
        var pixel = Raylib.GetMousePosition() * Raylib.GetRenderWidth() / MathF.Max(1, Raylib.GetScreenWidth());
        var point = new Vector2(pixel.X - m_viewport.x, Raylib.GetRenderHeight() - pixel.Y - m_viewport.y) * (Display.WIDTH / m_viewport.width);
        Input.SetTouch(point, Raylib.IsMouseButtonDown(MouseButton.Left));
    }

    void ReadKeys()
    {
        Input.wheel = Raylib.GetMouseWheelMove();
        // The queue holds strokes that were pressed and let go between two frames; the state alone would miss them.
        for (var code = Raylib.GetKeyPressed(); code != 0; code = Raylib.GetKeyPressed())
            Input.SetKey(Translate((KeyboardKey)code), isDown: true);
        foreach (var (theirs, ours) in s_keys)
        {
            if (Input.IsDown(ours) && !Input.IsPressed(ours) && !Raylib.IsKeyDown(theirs))
                Input.SetKey(ours, isDown: false);
        }
        for (var character = Raylib.GetCharPressed(); character != 0; character = Raylib.GetCharPressed())
            Input.AddTyped(char.ConvertFromUtf32(character));
    }

    static Key Translate(KeyboardKey key)
    {
        foreach (var (theirs, ours) in s_keys)
        {
            if (theirs == key)
                return ours;
        }
        return Key.NONE;
    }

    static readonly (KeyboardKey theirs, Key ours)[] s_keys =
    [
        (KeyboardKey.Escape, Key.ESCAPE), (KeyboardKey.Enter, Key.ENTER), (KeyboardKey.KpEnter, Key.ENTER), (KeyboardKey.Backspace, Key.BACKSPACE),
        (KeyboardKey.Delete, Key.DELETE), (KeyboardKey.Tab, Key.TAB), (KeyboardKey.Space, Key.SPACE),
        (KeyboardKey.Left, Key.LEFT), (KeyboardKey.Right, Key.RIGHT), (KeyboardKey.Up, Key.UP), (KeyboardKey.Down, Key.DOWN),
        (KeyboardKey.Home, Key.HOME), (KeyboardKey.End, Key.END), (KeyboardKey.LeftShift, Key.SHIFT), (KeyboardKey.LeftControl, Key.CONTROL),
        .. Enumerable.Range(0, 10).Select(i => (KeyboardKey.Zero + i, Key.D0 + i)),
        .. Enumerable.Range(0, 26).Select(i => (KeyboardKey.A + i, Key.A + i)),
    ];
}
