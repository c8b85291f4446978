using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tumblebox.Workshop;

/// <summary>Writes all levels into the game's assets, with their catalogue and the loop that follows the last one.</summary>
static class LevelShop
{
    public const int COUNT = 150;

    const string FOLDER = "JSON/Levels";

    // Thought up once and kept: a new toy, or one that was painted anew, changes no level that has nothing to do with it.
    const string COMPOSED = "../workshop/Levels/Composed.json";

    // What comes again after the last level begins here: nobody wants to see the first lessons twice.
    const int FIRST_OF_LOOP = 21;
    const int LOOP_SEED = 7;

    static readonly JsonSerializerOptions FORMAT = new() { DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault, Converters = { new JsonStringEnumConverter() } };

    /// <summary>Thinks up all levels anew that nobody made by hand.</summary>
    public static void ComposeLevels()
    {
        var composer = new Composer(new());
        var plans = Enumerable.Range(1, COUNT).Except(HandmadeLevels.all.Keys).Select(number => $"  \"{number}\": {JsonSerializer.Serialize(composer.Compose(number), FORMAT)}");
        Assets.Write(COMPOSED, $"{{\n{string.Join(",\n", plans)}\n}}\n");
    }

    public static void MakeLevels()
    {
        var maker = new LevelMaker(new());
        var composed = JsonSerializer.Deserialize<Dictionary<int, LevelPlan>>(File.ReadAllText(Assets.PathOf(COMPOSED)), FORMAT)!;
        var plans = Enumerable.Range(1, COUNT).Select(number => HandmadeLevels.all.GetValueOrDefault(number) ?? composed[number]).ToList();
        for (var i = 0; i < plans.Count; i++)
        {
            var (normal, easy) = maker.Make(plans[i], i + 1);
            Assets.Write($"{FOLDER}/Normal/{i + 1}.json", normal.Serialize() + "\n");
            Assets.Write($"{FOLDER}/Easy/{i + 1}.json", easy.Serialize() + "\n");
            Console.WriteLine($"{i + 1,3} {normal.duration,4} s {plans[i].toys,4} toys  {normal.badge,-7} {plans[i].goals}");
        }
        Assets.Write("JSON/Levels.json", $$"""
            {
              "id": "levels1",
              "count": {{COUNT}},
              "pathFormat": { "normal": "{{FOLDER}}/Normal/{0}.json", "easy": "{{FOLDER}}/Easy/{0}.json" }
            }

            """);
        Assets.Write("JSON/FinalLoopLevelsGroup.json", MakeLoop(plans));
    }

    /// <summary>Groups of levels by how hard they are, from 0 to 9, each in an order of its own.</summary>
    static string MakeLoop(List<LevelPlan> plans)
    {
        var numbers = Enumerable.Range(FIRST_OF_LOOP, COUNT - FIRST_OF_LOOP + 1).ToArray();
        new Random(LOOP_SEED).Shuffle(numbers);
        var groups = numbers.GroupBy(number => plans[number - 1] switch
        {
            { badge: Level.Badge.EXTREME } => 9,
            { badge: Level.Badge.HARD } => number % 10 == 0 ? 4 : 2,
            { leisure: > 1.9f } => 0,
            _ => 1,
        });
        var text = new StringBuilder("{\n").AppendJoin(",\n", groups.OrderBy(group => group.Key).Select(group => $"  \"{group.Key}\": [{string.Join(", ", group)}]"));
        return text.Append("\n}\n").ToString();
    }
}
