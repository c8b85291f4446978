namespace Tumblebox.Workshop;

partial class Composer
{
    /// <summary>A small story in a heap of other things.</summary>
    Draft Scene()
    {
        var scene = DrawScene();
        return new(Ask(goals * 0.8f, 3, scene), $"{scene}*2, {DrawScene()}, {DrawScene()}") { room = fullness * 0.85f, assist = assist + 10 };
    }

    /// <summary>Like among like.</summary>
    Draft Family()
    {
        var family = DrawFamily();
        return new(Ask(goals, 2 + random.Next(2), family), $"{family}*3, {DrawFamily()}") { room = fullness, assist = assist };
    }

    /// <summary>One reaches in with both hands.</summary>
    Draft Armfuls()
    {
        var kinds = Pick(12, DrawFamily(), DrawScene());
        var each = goals * 1.1f / 3;
        var isAtOnce = random.Next(2) == 0;
        List<PlanEntry> armfuls = [.. kinds.Take(3).Select(id => Some(id, each))];
        return new(isAtOnce ? [armfuls] : [.. armfuls.Select(armful => new List<PlanEntry> { armful })], string.Join(", ", kinds.Skip(3)))
            { room = fullness, assist = assist };
    }

    /// <summary>The smallest toys below the largest.</summary>
    Draft Hidden() => new(Ask(goals * 0.65f, 3, PickFrom(14, BySize()[..70])), string.Join(", ", PickFrom(16, BySize()[^70..])))
        { room = fullness * 0.8f, assist = assist };

    /// <summary>A word to spell, letter by letter, and then what it says.</summary>
    Draft Word()
    {
        var (word, toy) = m_words.Draw(word => m_box.IsKnown(word.toy, m_number));
        var each = Max(1, Floor(goals / 12));
        List<List<PlanEntry>> waves = [.. word.Split(' ')
            .Select(part => part.Distinct().Select(letter => new PlanEntry($"text{letter}", each * part.Count(c => c == letter))).ToList())];
        waves[^1].Add(Some(toy, goals / 4));
        return new(waves, $"letters, numbers, {DrawScene()}") { room = fullness * 0.75f, assist = assist + 5 };
    }

    /// <summary>A short clock and a small heap.</summary>
    Draft Sprint()
    {
        var scene = DrawScene();
        return new(Ask(goals * 0.5f, 1 + random.Next(2), scene), $"{scene}, {DrawScene()}") { room = fullness * 0.4f, assist = assist + 10 };
    }

    /// <summary>Each room of the board has its own toys.</summary>
    Draft Regions() => Divide(m_rooms.Draw(), DrawScene);

    /// <summary>Toys lie where there is land, and little lies in between.</summary>
    Draft Islands() => Divide(m_islands.Draw(), DrawScene);

    /// <summary>A colour for each room.</summary>
    Draft Flags() => Divide((random.Next(2) == 0 ? m_rooms : m_islands).Draw(), () => m_tints.Draw(tint => Known(tint).Length >= 8));

    Draft Divide((string name, int areas) shape, Func<string> drawTheme)
    {
        var themes = Enumerable.Range(1, shape.areas).Select(area => (area, theme: drawTheme())).ToList();
        var areaOf = themes.SelectMany(t => Pick(3, t.theme).Select(id => (id, t.area))).DistinctBy(t => t.id).ToDictionary(t => t.id, t => t.area);
        var waves = Ask(goals * 0.75f, Math.Min(3, areaOf.Count), [.. areaOf.Keys]).Select(wave => wave.Select(goal => goal with { area = areaOf[goal.id] }).ToList()).ToList();
        return new(waves, string.Join(", ", themes.Select(t => $"{t.theme} @{t.area}")))
            { room = fullness * 0.75f, assist = assist + 5, shape = shape.name };
    }

    /// <summary>What one takes for each other.</summary>
    Draft LookAlikes()
    {
        var group = m_lookAlikes.Draw();
        return new(Ask(goals * 0.9f, 3, group), $"{group}*2, {DrawFamily()}") { room = fullness * 0.95f, assist = assist };
    }

    /// <summary>One colour after the other.</summary>
    Draft Rainbow()
    {
        string[] tints = [.. new[] { Tint.RED, Tint.ORANGE, Tint.YELLOW, Tint.GREEN, Tint.BLUE }.Select(ToyBox.NameOf)];
        var waves = tints.Select(tint => Pick(1, tint).Select(id => Some(id, goals * 0.9f / tints.Length)).ToList());
        return new([.. waves], $"{string.Join(", ", tints)}, {DrawScene()}*2")
            { room = fullness * 0.95f, assist = assist };
    }

    /// <summary>A long list, and no order in it.</summary>
    Draft AllAtOnce()
    {
        var (one, other) = (DrawScene(), DrawFamily());
        return new([[.. Pick(5, one, other).Select(id => Some(id, goals * 0.9f / 5))]], $"{one}*2, {other}") { room = fullness * 0.9f, assist = assist };
    }

    /// <summary>Single toys, lost among hundreds of a few kinds.</summary>
    Draft Strays()
    {
        var strays = Pick(8, DrawScene(), DrawFamily());
        return new([.. strays.Chunk(2 + random.Next(2)).Select(wave => wave.Select(id => new PlanEntry(id)).ToList())], string.Join(", ", Pick(5, DrawFamily(), DrawScene())))
            { room = fullness, assist = assist };
    }

