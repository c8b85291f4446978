namespace Tumblebox.Workshop;

/// <summary>
/// The seconds that scripted players took for each level, kept in a file: a level is only played anew when its toys have changed. What the clock
/// says doesn't count, as it follows from them.
/// </summary>
sealed class Scores
{
    const string EASY = " easy";
    const string FILE = "../workshop/Levels/Scores.json";

    readonly SortedDictionary<(int number, Level.Difficulty difficulty), Entry> m_entries = [];

    public Scores()
    {
        var file = Assets.PathOf(FILE);
        foreach (var (key, entry) in File.Exists(file) ? JsonNode.Parse(File.ReadAllText(file)).members : [])
        {
            var number = int.Parse(key.Split(' ')[0]);
            var difficulty = key.EndsWith(EASY, StringComparison.Ordinal) ? Level.Difficulty.EASY : Level.Difficulty.NORMAL;
            m_entries[(number, difficulty)] = new(entry["heap"].asString,
                Enum.GetValues<Speed>().ToDictionary(speed => speed, speed => entry[JSONUtils.EnumToKey(speed)].Select(seconds => seconds.asFloat).ToList()));
        }
    }

    /// <summary>One for each seed; empty when nobody has played the level as it is now.</summary>
    public IReadOnlyList<float> Find(int number, Level.Difficulty difficulty, LevelProperties level, Speed speed) =>
        m_entries.TryGetValue((number, difficulty), out var entry) && entry.heap == GetSeal(level) ? entry.seconds[speed] : [];

    public void Add(int number, Level.Difficulty difficulty, LevelProperties level, Speed speed, float seconds)
    {
        if (!m_entries.TryGetValue((number, difficulty), out var entry) || entry.heap != GetSeal(level))
            m_entries[(number, difficulty)] = entry = new(GetSeal(level), Enum.GetValues<Speed>().ToDictionary(speed => speed, _ => new List<float>()));
        entry.seconds[speed].Add(seconds);
    }

    public void Save() => Assets.Write(FILE, $"{{\n{string.Join(",\n", m_entries.Select(entry => ToLine(entry.Key.number, entry.Key.difficulty, entry.Value)))}\n}}\n");

    static string ToLine(int number, Level.Difficulty difficulty, Entry entry)
    {
        var played = entry.seconds.Where(speed => speed.Value.Count > 0)
            .Select(speed => $", \"{JSONUtils.EnumToKey(speed.Key)}\": [{string.Join(", ", speed.Value.Select(seconds => $"{seconds:0}"))}]");
        return $"  \"{number}{(difficulty == Level.Difficulty.EASY ? EASY : "")}\": {{\"heap\": \"{entry.heap}\"{string.Concat(played)}}}";
    }

    static string GetSeal(LevelProperties level)
    {
        var heap = level.Clone();
        heap.duration = 0;
        heap.segmentationOverrides = null;
        return Seal.Of(heap);
    }

    sealed record Entry(string heap, Dictionary<Speed, List<float>> seconds);
}
