namespace Tumblebox.Workshop;

/// <summary>
/// Thinks up the levels that nobody made by hand, one after the other: how full the board is, an idea, the toys for it, and the special elements
/// whose turn it is. Nothing comes again before everything else was there.
/// </summary>
sealed partial class Composer
{
    const int SEED = 20;
    const int MOST_TOYS = 240;
    const int HARD_INTERVAL = 5, EXTREME_INTERVAL = 20;

    /// <summary>The level from which on nothing gets harder any more, only different.</summary>
    const int GROWN_UP = 300;

    /// <summary>Everything has been taught: from here on boards are as empty or full as they like, and who has won a hard one takes a breath.</summary>
    const int FREE = 101;

    /// <summary>An element comes again after so many levels, give or take one or two.</summary>
    const int ELEMENT_INTERVAL = 5;
    const int MOST_ELEMENTS = 6, MOST_ELEMENTS_IN_A_BREATH = 2;

    /// <summary>An element has grown to its full strength so many levels after its lesson.</summary>
    const float GROWING = 100;

    const float MOST_IN_COMMON = 0.4f;

    /// <summary>Levels in which no goal comes again.</summary>
    const int GOAL_DISTANCE = 3;

    /// <summary>So many times as many toys as goals, or there is nothing to look for.</summary>
    const float LEAST_TOYS = 2;

    readonly ToyBox m_box;
    readonly Room m_room;
    readonly Deck<string> m_scenes, m_lookAlikes, m_families, m_tints;
    readonly Deck<(string name, int areas)> m_rooms, m_islands;
    readonly Deck<(string word, string toy)> m_words;
    readonly Deck<Idea> m_ideas, m_calmIdeas, m_hardIdeas;
    readonly Deck<float> m_fullness, m_calmFullness, m_hardFullness;
    readonly Dictionary<Element, int> m_due = Elements.all.ToDictionary(element => element, element => element.lesson);
    readonly Queue<HashSet<string>> m_latestGoals = new();

    /// <summary>The goals of all levels before.</summary>
    readonly HashSet<string> m_asked = [];
    HashSet<string> m_latestHeap = [];
    int m_number;
    Draft? m_draft;

    public Composer(ToyBox box)
    {
        (m_box, m_room) = (box, new(box));
        m_scenes = new(Scenes.all.Select(scene => scene.name), random);
        m_lookAlikes = new(Scenes.lookAlikes.Select(group => group.name), random);
        m_families = new(ToyShop.toys.Select(toy => toy.tag).Distinct().Except(["letters", "numbers"]), random);
        m_tints = new(Enum.GetValues<Tint>().Except([Tint.MIXED]).Select(ToyBox.NameOf), random);
        m_rooms = new([("halves", 2), ("rows", 2), ("columns", 3), ("layers", 3), ("gallery", 3), ("quarters", 4), ("pinwheel", 5), ("castle", 3)], random);
        m_islands = new([("island", 1), ("river", 2), ("moons", 3), ("garden", 4), ("pool", 4)], random);
        m_words = new(Scenes.words, random);
        m_ideas = new([Scene, Family, Armfuls, Hidden, Word, Sprint, Regions, LookAlikes, Rainbow, AllAtOnce, Strays, TwoStories, Pairs, Giants, Countdown,
            Islands, Flags, Sand, Herd], random);
        m_calmIdeas = new([Scene, Islands, Giants, Word, Islands, Armfuls, Pairs, Islands, Herd, Family, Countdown], random);
        m_hardIdeas = new([OneTint, Everything, Crowd, Crumbs, Doubles], random);
        m_fullness = new([0.4f, 0.55f, 0.7f, 0.85f, 1], random);
        m_calmFullness = new([0.2f, 0.26f, 0.32f], random);
        m_hardFullness = new([0.7f, 0.85f, 1], random);
    }

    delegate Draft Idea();

    public Random random { get; } = new(SEED);

    /// <summary>How far the player has come, 0 to 1: quickly at first, then ever more slowly.</summary>
    float progress => Pow((float)m_number / GROWN_UP, 0.6f);

    /// <summary>The share of the board's room that this level's toys may take.</summary>
    float fullness { get; set; }
    float goals => Lerp(8, 51, progress) * (0.3f + 0.7f * fullness);

    /// <summary>The higher the heap, the more of the goals must lie on top, or it is all digging.</summary>
    float assist => Lerp(10, 45, progress * fullness);

    /// <summary>Cards of elements that players can keep an eye on.</summary>
    int cards => m_number switch { < 60 => 3, <= 100 => 4, _ => 5 };

    /// <summary>Who has won a hard level comes to an easy one.</summary>
    public static bool IsBreath(int number) => number >= FREE && number % HARD_INTERVAL == 1;

