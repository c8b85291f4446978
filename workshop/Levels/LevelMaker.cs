namespace Tumblebox.Workshop;

/// <summary>Makes both variants of a level out of its plan.</summary>
sealed class LevelMaker(ToyBox box, Pace pace)
{
    readonly Room m_room = new(box);

    // The easy variant: so much of the heap, more of the goals than are asked for, and more of them on top.
    const float EASY_HEAP = 0.65f, EASY_SPARE = 0.4f;
    const int EASY_ASSIST = 30;

    // Where it is the clock that makes a level hard, a smaller heap doesn't help enough.
    const float SHORT = 5, EASY_CLOCK = 1.4f;

    static readonly Item.Type[] NUISANCES = [Item.Type.COLOR_BOMB, Item.Type.DUPLICATOR, Item.Type.GARBAGE_BIN];

    /// <param name="number">Decides how uneven the heap is, and which toys may be in it.</param>
    public (LevelProperties normal, LevelProperties easy) Make(LevelPlan plan, int number)
    {
        var goals = plan.goals.Split('|').Select(PlanEntry.ReadAll).ToList();
        var asked = goals.SelectMany(wave => wave).ToList();
        var extras = PlanEntry.ReadAll(plan.extras);
        if (asked.Concat(extras).FirstOrDefault(entry => !box.IsKnown(entry.id, number)) is { id: { } unknown })
            throw new ArgumentException($"Level {number} comes before \"{unknown}\" has been fetched.");
        var kinds = FindKinds(plan.heap, number, [.. asked.Select(goal => goal.id)]);
        var asks = asked.Sum(goal => goal.count);
        var fill = Math.Max(kinds.Count, plan.toys - asks - extras.Sum(extra => extra.count));
        var ease = plan.badge switch { Level.Badge.EXTREME => 5, Level.Badge.HARD => 4, _ => 3 };
        var normal = new LevelProperties(0, plan.badge, plan.assist, ease, 2 * ease, plan.shape == null ? null : new(plan.shape), MakeCannons(plan.cannons), null,
            new([.. goals.Select(wave => new GoalWaveProperties([.. wave.Select(goal => new GoalItemProperties(goal.id, goal.count, goal.container, goal.area))]))]),
            new([.. Fill(kinds, fill), .. extras.Select(ToItem)]));
        normal.duration = pace.FindClock(number, normal, plan.hurry ?? Pace.FindHurry(number, plan.badge));

        var easy = normal.Clone();
        easy.assist = Min(100, plan.assist + EASY_ASSIST);
        var fewerKinds = kinds.Where((_, i) => i % 4 != 3).ToList();
        var spare = asked.Where(goal => goal.container == Item.Container.NONE).Select(goal => goal with { amount = Ceiling(goal.count * EASY_SPARE) });
        easy.board = new([.. Fill(fewerKinds, (int)(fill * EASY_HEAP)), .. spare.Concat(extras.Select(Soften)).Select(ToItem)]);
        if (normal.duration < SHORT * asks)
            easy.segmentationOverrides = new(new SegmentationOverrideProperties(default, default, default, EASY_CLOCK, 1, 1));
        return (normal, easy);

        // Each area takes what it has room for, the whole board as well.
        IEnumerable<BoardItemProperties> Fill(List<PlanEntry> around, int toys) => around.GroupBy(kind => kind.area).SelectMany(area =>
        {
            var room = m_room.FindRest(plan.shape, area.Key, asked.Concat(extras));
            var each = Min(toys / around.Sum(kind => kind.amount), room / area.Sum(kind => kind.amount * m_room.BulkOf(kind)));
            return Share(Thin([.. area], each), each);
        });
    }

    static BoardItemProperties ToItem(PlanEntry entry) => new(entry.id, entry.count, entry.container, entry.modifier, entry.area);

    /// <summary>What lies around the goals, in uneven amounts.</summary>
    List<PlanEntry> FindKinds(string heap, int number, HashSet<string> asked)
    {
        var random = new Random(number);
        return [.. PlanEntry.ReadAll(heap)
            .SelectMany(entry => box.Find(entry.id, number).Select(id => entry with { id = id }))
            .Where(entry => !asked.Contains(entry.id))
            .DistinctBy(entry => (entry.id, entry.area))
            .Select(entry => entry with { amount = entry.amount * (0.6f + 0.8f * random.NextSingle()) })];
    }

    static CannonsProperties? MakeCannons(string? plan)
    {
        if (plan?.Split(' ') is not [var count, var load])
            return null;
        var isMode = Enum.TryParse<Cannon.Mode>(Utils.ToSnakeCase(load), true, out var mode);
        return new(int.Parse(count), mode, isMode ? "" : load);
    }

    /// <summary>Half as much of what is in the way.</summary>
    static PlanEntry Soften(PlanEntry extra) => extra.modifier == Item.Modifier.SPAMMER || NUISANCES.Contains(ItemManager.GetItemType(extra.id))
        ? extra with { amount = (extra.count + 1) / 2 } : extra;

    /// <summary>Leaves kinds out, evenly, when there are more of them than toys.</summary>
    static List<PlanEntry> Thin(List<PlanEntry> kinds, float each)
    {
        var most = Math.Max(1, (int)Round(each * kinds.Sum(kind => kind.amount)));
        return most >= kinds.Count ? kinds : [.. kinds.Where((_, i) => (i + 1) * most / kinds.Count > i * most / kinds.Count)];
    }

    /// <summary>So many toys for each unit of a kind's amount; each kind gets at least one.</summary>
    static IEnumerable<BoardItemProperties> Share(List<PlanEntry> kinds, float each)
    {
        var (wanted, given) = (0f, 0);
        foreach (var kind in kinds)
        {
            wanted += kind.amount * each;
            var count = Math.Max(1, (int)Round(wanted) - given);
            given += count;
            yield return new(kind.id, count, shape: kind.area);
        }
    }
}
