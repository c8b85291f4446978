namespace Tumblebox.Workshop;

/// <summary>A level while it is thought up: an idea first, and then what lies in it besides.</summary>
/// <param name="waves">What is asked for.</param>
/// <param name="heap">As a plan says it.</param>
sealed class Draft(List<List<PlanEntry>> waves, string heap)
{
    const int MOST_GOALS_AT_ONCE = 5;

    public IReadOnlyList<IReadOnlyList<PlanEntry>> waves => m_waves;
    readonly List<List<PlanEntry>> m_waves = waves;

    public string heap { get; } = heap;
    public List<string> extras { get; } = [];
    public string? cannons { get; set; }

    /// <summary>The share of the board's room that the toys take.</summary>
    public float room { get; set; }
    public float assist { get; set; }
    public string? shape { get; set; }

    public int count => m_waves.Sum(wave => wave.Sum(goal => goal.count));

    public bool Has(Item.Container container) => m_waves.Exists(wave => wave.Exists(goal => goal.container == container));

    /// <summary>Puts some of what is asked for into a box.</summary>
    /// <returns>How many; 0 when nothing is left that lies free.</returns>
    public int PutAway(Item.Container container, int most, Random random)
    {
        var places = m_waves.SelectMany((wave, w) => wave.Select((goal, g) => (wave, g)))
            .Where(place => place.wave[place.g] is { container: Item.Container.NONE } goal && (goal.count <= most || place.wave.Count < MOST_GOALS_AT_ONCE)).ToArray();
        if (places.Length == 0)
            return 0;
        // Rather of what there is much.
        var (wave, index) = places.MaxBy(place => place.wave[place.g].count * random.NextSingle());
        var whole = wave[index];
        var taken = Math.Min(most, whole.count);
        wave[index] = whole with { amount = whole.count - taken };
        if (taken == whole.count)
            wave.RemoveAt(index);
        var same = wave.FindIndex(goal => goal.id == whole.id && goal.area == whole.area && goal.container == container);
        if (same < 0)
            wave.Add(whole with { amount = taken, container = container });
        else
            wave[same] = whole with { amount = wave[same].count + taken, container = container };
        return taken;
    }

    public LevelPlan ToPlan(Level.Badge badge, int toys) => new(string.Join(" | ", m_waves.Select(wave => string.Join(", ", wave))), heap)
    {
        extras = extras.Count == 0 ? null : string.Join(", ", extras),
        cannons = cannons,
        toys = toys,
        assist = (int)Round(assist / 5) * 5,
        shape = shape,
        badge = badge,
    };
}
