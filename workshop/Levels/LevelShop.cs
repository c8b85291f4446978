using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tumblebox.Workshop;

/// <summary>Writes all levels into the game's assets, and the loop that follows the last one. What somebody changed stays.</summary>
static class LevelShop
{
    const string CATALOGUE = "JSON/Levels.json";
    const string LOOP = "JSON/FinalLoopLevelsGroup.json";

    // Thought up once and kept: a new toy, or one that was painted anew, changes no level that has nothing to do with it.
    const string COMPOSED = "../workshop/Levels/Composed.json";

    // What comes again after the last level begins here: nobody wants to see the first lessons twice.
    const int FIRST_OF_LOOP = 21;
    const int LOOP_SEED = 7;

    static readonly JsonSerializerOptions FORMAT =
        new() { DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault, Converters = { new JsonStringEnumConverter() } };

    /// <summary>As many as the catalogue says: for more levels raise it there, and let them be thought up.</summary>
    public static int count { get; } = JsonNode.Parse(File.ReadAllText(Assets.PathOf(CATALOGUE)))["count"].asInt;

    /// <summary>Thinks up the levels that have no plan yet, and those that are named.</summary>
    public static void ComposeLevels(IReadOnlySet<int> anew)
    {
        LevelHost.Start();
        var composer = new Composer(new());
        var known = ReadComposed();
        var plans = new SortedDictionary<int, LevelPlan>();
        for (var number = 1; number <= count; number++)
        {
            if (HandmadeLevels.all.TryGetValue(number, out var plan))
                composer.Remember(number, plan);
            else if (known.TryGetValue(number, out plan) && !anew.Contains(number))
                composer.Remember(number, plans[number] = plan);
            else
                plans[number] = composer.Compose(number, HandmadeLevels.all.GetValueOrDefault(number + 1) ?? (anew.Contains(number + 1) ? null : known.GetValueOrDefault(number + 1)));
        }
        Assets.Write(COMPOSED, $"{{\n{string.Join(",\n", plans.Select(plan => $"  \"{plan.Key}\": {JsonSerializer.Serialize(plan.Value, FORMAT)}"))}\n}}\n");
    }

    public static void MakeLevels()
    {
        LevelHost.Start();
        var (box, scores) = (new ToyBox(), new Scores());
        var maker = new LevelMaker(box, new(box, scores));
        var plans = ReadPlans();
        var guessed = new List<int>();
        for (var i = 0; i < plans.Count; i++)
        {
            var (normal, easy) = maker.Make(plans[i], i + 1);
            Write(i + 1, [PathOf(i + 1, Level.Difficulty.NORMAL), PathOf(i + 1, Level.Difficulty.EASY)], [normal, easy]);
        }
        foreach (var number in HolidayLevels.numbers)
            Write(number, [HolidayLevels.PathOf(number)], [maker.Make(HolidayLevels.Compose(number, box), number).normal]);
        WriteLoop(MakeLoop(plans));
        if (guessed.Count > 0)
        {
            Console.WriteLine($"Nobody has played {string.Join(", ", guessed)} with these toys: the clocks are guesses. "
                + "Say \"workshop play seeds=3\", for those below 0 with \"holidays\", and make the levels once more.");
        }

        void Write(int number, string[] files, LevelProperties[] variants)
        {
            if (WriteUnlessChanged(files, variants) && scores.Find(number, Level.Difficulty.NORMAL, variants[0], Speed.ORDINARY).Count == 0)
                guessed.Add(number);
        }
    }

    /// <summary>Below 0 are the levels of the holidays.</summary>
    public static LevelProperties Read(int number, Level.Difficulty difficulty) => number < 0
        ? new(HolidayLevels.PathOf(number)) : LevelManager.GetProperties(number - 1, difficulty, forceEmbedded: true)!;

    public static string PathOf(int number, Level.Difficulty difficulty) =>
        number < 0 ? HolidayLevels.PathOf(number) : LevelManager.GetPath(number - 1, difficulty);

    /// <summary>"7" or "20-40", and "-7" for one of the holidays.</summary>
    public static IEnumerable<int> ReadRange(string range)
    {
        int[] ends = range.StartsWith('-') ? [int.Parse(range)] : [.. range.Split('-').Select(int.Parse)];
        return Enumerable.Range(ends[0], ends[^1] - ends[0] + 1);
    }

    static bool WriteUnlessChanged(string[] files, LevelProperties[] variants)
    {
        if (Array.Exists(files, file => File.Exists(Assets.PathOf(file)) && !Seal.IsWhole(File.ReadAllText(Assets.PathOf(file)))))
        {
            Console.WriteLine($"{files[0]} was changed by hand and stays.");
            return false;
        }
        for (var i = 0; i < files.Length; i++)
            Assets.Write(files[i], Seal.Put(variants[i]));
        return true;
    }

    /// <summary>It has no place for a seal: it is only written where there is none.</summary>
    static void WriteLoop(string loop)
    {
        var file = Assets.PathOf(LOOP);
        if (!File.Exists(file))
            File.WriteAllText(file, loop);
        else if (File.ReadAllText(file) != loop)
            Console.WriteLine($"{LOOP} would look different now, and stays. Delete it to have it made anew.");
    }

    static List<LevelPlan> ReadPlans()
    {
        var composed = ReadComposed();
        return [.. Enumerable.Range(1, count).Select(number => HandmadeLevels.all.GetValueOrDefault(number) ?? composed[number])];
    }

    static Dictionary<int, LevelPlan> ReadComposed() => File.Exists(Assets.PathOf(COMPOSED))
        ? JsonSerializer.Deserialize<Dictionary<int, LevelPlan>>(File.ReadAllText(Assets.PathOf(COMPOSED)), FORMAT)! : [];

    /// <summary>Groups of levels by how hard they are, from 0 to 9, each in an order of its own.</summary>
    static string MakeLoop(List<LevelPlan> plans)
    {
        var numbers = Enumerable.Range(FIRST_OF_LOOP, count - FIRST_OF_LOOP + 1).ToArray();
        new Random(LOOP_SEED).Shuffle(numbers);
        // What was played last comes last: nobody wants to meet the morning's levels in the evening.
        var groups = numbers.OrderBy(static number => number > count / 2).GroupBy(number => plans[number - 1] switch
        {
            { badge: Level.Badge.EXTREME } => 9,
            { badge: Level.Badge.HARD } => number % 10 == 0 ? 4 : 2,
            { toys: < 110 } => 0,
            _ when number < 100 || Composer.IsBreath(number) => 0,
            _ => 1,
        });
        var text = new StringBuilder("{\n").AppendJoin(",\n", groups.OrderBy(group => group.Key).Select(group => $"  \"{group.Key}\": [{string.Join(", ", group)}]"));
        return text.Append("\n}\n").ToString();
    }
}
