namespace Tumblebox.Workshop;

/// <summary>
/// The levels of the holidays: one for each step, and three of them for whoever likes it cosy, brave or heroic. They hold what the holiday is about, and only
/// elements that everybody has met who comes there. Where levels have numbers, theirs count down from -1.
/// </summary>
static class HolidayLevels
{
    const int STEPS = HolidayChallengeManager.MAX_STEPS;
    const int EACH = STEPS * HolidayChallengeManager.DIFFICULTIES_AMOUNT;

    /// <param name="scenes">What is asked for, in turn.</param>
    /// <param name="alike">What lies around it where it shall be hard.</param>
    sealed record Holiday(string name, string[] scenes, string[] alike);

    /// <param name="goals">In the first step, and so many more in each later one.</param>
    sealed record Taste(int waves, float goals, float moreGoals, int toys, float hurry, int assist, Level.Badge badge);

    static readonly Holiday[] HOLIDAYS =
    [
        new("Christmas", ["snow", "birthday", "nursery", "candyShop", "midnight"], ["balls", "boxes", "hats"]),
        new("Spring", ["garden", "farm", "pond", "picnic", "luck"], ["blossoms", "wings", "curves"]),
        new("Summer", ["beach", "harbour", "sundae", "barbecue", "sky"], ["balls", "cups", "wings"]),
        new("Halloween", ["magic", "autumn", "midnight", "candyShop", "knights"], ["hats", "faces", "sticks"]),
    ];

    static readonly Taste[] TASTES =
    [
        new(2, 8, 0.35f, 88, 0.05f, 30, Level.Badge.NONE),
        new(3, 13, 0.5f, 128, 0.2f, 15, Level.Badge.NONE),
        new(4, 18, 0.7f, 168, 0.6f, 5, Level.Badge.HARD),
    ];

    public static IEnumerable<int> numbers => Enumerable.Range(1, HOLIDAYS.Length * EACH).Select(static number => -number);

    public static string PathOf(int number)
    {
        var (holiday, index) = Math.DivRem(-number - 1, EACH);
        return $"JSON/Levels/{HOLIDAYS[holiday].name}/{index + 1}.json";
    }

    public static LevelPlan Compose(int number, ToyBox box)
    {
        var (holiday, index) = Math.DivRem(-number - 1, EACH);
        var (difficulty, step) = Math.DivRem(index, STEPS);
        var (place, taste, random) = (HOLIDAYS[holiday], TASTES[difficulty], new Random(-number));
        var scene = place.scenes[step % place.scenes.Length];
        var other = place.scenes[(step + 2) % place.scenes.Length];
        // Some scenes are small as long as not all toys have been fetched.
        var asked = new Queue<string>(new[] { scene, other }.SelectMany(name => box.Find(name, number).OrderBy(_ => random.Next())).Distinct());
        var each = (taste.goals + taste.moreGoals * step) / (taste.waves * 1.5f);
        var waves = Enumerable.Range(0, taste.waves).Select(wave => Enumerable.Range(0, 1 + (wave + step) % 2)
            .Select(_ => new PlanEntry(asked.Dequeue(), Max(2, Round(each * (0.8f + 0.4f * random.NextSingle()))))).ToList()).ToList();
        var extras = new List<string> { step % 2 == 0 ? "clock 2" : "lightningBolt 2" };
        Hide(waves, extras, difficulty, step);
        var alike = place.alike[step % place.alike.Length];
        return new(string.Join(" | ", waves.Select(wave => string.Join(", ", wave))), difficulty == 0 ? $"{scene}, {other}*2" : difficulty == 1 ? $"{scene}*2, {other}, {alike}" : $"{scene}*2, {alike}*2")
        {
            extras = string.Join(", ", extras),
            toys = taste.toys + 3 * step,
            hurry = taste.hurry,
            assist = taste.assist,
            badge = taste.badge,
        };
    }

    /// <summary>Some of it must be fetched out of something: nothing where it is cosy, two things where it is heroic.</summary>
    static void Hide(List<List<PlanEntry>> waves, List<string> extras, int difficulty, int step)
    {
        for (var i = 0; i < difficulty; i++)
        {
            var container = ((step + i) % 3) switch { 0 => Item.Container.CRATE, 1 => Item.Container.CAGE, _ => Item.Container.MYSTERY_BOX_1 };
            var wave = waves[^(i + 1)];
            wave[0] = wave[0] with { amount = Min(wave[0].amount, 3), container = container };
            if (container == Item.Container.MYSTERY_BOX_1)
                extras.Add("lightningBolt in mysteryBox1");
        }
    }
}
