namespace Tumblebox.Overnight;

/// <summary>Somebody with one finger and no patience, who taps on what they see.</summary>
sealed class Visitor(HeadlessHost host, Random random)
{
    /// <summary>Seconds. Nobody looks on, and a night is short.</summary>
    public const double FRAME = 0.05;

    /// <summary>Somebody who looks around presses Escape before one of so many taps.</summary>
    const int ESCAPES = 12;

    /// <summary>Whoever hasn't found home or a level after so many taps never will.</summary>
    const int MOST_TAPS = 400;

    /// <summary>Into a level, out of a popup, or home: the first of them that can be reached.</summary>
    static readonly string[] WAYS_ON = ["PlayButton", "CloseButton", "ButtonClose", "ButtonPlay", "HomeButton"];

    readonly List<string> m_taps = [];

    static bool isPlaying => Scene.FindAll<Level>().Exists(static level => level.state == Level.State.GAME_ON);
    public static bool isAtRest => !PopupManager.showing && !BusyOverlay.showing && App.foreground == null;

    /// <summary>Starts the game, plays a level and comes home. An error when that can't be done, or when something fell over on the way.</summary>
    public void Visit()
    {
        host.Start(GameStart.Run);
        Expect("come in", static () => Scene.Find<Loader>() == null && ScreenManager.currentScreenName is "mainScreen" or "game");
        Expect("play", static () => isAtRest && ScreenManager.currentScreenName == "game" && isPlaying);
        Scene.Find<Level>()!.CheatWin();
        ComeHome();
    }

    public void ComeHome() => Expect("come home", static () =>
    {
        // Whoever taps at random hardly ever says that they want to leave a level.
        if (isPlaying)
            Scene.Find<Level>()!.CheatWin();
        return isAtRest && ScreenManager.currentScreenName == "mainScreen";
    });

    /// <summary>Goes wherever a tap leads.</summary>
    public void LookAround(int taps)
    {
        for (; taps > 0; taps--)
        {
            if (random.Next(ESCAPES) == 0)
                host.Press(Key.ESCAPE);
            Tap(isLost: false);
        }
        Check();
    }

    /// <summary>Puts the game aside wherever it is, and takes it up again.</summary>
    public void TurnAway(TimeSpan time)
    {
        HeadlessHost.Focus(false);
        host.Pause(true);
        Clock.Set(Clock.utcNow + time);
        host.Pause(false);
        HeadlessHost.Focus(true);
    }

    void Expect(string what, Func<bool> condition)
    {
        for (var taps = 0; !host.RunUntil(condition, 0.5); taps++)
        {
            Check();
            // Nobody tidies shelves by tapping at random.
            Scene.FindAll<ShelvesLevel>().ForEach(static shelves => shelves.CheatWin());
            if (taps == MOST_TAPS)
                throw new InvalidOperationException($"There is no way to {what}, from \"{ScreenManager.currentScreenName}\" with \"{PopupManager.currentPopupName}\". {Recall()}");
            if (taps % 7 == 6)
                host.Press(Key.ESCAPE);
            else
                Tap(isLost: true);
        }
        Check();
    }

    /// <param name="isLost">Takes one of the <see cref="WAYS_ON"/>, more often than not.</param>
    public void Tap(bool isLost)
    {
        var buttons = Scene.FindAll<Button>().Where(static button => button.isUsable && IsInReach(button)).ToArray();
        var button = isLost && random.Next(3) > 0 ? buttons.Where(static button => WAYS_ON.Contains(button.name)).MinBy(static button => Array.IndexOf(WAYS_ON, button.name)) : null;
        if (button == null && buttons.Length > 0)
            button = buttons[random.Next(buttons.Length)];
        m_taps.Add(button == null ? "-" : button.name);
        // Some screens go on wherever one taps.
        host.Tap(button == null ? new(540, 300) : GetPoint(button));
        host.RunSeconds(random.Next(4) * 0.3);
        // That was the button by which one leaves.
        if (!host.isRunning)
            host.Start(GameStart.Run);
    }

    static bool IsInReach(Button button)
    {
        var point = GetPoint(button);
        // Pages that are not in view lie beside the screen.
        var hit = point.X > 0 && point.X < Display.width && point.Y > 0 && point.Y < Display.height ? Pointer.Find(point) : null;
        while (hit != null && hit != button.sceneObject)
            hit = hit.transform.parent == null ? null : hit.transform.parent.sceneObject;
        return hit != null;
    }

    static Vector2 GetPoint(Button button) => new(button.transform.position.X, button.transform.position.Y);

    /// <summary>Everything may be said to be damaged, but nothing may fall over it.</summary>
    public void Check()
    {
        if (host.errors.FirstOrDefault(static error => error.Contains("   at ")) is { } error)
            throw new InvalidOperationException($"{error}\n{Recall()}");
    }

    string Recall() => $"Last taps: {string.Join(", ", m_taps.TakeLast(12))}";
}
