namespace Tumblebox.Workshop;

/// <summary>
/// How long an ordinary player needs for a level (what the scripted ones took, and a guess, which is all there is until somebody has played it), and what its clock
/// must show for that.
/// </summary>
sealed class Pace(ToyBox box, Scores scores)
{
    /// <summary>Players have been sorted by how quick they are once they have won this level. Until then one clock must do for everybody.</summary>
    const int SORTING = 12;

    // One looks over the surface for each toy, fetches it, and digs for what is buried.
    const float FETCHING = 1, LOOKING = 0.03f, DIGGING = 1.2f, UNPACKING = 2.5f;

    /// <summary>Until the cards of a further wave show their faces. Scripted players know at once what is on them.</summary>
    const float DEALING = 1.6f;

    /// <summary>One heap falls better than the other: the guess counts like a quarter of a player.</summary>
    const float GUESS_WEIGHT = 0.25f;

    /// <summary>Where time can be won on the way, some need next to none. So many seconds for each goal are the least.</summary>
    const float LEAST_EACH = 1;

    /// <summary>Square units of toys that one sees of a deep heap.</summary>
    const float SURFACE = 45;

    /// <summary>Seconds that a clock has for each goal, at least: whoever has just begun looks around, and later on nobody should have to rely on luck.</summary>
    const float LEAST_FOR_EVERYBODY = 8, LEAST_ON_CLOCK = 1.5f;

    const float CLOCK_STEP = 5, SHORTEST_CLOCK = 20;

    /// <summary>Whoever wins with less than this share of the clock left has had to hurry.</summary>
    const float CLOSE = 0.15f;

    /// <summary>How far apart the times of one and the same player lie, as the exponent of a logistic curve.</summary>
    static readonly float SPREAD = (float)Habits.ORDINARY.luck / 1.7f;

    /// <summary>
    /// How often an ordinary player without any help has to hurry, or comes too late, by a level's place in the game: at first next to never, later on every other time. Those
    /// with a badge must be felt at any time, and whoever has won one takes a breath. With what crowns and boosters spare them, players hurry in a third of the levels.
    /// </summary>
    public static float FindHurry(int number, Level.Badge badge) => badge switch
    {
        Level.Badge.EXTREME => 0.9f,
        Level.Badge.HARD => 0.8f,
        _ when Composer.IsBreath(number) => 0.2f,
        _ => Math.Clamp((number - 100) / 200f, 0.03f, 0.5f),
    };

    /// <summary>The seconds that an ordinary player needs.</summary>
    public float Find(int number, LevelProperties level)
    {
        var played = FindPlayed(number, level);
        return Max(LEAST_EACH * CountGoals(level), (GUESS_WEIGHT * (Guess(level) + GetDealing(level)) + played.Sum()) / (GUESS_WEIGHT + played.Count));
    }

    /// <summary>The clock that lets ordinary players hurry so often. Each of those who have tried the level wins below it.</summary>
    public float FindClock(int number, LevelProperties level, float hurry)
    {
        var seconds = Find(number, level) * Pow((1 - hurry) / hurry, SPREAD) / (1 - CLOSE);
        var least = CountGoals(level) * (number is > 0 and <= SORTING ? LEAST_FOR_EVERYBODY : LEAST_ON_CLOCK);
        var slowest = Max(least, FindPlayed(number, level).DefaultIfEmpty().Max());
        return Max(SHORTEST_CLOCK, CLOCK_STEP * Max(Round(seconds / CLOCK_STEP), Ceiling(slowest / CLOCK_STEP)));
    }

    IReadOnlyList<float> FindPlayed(int number, LevelProperties level) =>
        [.. scores.Find(number, Level.Difficulty.NORMAL, level, Speed.ORDINARY).Select(seconds => seconds + GetDealing(level))];

    static float GetDealing(LevelProperties level) => DEALING * (level.goals!.waves.Length - 1);

    static int CountGoals(LevelProperties level) => level.goals!.waves.Sum(wave => wave.items.Sum(item => item.count));

    float Guess(LevelProperties level)
    {
        var goals = level.goals!.waves.SelectMany(wave => wave.items).ToList();
        var toys = level.board!.items.Where(item => ItemManager.GetItemType(item.id) == Item.Type.NORMAL).Select(item => (item.id, item.count))
            .Concat(goals.Select(item => (item.id, item.count))).ToList();
        var area = toys.Sum(toy => toy.count * box.LookOf(toy.id).footprint);
        // A low heap lies side by side; the higher it is, the less of it one sees.
        var seen = Pow(1 + Pow(area / SURFACE, 3), -1 / 3f);
        var surface = seen * toys.Sum(toy => toy.count);
        return goals.Sum(goal => goal.count * (FETCHING + LOOKING * surface / (1 + seen * goal.count) + (1 - seen) * (1 - level.assist / 100) * DIGGING
            + (goal.container == Item.Container.NONE ? 0 : UNPACKING)));
    }
}
