namespace Tumblebox.Workshop;

/// <summary>
/// How long an ordinary player needs for each level, by who has played it. A life is too short to drop every heap anew: in its place there lies a
/// small one, below the same clock.
/// </summary>
sealed class LevelTimes
{
    /// <summary>Whoever played both variants of a level needed so much less for the easy one.</summary>
    const float EASY = 0.8f;

    /// <summary>What the small level has of the real one.</summary>
    static readonly string[] KEPT = ["duration", "badge", "assist", "ease", "superEase", "segmentationOverrides"];

    readonly Dictionary<(int number, Level.Difficulty difficulty), (float seconds, int goals)> m_levels = [];

    public LevelTimes()
    {
        LevelHost.Start();
        var pace = new Pace(new(), new());
        for (var number = 1; number <= LevelManager.count; number++)
        {
            var level = LevelShop.Read(number, Level.Difficulty.NORMAL);
            var (seconds, goals) = (pace.Find(number, level), level.goals!.waves.Sum(static wave => wave.items.Sum(static item => item.count)));
            m_levels[(number, Level.Difficulty.NORMAL)] = (seconds, goals);
            m_levels[(number, Level.Difficulty.EASY)] = (seconds * EASY, goals);
        }
    }

    public (float seconds, int goals) Find(int number, Level.Difficulty difficulty) => m_levels[(number, difficulty)];

    /// <param name="folder">The player's own, whose files come first.</param>
    public void WriteSmallLevels(string folder)
    {
        foreach (var (number, difficulty) in m_levels.Keys)
        {
            var level = LevelShop.Read(number, difficulty).Serialize();
            var small = JsonNode.Parse("""{"goals": [[{"id": "apple", "count": 2}]], "board": [{"id": "banana", "count": 3}]}""");
            foreach (var member in KEPT.Where(level.Has))
                small[member] = level[member];
            SafeFile.Write(Path.Combine(folder, "assets", LevelShop.PathOf(number, difficulty)), small.ToString());
        }
    }
}
