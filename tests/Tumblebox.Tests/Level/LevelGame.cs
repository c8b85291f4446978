namespace Tumblebox.Tests;

/// <summary>The whole game, come up by itself, and a player who drags things to the drop target.</summary>
sealed class LevelGame : IDisposable
{
    readonly TestFolders m_folders = new();

    public readonly HeadlessHost host = new();
    public readonly List<(string id, Dictionary<string, object?> values)> reports = [];
    public Level level = null!;

    readonly bool m_hasScreen;
    readonly bool m_hasPlainToys;
    readonly bool m_hasLessons;

    /// <param name="hasScreen">The game's own screen runs the level; without it the test does.</param>
    /// <param name="hasPlainToys">Otherwise it is the game's own toys and levels.</param>
    /// <param name="hasLessons">Otherwise the player is left alone.</param>
    public LevelGame(bool hasScreen = false, bool hasPlainToys = true, bool hasLessons = false)
    {
        (m_hasScreen, m_hasPlainToys, m_hasLessons) = (hasScreen, hasPlainToys, hasLessons);
        host.dataFolder = m_folders.PathOf("player");
        Restart();
    }

    public void Dispose() => m_folders.Dispose();

    /// <summary>The same player comes back later.</summary>
    public void Restart()
    {
        host.Start(() =>
        {
            if (m_hasPlainToys)
                PlainToys.Write();
            GameStart.Run();
        });
        Assert.True(host.RunUntil(static () => Scene.Find<Loader>() == null && Scene.Find<Level>(inactive: true) != null));
        var analytics = Scene.Find<AnalyticsManager>()!;
        new SceneObject("Reports", analytics.transform).Add<Listener>().reports = reports;
        analytics.Init();
        reports.Clear();
        level = Scene.Find<Level>(inactive: true)!;
        Config.SetValue("tutorials.inGameEnabled", m_hasLessons);
        if (m_hasScreen)
        {
            ScreenManager.SetScreen("game");
            Assert.True(host.RunUntil(() => level.state == Level.State.GAME_ON, 1));
            host.RunSeconds(1);
            return;
        }
        level.Init();
        level.sceneObject.SetActive(true);
    }

    /// <summary>Somebody who has come as far as this level plays at this time, by the server's clock.</summary>
    public void GoTo(DateTime utc, int reached)
    {
        Profile.progress.level = reached;
        Assert.True(host.RunUntil(static () => OnlineTimeManager.ready));
        ServerClock.GoTo(utc);
    }

    /// <summary>The player's next level, or a certain one, laid out in rows: the finger finds everything.</summary>
    public void Play(LevelProperties? props = null)
    {
        level.Play(Playfield.GAME_AREA, props, applyEase: true);
        for (var i = 0; i < level.board.items?.Count; i++)
            level.board.items[i].transform.SetPose(new(i % 5 - 2, 0.2f, i / 5), Quaternion.Identity);
        host.RunFrames(2);
    }

    public void Resume()
    {
        level.Resume(Playfield.GAME_AREA);
        host.RunSeconds(1);
    }

    public Item Find(string id) => level.board.items!.First(item => item.id == id);

    /// <summary>Takes one with the finger and lets go of it over the drop target.</summary>
    public void Drag(string id) => host.Touch(0.6, Playfield.ToScreen(Find(id).transform.position), Playfield.ToScreen(level.board.collector.transform.position));

    /// <summary>Drags one and waits for what becomes of it.</summary>
    public void Bring(string id)
    {
        Drag(id);
        host.RunSeconds(1.2);
    }

    /// <summary>Taps a button of the popup that is open, or of the screen.</summary>
    public void Tap(string button, double seconds = 1)
    {
        View view = PopupManager.showing ? PopupManager.GetCurrentPopup()! : ScreenManager.GetCurrentScreen()!;
        var position = Utils.FindTransform(view.transform, button)!.position;
        host.Tap(new(position.X, position.Y));
        host.RunSeconds(seconds);
    }

    /// <summary>The same, beside the rows: toys that are pressed together jump, and one of them may hide it.</summary>
    public void BringApart(string id)
    {
        Find(id).transform.SetPose(new(0, 1, -2), Quaternion.Identity);
        Bring(id);
    }

    public bool RunUntil(Level.State state) => host.RunUntil(() => level.state == state, 3);

    public Dictionary<string, object?> GetReport(string id) => reports.Last(report => report.id == id).values;

    sealed class Listener : AnalyticsLoggerBase
    {
        public List<(string id, Dictionary<string, object?> values)> reports = null!;

        public override void ReportEvent(string userID, string sessionID, DateTime timestamp, string eventID, Dictionary<string, object?>? parameters) =>
            reports.Add((eventID, parameters ?? []));
    }
}
