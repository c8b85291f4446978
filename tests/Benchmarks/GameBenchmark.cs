using System.Diagnostics;
using Tumblebox.Engine;
using Tumblebox.Workshop;

namespace Tumblebox.Benchmarks;

/// <summary>The whole game, as a player starts it.</summary>
static class GameBenchmark
{
    const int TOYS = 300;
    const int CLICK_EVERY = 100;

    public static double MeasureStart()
    {
        var start = Stopwatch.GetTimestamp();
        var host = Start();
        host.Step();
        var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        HeapBenchmark.Close(host);
        return seconds;
    }

    /// <summary>The first level with its interface, and a heap as full as any.</summary>
    public static double MeasureLevel()
    {
        var host = StartLevel();
        var board = Scene.Find<Board>()!;
        var kinds = Directory.GetFiles(Path.Combine(Folders.assets, "Items", "Normal"), "*.xml").Select(Path.GetFileNameWithoutExtension).Order(StringComparer.Ordinal).ToArray();
        for (var i = 0; i < TOYS; i++)
            board.AddItem(kinds[i / 3 % kinds.Length]!, onTop: true);
        Run(host, 12);
        var median = HeapBenchmark.Median(120, host.Step, host);
        HeapBenchmark.Close(host);
        return median;
    }

    /// <summary>The shelves game with a toy in every place.</summary>
    public static double MeasureShelves()
    {
        var host = StartLevel();
        Scene.Find<Level>()!.sceneObject.SetActive(false);
        ScreenManager.SetScreen("shelvesGame", resetNavigation: true);
        Run(host, 2);
        foreach (var shelf in Scene.Find<ShelvesBoard>()!.shelves)
        {
            shelf.Clear();
            for (var i = 0; i < shelf.slots.Count; i++)
                shelf.AddItem(i, new(i * 5 + shelf.row % 5, "animals"), immediate: true);
        }
        Run(host, 2);
        var median = HeapBenchmark.Median(120, host.Step, host);
        HeapBenchmark.Close(host);
        return median;
    }

    /// <summary>A run's hundred cards come in, or thirty leap to the next island.</summary>
    public static double MeasureIslands(bool isFirstVisit)
    {
        var host = StartLevel();
        Scene.Find<Level>()!.sceneObject.SetActive(false);
        var run = Profile.firstTryChallenge;
        (run.challengeStartTime, run.challengeEndTime) = (OnlineTimeManager.utcNow, OnlineTimeManager.utcNow.AddDays(1));
        (run.consecutiveWins, run.playersSearchShown, run.isTutorialShown) = (isFirstVisit ? 0 : 1, !isFirstVisit, true);
        ScreenManager.SetScreen("firstTryChallenge", resetNavigation: true);
        Run(host, isFirstVisit ? 2.5 : 1.4);
        var median = HeapBenchmark.Median(60, host.Step, host);
        HeapBenchmark.Close(host);
        return median;
    }

    /// <summary>Everything explodes, and can be heard.</summary>
    public static double MeasureEffects()
    {
        const int EFFECTS = 50;
        const int SOUNDS = 30;
        string[] effects = ["hint", "crateCloud", "mysterybox", "cannonCloud", "lightningCloud"];
        var host = StartLevel();
        var median = HeapBenchmark.Median(120, () =>
        {
            for (var i = Scene.FindAll<VisualEffect>().Count; i < EFFECTS; i++)
                VisualEffectManager.Play(effects[i % effects.Length], new(i % 7 - 3, 1, i / 7 - 3));
            for (var i = Scene.FindAll<SoundEffect>().Count(static s => s.state == SoundEffect.State.PLAYING); i < SOUNDS; i++)
                SoundEffectManager.Play("eject");
            host.Step();
        }, host);
        HeapBenchmark.Close(host);
        return median;
    }

    /// <summary>Three hundred things fall in a level: toys, boxes, and the pieces of some that have burst.</summary>
    public static double MeasureStep()
    {
        var (host, level) = StartLevelWithoutWindow(Time.STEP);
        level.Play(new(60, 230, 960, 1360), new(JsonNode.Parse("""
            {"duration": 600, "goals": [[{"id": "apple", "count": 3}]], "board": [
                {"id": "?", "count": 180}, {"id": "banana", "count": 20, "container": "crate"}, {"id": "banana", "count": 20, "container": "cage"},
                {"id": "banana", "count": 20, "container": "mysteryBox1"}]}
            """)), applyEase: false);
        host.RunFrames(2);
        foreach (var crate in Scene.FindAll<CrashCrate>().Take(10))
            crate.Break();
        host.RunFrames(10);
        return HeapBenchmark.Median(60, host.Step);
    }