    /// <summary>In the order of their numbers: later ones depend on what came before.</summary>
    /// <param name="next">The level after it, if that is there already.</param>
    public LevelPlan Compose(int number, LevelPlan? next)
    {
        m_number = number;
        var lesson = Elements.all.FirstOrDefault(element => element.lesson == number);
        var taught = lesson ?? Elements.all.FirstOrDefault(element => element.lesson == number - 1);
        var badge = number % EXTREME_INTERVAL == 0 ? Level.Badge.EXTREME : number % HARD_INTERVAL == 0 ? Level.Badge.HARD : Level.Badge.NONE;
        fullness = number < FREE ? Lerp(0.4f, 0.8f, progress) : (badge != Level.Badge.NONE ? m_hardFullness : IsBreath(number) ? m_calmFullness : m_fullness).Draw();
        var ideas = badge != Level.Badge.NONE ? m_hardIdeas : IsBreath(number) ? m_calmIdeas : m_ideas;
        do
            m_draft = ideas.Draw()();
        while (IsLikeNeighbour(m_draft, next) || m_draft.shape != null && taught?.needsWholeBoard == true);
        var draft = m_draft;
        var elements = lesson != null ? [lesson] : ChooseElements(taught, IsBreath(number) ? MOST_ELEMENTS_IN_A_BREATH : MOST_ELEMENTS, draft.shape == null);
        foreach (var element in elements)
            element.add(draft, Min(1, (number - element.lesson) / GROWING), this);
        if (lesson != null)
            (draft.room, draft.assist) = (draft.room * 0.8f, draft.assist + 20);
        var plan = draft.ToPlan(badge, CountToys(draft));
        if (m_asked.Contains(plan.goals))
            return Compose(number, next);
        Remember(number, plan);
        return plan;
    }

    /// <summary>What is already there counts for what comes next.</summary>
    public void Remember(int number, LevelPlan plan)
    {
        m_number = number;
        foreach (var element in Elements.all.Where(element => element.IsIn(plan)))
            m_due[element] = number == element.lesson ? number + 1 : number + ELEMENT_INTERVAL + random.Next(-1, 2);
        m_asked.Add(plan.goals);
        m_latestHeap = FindKinds(plan.heap);
        m_latestGoals.Enqueue(FindGoals(plan));
        if (m_latestGoals.Count > GOAL_DISTANCE)
            m_latestGoals.Dequeue();
    }

    static HashSet<string> FindGoals(LevelPlan plan) => [.. plan.goals.Split('|').SelectMany(PlanEntry.ReadAll).Select(goal => goal.id)];

    HashSet<string> FindKinds(string heap) => [.. PlanEntry.ReadAll(heap).SelectMany(entry => m_box.Find(entry.id, m_number))];

    /// <summary>As many of the heap's toys as fill its share of the board.</summary>
    int CountToys(Draft draft)
    {
        var kinds = PlanEntry.ReadAll(draft.heap).SelectMany(entry => m_box.Find(entry.id, m_number).Select(id => (entry.amount, bulk: entry.amount * m_box.LookOf(id).bulk))).ToList();
        var toys = draft.room * m_room.Of(null, 0) * kinds.Sum(kind => kind.amount) / kinds.Sum(kind => kind.bulk);
        return (int)Math.Clamp(toys, LEAST_TOYS * draft.count, MOST_TOYS);
    }

    /// <summary>No two neighbours are alike, and none asks for what the other asks for.</summary>
    bool IsLikeNeighbour(Draft draft, LevelPlan? next)
    {
        var heap = FindKinds(draft.heap);
        var nextGoals = next == null ? [] : FindGoals(next);
        return IsLike(m_latestHeap) || next != null && IsLike(FindKinds(next.heap))
            || draft.waves.SelectMany(wave => wave).Any(goal => m_latestGoals.LastOrDefault()?.Contains(goal.id) == true || nextGoals.Contains(goal.id));

        bool IsLike(HashSet<string> other) => heap.Count(other.Contains) > MOST_IN_COMMON * Math.Min(heap.Count, other.Count);
    }

    /// <summary>A toy that nobody asks for in this level.</summary>
    public string PickExtra()
    {
        var asked = m_draft!.waves.SelectMany(wave => wave).Select(goal => goal.id).ToHashSet();
        string[] free = [.. m_box.ids.Where(id => !asked.Contains(id) && m_box.IsKnown(id, m_number) && !id.StartsWith("text", StringComparison.Ordinal))];
        return free[random.Next(free.Length)];
    }

    /// <summary>Those whose turn it is, the longest due first, as far as there is room.</summary>
    List<Element> ChooseElements(Element? first, int most, bool hasWholeBoard)
    {
        List<Element> chosen = first == null ? [] : [first];
        foreach (var element in m_due.Where(due => due.Key.lesson < m_number && due.Value <= m_number).OrderBy(due => due.Value).Select(due => due.Key))
        {
            if (chosen.Count >= most || chosen.Contains(element) || element.place != null && chosen.Exists(other => other.place == element.place)
                || element.needsWholeBoard && !hasWholeBoard || element.hasCard && chosen.Count(other => other.hasCard) == cards)
                continue;
            chosen.Add(element);
        }
        // Crates first: others hide things in them.
        return [.. chosen.OrderBy(element => element.lesson)];
    }

    static float Lerp(float from, float to, float t) => from + (to - from) * Min(1, t);
}
