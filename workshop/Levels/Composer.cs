namespace Tumblebox.Workshop;

/// <summary>
/// Thinks up the levels that nobody made by hand. Ten levels are a round: calm ones and hard ones take turns, each with an idea of its
/// own, and an idea's themes come again only when all of them were there.
/// </summary>
sealed class Composer
{
    const int SEED = 20;
    const int MOST_TOYS = 240;

    readonly ToyBox m_box;
    readonly Random m_random = new(SEED);
    readonly Deck<string> m_scenes, m_lookAlikes, m_families, m_tints, m_shapes;
    readonly Deck<(string word, string toy)> m_words;

    int m_number;

    public Composer(ToyBox box)
    {
        m_box = box;
        m_scenes = new(Scenes.all.Select(scene => scene.name), m_random);
        m_lookAlikes = new(Scenes.lookAlikes.Select(group => group.name), m_random);
        m_families = new(ToyShop.toys.Select(toy => toy.tag).Distinct().Except(["letters", "numbers"]), m_random);
        m_tints = new(Enum.GetValues<Tint>().Except([Tint.MIXED]).Select(ToyBox.NameOf).Where(tint => box.Find(tint).Count >= 15), m_random);
        m_shapes = new(["halves", "rows", "columns", "quarters", "layers", "pinwheel", "gallery"], m_random);
        m_words = new(Scenes.words, m_random);
    }

    /// <summary>How far the player has come, 0 to 1: quickly at first, then ever more slowly.</summary>
    float progress => Pow((float)m_number / LevelShop.COUNT, 0.6f);
    int toys => (int)Lerp(50, MOST_TOYS, progress);
    int goals => (int)Lerp(8, 30, progress);
    float leisure => Lerp(2.5f, 1.7f, progress);

    /// <summary>The higher the heap, the more of the goals must lie on top, or it is all digging.</summary>
    int assist => 5 * (int)Lerp(2, 9, progress);

    /// <summary>In the order of their numbers: later ones depend on what came before.</summary>
    public LevelPlan Compose(int number)
    {
        m_number = number;
        var isEvenRound = number / 10 % 2 == 0;
        return (number % 10) switch
        {
            1 => Scene(),
            2 => isEvenRound ? Regions() : FewKinds(),
            3 => Family(),
            4 => isEvenRound ? Hidden() : Word(),
            5 => OneTint(),
            6 => Scene(),
            7 => LookAlikes(),
            8 => isEvenRound ? Sprint() : FewKinds(),
            9 => isEvenRound ? Word() : Regions(),
            _ => Everything(),
        };
    }

    /// <summary>A small story in a heap of other things.</summary>
    LevelPlan Scene()
    {
        var scene = m_scenes.Draw();
        return new(Ask(goals * 0.8f, [.. m_box.Find(scene)]), $"{scene}*2, {m_scenes.Draw()}, {m_scenes.Draw()}") { toys = (int)(toys * 0.85f), leisure = leisure * 1.15f, assist = assist + 10 };
    }

    /// <summary>Like among like.</summary>
    LevelPlan Family()
    {
        var family = m_families.Draw();
        return new(Ask(goals, [.. m_box.Find(family)]), $"{family}*3, {m_families.Draw()}") { toys = toys, leisure = leisure, assist = assist };
    }

    /// <summary>Armfuls of the same.</summary>
    LevelPlan FewKinds()
    {
        var kinds = Pick(12, m_box.Find(m_families.Draw()), m_box.Find(m_scenes.Draw()));
        var each = (int)(goals * 1.3f / 3);
        return new($"{kinds[0]} {each} | {kinds[1]} {each} | {kinds[2]} {each}", string.Join(", ", kinds[3..])) { toys = toys, leisure = leisure, assist = assist };
    }

    /// <summary>The smallest toys below the largest.</summary>
    LevelPlan Hidden()
    {
        var bySize = m_box.ids.Except([.. m_box.Find("letters"), .. m_box.Find("numbers")]).OrderBy(id => m_box.LookOf(id).footprint).ToList();
        var large = Pick(16, bySize[^70..]);
        return new(Ask(goals * 0.7f, Pick(10, bySize[..70])), string.Join(", ", large)) { toys = (int)(toys * 0.85f), leisure = leisure * 1.1f, assist = assist / 10 * 5 };
    }