    /// <summary>Two scenes take turns.</summary>
    Draft TwoStories()
    {
        var (one, other) = (DrawScene(), DrawScene());
        var (first, second) = (Ask(goals * 0.45f, 2, one), Ask(goals * 0.45f, 2, other));
        return new([first[0], second[0], first[1], second[1]], $"{one}, {other}") { room = fullness * 0.9f, assist = assist };
    }

    /// <summary>Two of each, like in the ark.</summary>
    Draft Pairs()
    {
        var (one, other) = (DrawFamily(), DrawScene());
        return new([.. Pick((int)(goals / 2), one, other).Chunk(3).Take(5).Select(wave => wave.Select(id => new PlanEntry(id, 2)).ToList())], $"{one}, {other}")
            { room = fullness * 0.85f, assist = assist + 5 };
    }

    /// <summary>The largest toys of all: few of them fill the board.</summary>
    Draft Giants() => new(Ask(goals * 0.7f, 2, PickFrom(10, BySize()[^45..])), string.Join(", ", PickFrom(14, BySize()[^60..])))
        { room = fullness, assist = assist };

    /// <summary>Five, four, three, two, one.</summary>
    Draft Countdown()
    {
        var kinds = Pick(5, DrawScene(), DrawFamily());
        var step = goals / 15;
        return new([.. kinds.Select((id, i) => new List<PlanEntry> { Some(id, (kinds.Length - i) * step) })], $"numbers*2, {DrawScene()}, {DrawFamily()}")
            { room = fullness * 0.9f, assist = assist };
    }

    /// <summary>Hundreds of small things, and no large one among them.</summary>
    Draft Sand() => new(Ask(goals, 3, PickFrom(12, BySize()[..60])), string.Join(", ", PickFrom(18, BySize()[..70])))
        { room = fullness * 0.6f, assist = assist };

    /// <summary>The same few again and again, and others strayed in.</summary>
    Draft Herd()
    {
        var herd = Pick(3, DrawFamily());
        var strays = Pick(6, DrawScene()).Except(herd).ToArray();
        return new(Ask(goals * 0.7f, 3, strays), $"{string.Join(", ", herd.Select(id => id + "*9"))}, {string.Join(", ", strays)}")
            { room = fullness, assist = assist };
    }

    /// <summary>Hard: one colour only.</summary>
    Draft OneTint()
    {
        var tint = m_tints.Draw(tint => Known(tint).Length >= 15);
        return new(Ask(goals, 3, tint), tint) { room = fullness, assist = assist };
    }

    /// <summary>Hard: the largest heap, in which hardly anything stands out.</summary>
    Draft Everything()
    {
        var (group, tint) = (m_lookAlikes.Draw(), m_tints.Draw(tint => Known(tint).Length >= 10));
        return new(Ask(goals, 4, Pick(14, group, tint)), $"{group}, {tint}, {DrawFamily()}") { room = fullness * 1.15f, assist = assist };
    }

    /// <summary>Hard: nearly every member of a family.</summary>
    Draft Crowd()
    {
        var family = DrawFamily();
        return new(Ask(goals, 5, family), family) { room = fullness * 1.05f, assist = assist };
    }

    /// <summary>Hard: nothing but small things.</summary>
    Draft Crumbs() => new(Ask(goals, 3, PickFrom(14, BySize()[..60])), string.Join(", ", PickFrom(24, BySize()[..80])))
        { room = fullness * 1.15f, assist = assist };

    /// <summary>Hard: two groups of look-alikes at once.</summary>
    Draft Doubles()
    {
        var (one, other) = (m_lookAlikes.Draw(), m_lookAlikes.Draw());
        return new(Ask(goals, 3, Pick(16, one, other)), $"{one}, {other}") { room = fullness * 1.1f, assist = assist };
    }

    string DrawScene() => m_scenes.Draw(scene => Known(scene).Length >= 9);

    string DrawFamily() => m_families.Draw(family => Known(family).Length >= 8);

    string[] Known(string group) => [.. m_box.Find(group, m_number)];

    string[] BySize() => [.. m_box.Find("toys", m_number).OrderBy(id => m_box.LookOf(id).footprint)];

    List<List<PlanEntry>> Ask(float count, int waves, string group) => Ask(count, waves, Known(group));

    /// <summary>So many toys in so many waves of one to three kinds each, the last never the smallest.</summary>
    List<List<PlanEntry>> Ask(float count, int waves, string[] candidates)
    {
        var fresh = PickFrom(candidates.Length, candidates);
        var most = Math.Min(3, fresh.Length / waves);
        int[] sizes = [.. Enumerable.Range(0, waves).Select(_ => 1 + random.Next(progress < 0.3f ? Math.Min(2, most) : most)).Order()];
        if (sizes.Length > 2 && random.Next(2) == 0)
            (sizes[0], sizes[1]) = (sizes[1], sizes[0]);
        var kinds = new Queue<string>(fresh);
        return [.. sizes.Select(size => Enumerable.Range(0, size).Select(_ => Some(kinds.Dequeue(), count / sizes.Sum())).ToList())];
    }

    PlanEntry Some(string id, float about) => new(id, Max(1, Round(about * (0.75f + 0.5f * random.NextSingle()))));

    string[] Pick(int count, params ReadOnlySpan<string> groups)
    {
        var all = new List<string>();
        foreach (var group in groups)
            all.AddRange(m_box.Find(group, m_number));
        return PickFrom(count, all.Distinct());
    }

    /// <summary>What was asked for lately comes last.</summary>
    string[] PickFrom(int count, IEnumerable<string> from)
    {
        var shuffled = from.ToArray();
        random.Shuffle(shuffled);
        return [.. shuffled.OrderBy(id => m_latestGoals.Any(goals => goals.Contains(id))).Take(count)];
    }
}
