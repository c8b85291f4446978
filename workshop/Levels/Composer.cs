namespace Tumblebox.Workshop;

/// <summary>
/// Thinks up the levels that nobody made by hand, one after the other: an idea, the toys for it, and the special elements whose turn it is.
/// Nothing comes again before everything else was there.
/// </summary>
sealed partial class Composer
{
    const int SEED = 20;
    const int MOST_TOYS = 240;
    const int HARD_INTERVAL = 5, EXTREME_INTERVAL = 20;

    /// <summary>An element comes again after so many levels, give or take one or two.</summary>
    const int ELEMENT_INTERVAL = 5;
    const int MOST_ELEMENTS = 6;

    /// <summary>An element has grown to its full strength so many levels after its lesson.</summary>
    const float GROWING = 100;

    const float MOST_IN_COMMON = 0.4f;

    /// <summary>Levels in which no goal comes again.</summary>
    const int GOAL_DISTANCE = 3;

    readonly ToyBox m_box;
    readonly Deck<string> m_scenes, m_lookAlikes, m_families, m_tints, m_shapes;
    readonly Deck<(string word, string toy)> m_words;
    readonly Deck<Idea> m_ideas, m_hardIdeas;
    readonly Dictionary<Element, int> m_due = Elements.all.ToDictionary(element => element, element => element.lesson);
    readonly Queue<HashSet<string>> m_latestGoals = new();

    HashSet<string> m_latestHeap = [];
    int m_number;
    Draft? m_draft;

    public Composer(ToyBox box)
    {
        m_box = box;
        m_scenes = new(Scenes.all.Select(scene => scene.name), random);
        m_lookAlikes = new(Scenes.lookAlikes.Select(group => group.name), random);
        m_families = new(ToyShop.toys.Select(toy => toy.tag).Distinct().Except(["letters", "numbers"]), random);
        m_tints = new(Enum.GetValues<Tint>().Except([Tint.MIXED]).Select(ToyBox.NameOf), random);
        m_shapes = new(["halves", "rows", "columns", "quarters", "layers", "pinwheel", "gallery"], random);
        m_words = new(Scenes.words, random);
        m_ideas = new([Scene, Family, Armfuls, Hidden, Word, Sprint, Regions, LookAlikes, Rainbow, AllAtOnce, Strays, TwoStories, Pairs, Giants, Countdown], random);
        m_hardIdeas = new([OneTint, Everything, Crowd, Crumbs, Doubles], random);
    }

    delegate Draft Idea();

    public Random random { get; } = new(SEED);

    /// <summary>How far the player has come, 0 to 1: quickly at first, then ever more slowly.</summary>
    float progress => Pow((float)m_number / LevelShop.COUNT, 0.6f);
    float toys => Lerp(50, MOST_TOYS, progress);
    float goals => Lerp(8, 30, progress);
    float leisure => Lerp(2.6f, 1.85f, progress);

    /// <summary>The same for levels with a badge, which must be felt at any time.</summary>
    float haste => m_number % EXTREME_INTERVAL == 0 ? Lerp(1.34f, 1.24f, progress) : Lerp(1.55f, 1.42f, progress);

    /// <summary>The higher the heap, the more of the goals must lie on top, or it is all digging.</summary>
    float assist => Lerp(10, 45, progress);

    /// <summary>Cards of elements that players can keep an eye on.</summary>
    int cards => m_number switch { < 60 => 3, <= 100 => 4, _ => 5 };

    /// <summary>In the order of their numbers: later ones depend on what came before.</summary>
    public LevelPlan Compose(int number)
    {
        m_number = number;
        var lesson = Elements.all.FirstOrDefault(element => element.lesson == number);
        var repeated = Elements.all.FirstOrDefault(element => element.lesson == number - 1);
        var badge = number % EXTREME_INTERVAL == 0 ? Level.Badge.EXTREME : number % HARD_INTERVAL == 0 ? Level.Badge.HARD : Level.Badge.NONE;
        var elements = lesson != null ? [lesson] : ChooseElements(repeated);
        var canHaveAreas = lesson == null && !elements.Exists(element => element.needsWholeBoard);
        do
            m_draft = badge != Level.Badge.NONE ? m_hardIdeas.Draw()() : m_ideas.Draw(idea => idea != Regions || canHaveAreas)();
        while (IsLikeLast(m_draft));
        var draft = m_draft;
        foreach (var element in elements)
            element.add(draft, Min(1, (number - element.lesson) / GROWING), this);
        if (lesson != null)
            (draft.toys, draft.leisure, draft.assist) = (draft.toys * 0.8f, draft.leisure * 1.15f, draft.assist + 20);
        var plan = draft.ToPlan(badge);
        Remember(number, plan);
        return plan;
    }

    /// <summary>What is already there counts for what comes next.</summary>
    public void Remember(int number, LevelPlan plan)
    {
        m_number = number;
        foreach (var element in Elements.all.Where(element => element.IsIn(plan)))
            m_due[element] = number == element.lesson ? number + 1 : number + ELEMENT_INTERVAL + random.Next(-1, 2);
        m_latestHeap = FindKinds(plan.heap);
        m_latestGoals.Enqueue(FindGoals(plan));
        if (m_latestGoals.Count > GOAL_DISTANCE)
            m_latestGoals.Dequeue();
    }

    static HashSet<string> FindGoals(LevelPlan plan) => [.. plan.goals.Split('|').SelectMany(PlanEntry.ReadAll).Select(goal => goal.id)];

    HashSet<string> FindKinds(string heap) => [.. PlanEntry.ReadAll(heap).SelectMany(entry => m_box.Find(entry.id, m_number))];

    /// <summary>No two neighbours are alike, and none asks for what the other asks for.</summary>
    bool IsLikeLast(Draft draft)
    {
        var heap = FindKinds(draft.heap);
        var next = HandmadeLevels.all.TryGetValue(m_number + 1, out var plan) ? FindGoals(plan) : [];
        return heap.Count(m_latestHeap.Contains) > MOST_IN_COMMON * Math.Min(heap.Count, m_latestHeap.Count)
            || draft.waves.SelectMany(wave => wave).Any(goal => m_latestGoals.LastOrDefault()?.Contains(goal.id) == true || next.Contains(goal.id));
    }

    /// <summary>A toy that nobody asks for in this level.</summary>
    public string PickExtra()
    {
        var asked = m_draft!.waves.SelectMany(wave => wave).Select(goal => goal.id).ToHashSet();
        string[] free = [.. m_box.ids.Where(id => !asked.Contains(id) && m_box.IsKnown(id, m_number) && !id.StartsWith("text", StringComparison.Ordinal))];
        return free[random.Next(free.Length)];
    }

    /// <summary>Those whose turn it is, the longest due first, as far as there is room.</summary>
    List<Element> ChooseElements(Element? first)
    {
        List<Element> chosen = first == null ? [] : [first];
        foreach (var element in m_due.Where(due => due.Key.lesson < m_number && due.Value <= m_number).OrderBy(due => due.Value).Select(due => due.Key))
        {
            if (chosen.Count == MOST_ELEMENTS || chosen.Contains(element) || element.place != null && chosen.Exists(other => other.place == element.place)
                || element.hasCard && chosen.Count(other => other.hasCard) == cards)
                continue;
            chosen.Add(element);
        }
        // Crates first: others hide things in them.
        return [.. chosen.OrderBy(element => element.lesson)];
    }

    static float Lerp(float from, float to, float t) => from + (to - from) * Min(1, t);
}