    /// <summary>A word to spell, letter by letter, and then what it says.</summary>
    LevelPlan Word()
    {
        var (word, toy) = m_words.Draw();
        var each = Math.Max(1, goals / 12);
        var waves = word.Split(' ').Select(part => string.Join(", ", part.Distinct().Select(letter => $"text{letter} {each * part.Count(c => c == letter)}"))).ToList();
        waves[^1] += $", {toy} {goals / 4}";
        return new(string.Join(" | ", waves), $"letters, numbers, {m_scenes.Draw()}") { toys = (int)(toys * 0.8f), leisure = leisure * 1.1f, assist = assist + 5 };
    }

    /// <summary>A short clock and a small heap.</summary>
    LevelPlan Sprint()
    {
        var scene = m_scenes.Draw();
        return new(Ask(goals * 0.45f, [.. m_box.Find(scene)]), $"{scene}, {m_scenes.Draw()}") { toys = (int)(toys * 0.4f), leisure = 1.4f, assist = assist };
    }

    /// <summary>Each area of the board has its own toys.</summary>
    LevelPlan Regions()
    {
        var shape = m_shapes.Draw();
        var areas = shape switch { "halves" or "rows" => 2, "quarters" => 4, "pinwheel" => 5, _ => 3 };
        var themes = Enumerable.Range(1, areas).Select(area => (area, theme: m_scenes.Draw())).ToList();
        var candidates = themes.SelectMany(t => Pick(3, m_box.Find(t.theme)).Select(id => (id, t.area))).DistinctBy(t => t.id).ToArray();
        m_random.Shuffle(candidates);
        var areaOf = candidates.ToDictionary(t => t.id, t => t.area);
        return new(Ask(goals * 0.8f, [.. areaOf.Keys], areaOf), string.Join(", ", themes.Select(t => $"{t.theme} @{t.area}")))
            { toys = Math.Min(150, (int)(toys * 0.8f)), leisure = leisure * 1.1f, assist = assist + 5, shape = shape };
    }

    /// <summary>What one takes for each other.</summary>
    LevelPlan LookAlikes()
    {
        var group = m_lookAlikes.Draw();
        return new(Ask(goals, [.. m_box.Find(group)]), $"{group}*2, {m_families.Draw()}") { toys = toys, leisure = leisure, assist = assist };
    }

    LevelPlan OneTint()
    {
        var tint = m_tints.Draw();
        return new(Ask(goals * 1.1f, [.. m_box.Find(tint)]), tint) { toys = Math.Min(MOST_TOYS, (int)(toys * 1.05f)), leisure = leisure * 0.82f, assist = assist, badge = Level.Badge.HARD };
    }

    /// <summary>The largest heap, in which hardly anything stands out.</summary>
    LevelPlan Everything()
    {
        var (group, tint) = (m_lookAlikes.Draw(), m_tints.Draw());
        var badge = m_number % 20 == 0 ? Level.Badge.EXTREME : Level.Badge.HARD;
        return new(Ask(goals * 1.2f, Pick(14, m_box.Find(group), m_box.Find(tint))), $"{group}, {tint}, {m_families.Draw()}")
            { toys = Math.Min(MOST_TOYS, (int)(toys * 1.15f)), leisure = leisure * (badge == Level.Badge.EXTREME ? 0.75f : 0.82f), assist = assist, badge = badge };
    }

    /// <summary>Three waves of one to three kinds each, the last never the smallest.</summary>
    string Ask(float count, string[] candidates, Dictionary<string, int>? areaOf = null)
    {
        int[][] patterns = progress < 0.5f ? [[1, 1, 2], [1, 2, 2], [2, 1, 2]] : [[1, 2, 3], [2, 2, 2], [2, 2, 3], [1, 3, 2]];
        var pattern = patterns[m_random.Next(patterns.Length)];
        if (areaOf == null)
            m_random.Shuffle(candidates);
        var kinds = new Queue<string>(candidates.Take(pattern.Sum()));
        var each = count / pattern.Sum();
        return string.Join(" | ", pattern.Select(size => string.Join(", ", Enumerable.Range(0, size).Where(_ => kinds.Count > 0).Select(_ => Count(kinds.Dequeue())))));

        string Count(string id) => $"{id} {Math.Max(2, (int)Round(each * (0.75f + 0.5f * m_random.NextSingle())))}" + (areaOf == null ? "" : $" @{areaOf[id]}");
    }

    string[] Pick(int count, params IEnumerable<string>[] groups)
    {
        var all = groups.SelectMany(group => group).Distinct().ToArray();
        m_random.Shuffle(all);
        return all[..Math.Min(count, all.Length)];
    }

    static float Lerp(float from, float to, float t) => from + (to - from) * Min(1, t);
}
