namespace Tumblebox.Workshop;

/// <summary>
/// How long a person needs to find and fetch the goals of a level. One looks for a colour first: toys of another colour are passed
/// over quickly, those of the same one want a second look. What is buried has to be dug out.
/// </summary>
static class Pace
{
    const float GLANCE = 0.012f, SECOND_LOOK = 0.06f;
    const float FETCHING = 1.2f, DIGGING = 1.8f;

    /// <summary>A new wave: three cards to read.</summary>
    const float READING = 1.5f;

    /// <summary>Square units of toys that one sees of a deep heap.</summary>
    const float SURFACE = 52;

    public static float Seconds(LevelProperties level, ToyBox box)
    {
        var heap = new Dictionary<string, int>();
        foreach (var (id, count) in level.goals!.waves.SelectMany(w => w.items).Select(i => (i.id, i.count)).Concat(level.board!.items.Select(i => (i.id, i.count))))
            heap[id] = heap.GetValueOrDefault(id) + count;
        var seconds = 0f;
        foreach (var wave in level.goals.waves)
        {
            seconds += READING;
            foreach (var goal in wave.items)
            {
                for (var i = 0; i < goal.count; i++)
                {
                    seconds += FETCHING + Search(goal.id);
                    heap[goal.id]--;
                }
            }
        }
        return seconds;

        float Search(string id)
        {
            var seen = Min(1, SURFACE / heap.Sum(toy => toy.Value * box.LookOf(toy.Key).footprint));
            var tint = box.LookOf(id).tint;
            var alike = heap.Sum(toy => box.LookOf(toy.Key).tint == tint ? toy.Value : 0);
            var looking = seen * (alike * SECOND_LOOK + (heap.Values.Sum() - alike) * GLANCE);
            // With more of them in sight the first is found sooner; with less than one, something has to be moved.
            var inSight = seen * heap[id];
            return looking / (1 + inSight) + DIGGING * Max(0, 1 - inSight);
        }
    }
}
