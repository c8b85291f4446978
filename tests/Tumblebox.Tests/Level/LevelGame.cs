namespace Tumblebox.Tests;

/// <summary>The whole game, come up by itself, with a level that can be played without a screen around it.</summary>
sealed class LevelGame
{
    public readonly HeadlessHost host = new();
    public readonly List<(string id, Dictionary<string, object?> values)> reports = [];
    public Level level = null!;

    public LevelGame() => Start();

    public void Start()
    {
        host.Start(static () =>
        {
            PlainToys.Write();
            GameStart.Run();
        });
        Assert.True(host.RunUntil(static () => Scene.Find<Loader>() == null && Scene.Find<Level>(inactive: true) != null));
        new SceneObject("Reports", Scene.Find<AnalyticsManager>()!.transform).Add<Listener>().reports = reports;
        Scene.Find<AnalyticsManager>()!.Init();
        level = Scene.Find<Level>(inactive: true)!;
        level.Init();
        level.sceneObject.SetActive(true);
    }

    /// <summary>A level that asks for these, one wave after the other, and holds nothing else.</summary>
    public static LevelProperties Ask(params string[][] waves) => new(60, Level.Badge.NONE, 0, 10, 20, null, null, null,
        new([.. waves.Select(wave => new GoalWaveProperties([.. wave.Select(id => new GoalItemProperties(id))]))]), new());

    public void Play(LevelProperties props)
    {
        level.Play(Playfield.GAME_AREA, props, applyEase: false);
        host.RunSeconds(2);
    }

    public Item Find(string id) => level.board.items!.First(item => item.id == id);

    /// <summary>Takes one with the finger and lets go of it over the drop target.</summary>
    public void Drag(string id)
    {
        var from = ToScreen(Find(id).transform.position);
        host.Touch(0.6, from, ToScreen(level.board.collector.transform.position));
        host.RunSeconds(1.2);
    }

    public Dictionary<string, object?> GetReport(string id) => reports.Last(report => report.id == id).values;

    static Vector2 ToScreen(Vector3 position)
    {
        var point = Camera.main!.ToScreen(position);
        return new(point.X, point.Y);
    }

    sealed class Listener : AnalyticsLoggerBase
    {
        public List<(string id, Dictionary<string, object?> values)> reports = null!;

        public override void ReportEvent(string userID, string sessionID, DateTime timestamp, string eventID, Dictionary<string, object?>? parameters) =>
            reports.Add((eventID, parameters ?? []));
    }
}
