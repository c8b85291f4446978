/*
 * Starts a headless game with only the managers that prizes and lives need, and collects the
 * analytics events it sends. The constructor picks the player's folder and calls Restart, which
 * loads the profile, adds the managers and waits until initialization is done. Tests then make a
 * reveal, tap, leave or restart; the folder stays the same, so only what was saved survives.
 */
namespace Tumblebox.Tests;

/// <summary>A player, prizes and lives, and nothing else of the game.</summary>
public sealed class PrizeGame : IDisposable
{
    readonly TestFolders m_folders = new();

    public readonly HeadlessHost host = new();
    public readonly List<(string id, Dictionary<string, object?> values)> reports = [];

    /// <param name="folder">Of a player who comes back.</param>
    public PrizeGame(string? folder = null)
    {
        // Given the data folder of another game, this one continues with that game's player.
        host.dataFolder = folder ?? m_folders.PathOf("player");
        Restart();
    }

    public static ProfileLives lives => Profile.lives;

    /// <summary>The same player comes back; whatever was in memory is gone, as after a kill.</summary>
    public void Restart()
    {
        // Emptied before the start, so events sent while starting are kept. The list itself stays
        // the same, and a test may hold on to it.
        reports.Clear();
        host.Start(() =>
        {
            Folders.assets = null;
            Config.Load(Config.DEFAULT_PATH, true);
            Profile.Load();
            new SceneObject("Analytics").Add<AnalyticsManager>().sceneObject.Add<ReportList>().reports = reports;
            new SceneObject("Texts").Add<StringManager>();
            new SceneObject("Feedback").Add<FeedbackManager>();
            new SceneObject("Lives").Add<LivesManager>();
            new SceneObject("Rewards").Add<RewardManager>();
            new SceneObject("Managers").Add<InitializationManager>().Init();
        });
        // A start that doesn't finish fails here, already in the constructor, and not later in
        // some test.
        Assert.True(host.RunUntil(static () => InitializationManager.instance.done));
        host.RunFrames(2);
    }

    public static T MakeReveal<T>(string template) where T : RewardReveal
    {
        var canvas = new SceneObject("Canvas", onCanvas: true);
        canvas.Add<Canvas>();
        var reveal = Resources.Load<Template>("Prefabs/UI/Rewards/" + template)!.Create(canvas.transform).Get<T>()!;
        reveal.Init();
        return reveal;
    }

    public void Tap() => host.Tap(new(300, 300));

    /// <summary>Closes the window.</summary>
    public void Leave()
    {
        App.Quit();
        host.RunFrames(2);
    }

    public void Dispose() => m_folders.Dispose();

    sealed class ReportList : AnalyticsLoggerBase
    {
        public List<(string id, Dictionary<string, object?> values)> reports = null!;

        /// <summary>
        /// An event without parameters is kept with an empty dictionary, so tests can look into the
        /// values without checking for null.
        /// </summary>
        public override void ReportEvent(string userID, string sessionID, DateTime timestamp, string eventID, Dictionary<string, object?>? parameters) =>
            reports.Add((eventID, parameters ?? []));
    }
}
