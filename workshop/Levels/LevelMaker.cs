namespace Tumblebox.Workshop;

/// <summary>Makes both variants of a level out of its plan.</summary>
sealed class LevelMaker(ToyBox box)
{
    // The level editor moves the clock in such steps.
    const int CLOCK_STEP = 15;
    const int SHORTEST = 30;

    // The easy variant: so much of the heap, more of the goals than are asked for, and more of them on top.
    const float EASY_HEAP = 0.65f, EASY_SPARE = 0.4f;
    const int EASY_ASSIST = 30;

    readonly record struct Entry(string id, float amount, int area);

    /// <param name="number">Decides how uneven the heap is.</param>
    public (LevelProperties normal, LevelProperties easy) Make(LevelPlan plan, int number)
    {
        var goals = new GoalsProperties([.. plan.goals.Split('|').Select(wave =>
            new GoalWaveProperties([.. Read(wave, ' ').Select(goal => new GoalItemProperties(goal.id, (int)goal.amount, shape: goal.area))]))]);
        var goalItems = goals.waves.SelectMany(wave => wave.items).ToList();
        var asked = goalItems.Select(item => item.id).ToHashSet();
        var random = new Random(number);
        var kinds = Read(plan.heap, '*')
            .SelectMany(entry => box.Find(entry.id).Select(id => entry with { id = id }))
            .Where(entry => !asked.Contains(entry.id))
            .DistinctBy(entry => (entry.id, entry.area))
            .Select(entry => entry with { amount = entry.amount * (0.6f + 0.8f * random.NextSingle()) })
            .ToList();
        var ease = plan.badge switch { Level.Badge.EXTREME => 5, Level.Badge.HARD => 4, _ => 3 };
        var fill = plan.toys - goalItems.Sum(item => item.count);
        var normal = new LevelProperties(0, plan.badge, plan.assist, ease, 2 * ease, plan.shape != null ? new(plan.shape) : null, null, null,
            goals, new([.. Share(kinds, fill)]));
        var steps = Round(plan.leisure * Pace.Seconds(normal, box) / CLOCK_STEP);
        normal.duration = Max(SHORTEST, steps * CLOCK_STEP);

        var easy = normal.Clone();
        easy.assist = Min(100, plan.assist + EASY_ASSIST);
        var fewerKinds = kinds.Where((_, i) => i % 4 != 3).ToList();
        var spare = goalItems.Select(item => new BoardItemProperties(item.id, (int)Ceiling(item.count * EASY_SPARE), shape: item.shape));
        easy.board = new([.. Share(fewerKinds, (int)(fill * EASY_HEAP)), .. spare]);
        return (normal, easy);
    }

    /// <summary>Shares a number of toys out by amount; each kind gets at least one.</summary>
    static IEnumerable<BoardItemProperties> Share(List<Entry> kinds, int toys)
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

    static IEnumerable<Entry> Read(string list, char beforeAmount)
    {
        foreach (var text in list.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var (name, area) = Divide(text, '@');
            var (id, amount) = Divide(name.Trim(), beforeAmount);
            yield return new(id, amount ?? 1, area ?? 0);
        }

        static (string name, int? number) Divide(string text, char separator) =>
            text.Split(separator) is [var name, var number] ? (name, int.Parse(number)) : (text, null);
    }
}
