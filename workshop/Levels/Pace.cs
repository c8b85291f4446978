namespace Tumblebox.Workshop;

/// <summary>How long an ordinary player needs for a level: what the scripted ones took, and a guess, which is all there is until somebody has played it.</summary>
sealed class Pace(ToyBox box, Scores scores)
{
    /// <summary>Players have been sorted by how quick they are once they have won this level.</summary>
    const int SORTING = 12;

    // One looks over the surface for each toy, fetches it, and digs for what is buried.
    const float FETCHING = 1, LOOKING = 0.03f, DIGGING = 1.2f, UNPACKING = 2.5f;

    /// <summary>One heap falls better than the other: the guess counts like a quarter of a player.</summary>
    const float GUESS_WEIGHT = 0.25f;

    /// <summary>Who was slow wins, too; and as long as few have played, somebody else may need longer.</summary>
    const float LEAST_LEISURE = 1.02f, DOUBT = 0.12f;

    /// <summary>Where time can be won on the way, some need next to none. So many seconds for each goal are the least.</summary>
    const float LEAST_EACH = 1;

    /// <summary>Square units of toys that one sees of a deep heap.</summary>
    const float SURFACE = 45;

    /// <summary>Ordinary players get about this much of the clock that is written into a level. Their skill group may say a little less without moving any clock.</summary>
    const float SHARE = 0.8f;

    /// <summary>The seconds that an ordinary player needs.</summary>
    public float Find(int number, LevelProperties level)
    {
        var played = FindPlayed(number, level);
        var goals = level.goals!.waves.Sum(wave => wave.items.Sum(item => item.count));
        return Max(LEAST_EACH * goals, (GUESS_WEIGHT * Guess(level) + played.Sum()) / (GUESS_WEIGHT + played.Count));
    }

    /// <summary>What a level's clock must show, so that an ordinary player has so many times as long as he needs.</summary>
    public float FindClock(int number, LevelProperties level, float leisure)
    {
        var played = FindPlayed(number, level);
        var seconds = Max((leisure + DOUBT / (1 + played.Count)) * Find(number, level), LEAST_LEISURE * played.DefaultIfEmpty().Max());
        return seconds / (number is > 0 and <= SORTING ? 1 : SHARE);
    }

    IReadOnlyList<float> FindPlayed(int number, LevelProperties level) => scores.Find(number, Level.Difficulty.NORMAL, level, Speed.ORDINARY);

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
