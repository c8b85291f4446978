namespace Tumblebox.Workshop;

/// <summary>Makes both variants of a level out of its plan.</summary>
sealed class LevelMaker(ToyBox box, Pace pace)
{
    const float CLOCK_STEP = 5;
    const int SHORTEST = 30;

    // Whoever has just begun looks around; later on nobody should have to rely on luck.
    const int BEGINNERS = 10;
    const float LEAST_FOR_BEGINNERS = 8, LEAST = 3.5f;

    // The easy variant: so much of the heap, more of the goals than are asked for, and more of them on top.
    const float EASY_HEAP = 0.65f, EASY_SPARE = 0.4f;
    const int EASY_ASSIST = 30;

    // Where it is the clock that makes a level hard, a smaller heap doesn't help enough.
    const float SHORT = 5, EASY_CLOCK = 1.4f;

    static readonly Item.Type[] NUISANCES = [Item.Type.COLOR_BOMB, Item.Type.DUPLICATOR, Item.Type.GARBAGE_BIN];

    /// <param name="number">Decides how uneven the heap is.</param>
    public (LevelProperties normal, LevelProperties easy) Make(LevelPlan plan, int number)
    {
        var goals = new GoalsProperties([.. plan.goals.Split('|').Select(wave =>
            new GoalWaveProperties([.. PlanEntry.ReadAll(wave).Select(goal => new GoalItemProperties(goal.id, goal.count, goal.container, goal.area))]))]);
        var goalItems = goals.waves.SelectMany(wave => wave.items).ToList();
        var asked = goalItems.Select(item => item.id).ToHashSet();
        var extras = PlanEntry.ReadAll(plan.extras).Select(extra => new BoardItemProperties(extra.id, extra.count, extra.container, extra.modifier, extra.area)).ToList();
        if (asked.Concat(extras.Select(extra => extra.id)).FirstOrDefault(id => !box.IsKnown(id, number)) is { } unknown)
            throw new ArgumentException($"Level {number} comes before \"{unknown}\" has been fetched.");
        var random = new Random(number);
        var kinds = PlanEntry.ReadAll(plan.heap)
            .SelectMany(entry => box.Find(entry.id, number).Select(id => entry with { id = id }))
            .Where(entry => !asked.Contains(entry.id))
            .DistinctBy(entry => (entry.id, entry.area))
            .Select(entry => entry with { amount = entry.amount * (0.6f + 0.8f * random.NextSingle()) })
            .ToList();
        var ease = plan.badge switch { Level.Badge.EXTREME => 5, Level.Badge.HARD => 4, _ => 3 };
        var asks = goalItems.Sum(item => item.count);
        var fill = Math.Max(kinds.Count, plan.toys - asks - extras.Sum(extra => extra.count));
        var cannons = plan.cannons?.Split(' ') is [var count, var load] ? MakeCannons(int.Parse(count), load) : null;
        var normal = new LevelProperties(0, plan.badge, plan.assist, ease, 2 * ease, plan.shape != null ? new(plan.shape) : null, cannons, null,
            goals, new([.. Share(kinds, fill), .. extras]));
        var seconds = Max(plan.leisure * pace.Find(number, normal), asks * (number <= BEGINNERS ? LEAST_FOR_BEGINNERS : LEAST));
        normal.duration = Max(SHORTEST, Ceiling(seconds / CLOCK_STEP) * CLOCK_STEP);

        var easy = normal.Clone();
        easy.assist = Min(100, plan.assist + EASY_ASSIST);
        var fewerKinds = kinds.Where((_, i) => i % 4 != 3).ToList();
        var spare = goalItems.Where(item => item.container == Item.Container.NONE).Select(item => new BoardItemProperties(item.id, (int)Ceiling(item.count * EASY_SPARE), shape: item.shape));
        easy.board = new([.. Share(fewerKinds, (int)(fill * EASY_HEAP)), .. spare, .. extras.Select(Soften)]);
        if (normal.duration < SHORT * asks)
            easy.segmentationOverrides = new(new SegmentationOverrideProperties(default, SegmentationManager.SourceSegment.UNKNOWN, SegmentationManager.SkillSegment.UNKNOWN, EASY_CLOCK, 1, 1));
        return (normal, easy);
    }

    static CannonsProperties MakeCannons(int count, string load) =>
        Enum.TryParse<Cannon.Mode>(Utils.ToSnakeCase(load), true, out var mode) ? new(count, mode, "") : new(count, Cannon.Mode.ITEM, load);

    /// <summary>Half as much of what is in the way.</summary>
    static BoardItemProperties Soften(BoardItemProperties extra)
    {
        var softened = extra.Clone();
        if (extra.modifier == Item.Modifier.SPAMMER || NUISANCES.Contains(ItemManager.GetItemType(extra.id)))
            softened.count = (extra.count + 1) / 2;
        return softened;
    }

    /// <summary>Shares a number of toys out by amount; each kind gets at least one.</summary>
    static IEnumerable<BoardItemProperties> Share(List<PlanEntry> kinds, int toys)
    {
        var (wanted, given) = (0f, 0);
        var each = toys / kinds.Sum(kind => kind.amount);
        foreach (var kind in kinds)
        {
            wanted += kind.amount * each;
            var count = Math.Max(1, (int)Round(wanted) - given);
            given += count;
            yield return new(kind.id, count, shape: kind.area);
        }
    }
}