    /// <summary>How much more memory the game holds after it has played ten levels three times than after the first time, in percent.</summary>
    public static double MeasureGrowth()
    {
        const int FIRST_LEVEL = 40;
        const int LEVELS = 10;
        const int LEVEL_SECONDS = 3;
        var (host, level) = StartLevelWithoutWindow(1 / 30.0);
        double early = 0;
        for (var i = 0; i < LEVELS * 3; i++)
        {
            if (i == LEVELS)
                early = GC.GetTotalMemory(forceFullCollection: true);
            Profile.progress.level = FIRST_LEVEL + i % LEVELS;
            level.Play(new(60, 230, 960, 1360), props: null, applyEase: false);
            host.RunSeconds(LEVEL_SECONDS);
        }
        return (GC.GetTotalMemory(forceFullCollection: true) / early - 1) * 100;
    }

    /// <summary>How long the slowest of the boosters takes to do what it does, among many toys.</summary>
    public static double MeasureBoosters()
    {
        const int USES = 15;
        var (host, level) = StartLevelWithoutWindow(1.0 / 60);
        var props = new LevelProperties(JsonNode.Parse("""{"duration": 600, "goals": [[{"id": "apple", "count": 40}]], "board": [{"id": "?", "count": 130}, {"id": "banana", "count": 130}]}"""));
        Func<bool>[] boosters =
        [
            () => Find<Hint>().Use(preferHidden: false), () => Find<SuperHint>().Use(preferHidden: false), () => Find<Magnet>().Use(),
            () => Find<FreezeTime>().Use(), () => Find<Shuffle>().Use(level.goals, 0.5f),
        ];
        var times = boosters.Select(_ => new List<double>()).ToArray();
        for (var i = 0; i < USES; i++)
        {
            level.Play(new(60, 230, 960, 1360), props, applyEase: false);
            host.RunSeconds(2);
            Find<Shuffle>().ChargeImmediately();
            for (var k = 0; k < boosters.Length; k++)
            {
                var start = Stopwatch.GetTimestamp();
                if (!boosters[k]())
                    throw new InvalidOperationException("A booster found nothing to do.");
                times[k].Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
        }
        return times.Max(static uses => uses.Order().ElementAt(USES / 2));

        T Find<T>() where T : Component => level.GetInChildren<T>(inactive: true)!;
    }

    static (HeadlessHost host, Level level) StartLevelWithoutWindow(double frameTime)
    {
        var host = new HeadlessHost { frameTime = frameTime };
        host.Start(GameStart.Run);
        host.RunUntil(static () => Scene.Find<Loader>() == null && Scene.Find<Level>(inactive: true) != null);
        var level = Scene.Find<Level>(inactive: true)!;
        level.Init();
        level.sceneObject.SetActive(true);
        return (host, level);
    }

    static WindowHost StartLevel()
    {
        var host = Start();
        Run(host, () => Scene.Find<GameScreen>() != null);
        Run(host, 2);
        return host;
    }

    /// <summary>Each frame counts a sixtieth of a second however long it takes, and comes as soon as the one before it is done.</summary>
    public static WindowHost Start()
    {
        var host = new WindowHost("Tumblebox") { frameTime = 1 / 60.0 };
        host.Start(static () =>
        {
            BeginAnew();
            // What a day brings costs time, too.
            Clock.Set(Openings.NOW);
            // Where nobody is asked about advertisements.
            Preferences.Set("UserCountry", "JP");
            GameStart.Run();
        });
        return host;
    }

    public static void Run(WindowHost host, double seconds)
    {
        var end = Time.unscaledNow + seconds;
        Run(host, () => Time.unscaledNow > end);
    }

    public static void Run(WindowHost host, Func<bool> isOver)
    {
        while (!isOver())
        {
            host.Step();
            // A new player accepts the terms first; until it is shown the button does nothing, and each click starts its press anew.
            var splash = Scene.Find<SplashScreen>();
            if (splash != null && Time.frame % CLICK_EVERY == 0)
                splash.sceneObject.FindChild("ButtonAccept")!.Get<Button>()!.Click();
        }
    }

    /// <summary>As on a new player's machine, whatever the last game has left, and without touching a real player's files.</summary>
    public static void BeginAnew()
    {
        var folder = Path.Combine(Path.GetTempPath(), "tumblebox-benchmarks");
        if (Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);
        // The cloud lies beside it.
        Folders.persistent = Path.Combine(folder, "player");
        // The window has read some already.
        Preferences.DeleteAll();
    }
}
