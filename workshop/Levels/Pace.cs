namespace Tumblebox.Workshop;

/// <summary>
/// How long a person needs to find and fetch the goals of a level. One looks for a colour first: toys of another colour are passed
/// over quickly, those of the same one want a second look. What is buried has to be dug out. The figures follow from playing the
/// levels with the scripted player of the game's tests.
/// </summary>
static class Pace
{
    const float GLANCE = 0.02f, SECOND_LOOK = 0.035f;
    const float FETCHING = 0.9f;

    /// <summary>A new wave: its cards want to be read.</summary>
    const float READING = 1;

    /// <summary>Toys to be moved until a buried one shows.</summary>
    const float DIGS = 2;

    /// <summary>Square units of toys that one sees of a deep heap.</summary>
    const float SURFACE = 45;

    public static float Seconds(LevelProperties level, ToyBox box)
    {
        var goals = level.goals!.waves.SelectMany(wave => wave.items).ToList();
        var heap = goals.Select(item => (item.id, item.count)).Concat(level.board!.items.Select(item => (item.id, item.count)))
            .GroupBy(item => item.id).ToDictionary(kind => kind.Key, kind => kind.Sum(item => item.count));
        var area = heap.Sum(toy => toy.Value * box.LookOf(toy.Key).footprint);
        var usual = area / heap.Values.Sum();
        // A low heap lies side by side; the higher it is, the less of it one sees.
        var seen = Pow(1 + Pow(area / SURFACE, 3), -1 / 3f);
        return level.goals.waves.Length * READING + goals.Sum(goal => Fetch(goal.id, goal.count));

        float Fetch(string id, int count)
        {
            var look = box.LookOf(id);
            var alike = heap.Sum(toy => box.LookOf(toy.Key).tint == look.tint ? toy.Value : 0);
            var looking = seen * (alike * SECOND_LOOK + (heap.Values.Sum() - alike) * GLANCE);
            var onTop = Min(count, Ceiling(count * level.assist / 100));
            // Small ones slip through to the ground.
            var inSight = onTop + (heap[id] - onTop) * Min(1, seen * Sqrt(look.footprint / usual));
            var seconds = 0f;
            for (var i = 0; i < count; i++)
            {
                var buried = Max(0, 1 - inSight);
                seconds += FETCHING + looking / (1 + inSight) + buried * DIGS * (FETCHING + looking);
                inSight = Max(0, inSight - 1);
            }
            return seconds;
        }
    }
}
