/*
 * Checks the levels as they lie in the assets folder. The texts of all numbered levels are read
 * for each test, index 0 being the normal variant and 1 the easy one, and are parsed only where a
 * test needs the properties. Some tests search the plain text for quoted names, others compare
 * goals and heaps, and the last two depend on the seal that tells whether a level is as the
 * workshop made it.
 */
namespace Tumblebox.Workshop.Tests;

public class LevelTests
{
    /// <summary>The texts of both variants.</summary>
    readonly Dictionary<int, string[]> m_levels = Enumerable.Range(1, LevelShop.count)
        .ToDictionary(number => number, number => new[] { Read("Normal", number), Read("Easy", number) });

    [Fact]
    public void AnElementComesWithItsLessonAndNotBefore()
    {
        (string name, int lesson)[] elements =
        [
            ("lightningBolt", 11), ("clock", 19), ("crate", 29), ("mysteryBox", 33), ("cage", 37), ("fanCharger", 43), ("smallChest", 47),
            ("bomb", 51), ("pinata", 57), ("enlarger", 61), ("shrinker", 67), ("duplicator", 71), ("meteor", 73), ("spammer", 77), ("largeChest", 81),
            ("eliminator", 83), ("dynamite", 87), ("garbageBin", 89), ("laser", 91), ("cannons", 93), ("cometShower", 97),
        ];
        foreach (var (name, lesson) in elements)
        {
            // The lowest level that has the name in either variant must be the lesson itself:
            // "clock" in level 18 fails, and so does a first "clock" in level 20. The name stands
            // on both sides only so that a failure shows it.
            Assert.Equal((name, lesson), (name, m_levels.Where(level => Array.Exists(level.Value, text => Has(text, name))).Min(level => level.Key)));
            // One variant is enough for the minimum above, so here both are looked at.
            Assert.All(m_levels[lesson], text => Assert.True(Has(text, name), $"A variant of level {lesson} lacks \"{name}\"."));
        }
    }

    [Fact]
    public void WhoHasNotFetchedAllToysCanPlayTheFirstLevels()
    {
        // Beside the ids this holds their tags behind "!", as in "!space", and a lone "?".
        // BundleShop counts one toy as remote whatever its tag, so that toy's tag is in here too.
        var fetched = ToyShop.toys.Where(toy => BundleShop.IsRemote(toy.id, toy.tag)).SelectMany(toy => new[] { toy.id, "!" + toy.tag }).Append("?").ToList();
        Assert.All(m_levels.Where(level => level.Key < 50).SelectMany(level => level.Value),
            text => Assert.DoesNotContain(fetched, name => text.Contains($"\"{name}\"")));
        // Without this the check above could pass merely because no level uses such toys at all.
        Assert.Contains(m_levels.Where(level => level.Key >= 50), level => fetched.Exists(name => Has(level.Value[0], name)));
    }

    [Fact]
    public void NeighboursAreNotAlike()
    {
        // The first pair is 2 and 3; levels 1 and 2 are not compared. Only normal variants are.
        for (var number = 3; number <= LevelShop.count; number++)
        {
            var (one, other) = (new LevelProperties(JsonNode.Parse(m_levels[number - 1][0])), new LevelProperties(JsonNode.Parse(m_levels[number][0])));
            Assert.Empty(FindGoals(one).Intersect(FindGoals(other)));
            var (heap, otherHeap) = (one.board!.items.Select(item => item.id).ToHashSet(), other.board!.items.Select(item => item.id).ToHashSet());
            // The division rounds down: heaps of 9 and 12 kinds may share 4 of them, but not 5.
            Assert.True(heap.Intersect(otherHeap).Count() <= Math.Min(heap.Count, otherHeap.Count) / 2, $"{number} looks like the level before.");
        }

        static IEnumerable<string> FindGoals(LevelProperties level) => level.goals!.waves.SelectMany(wave => wave.items).Select(item => item.id);
    }

    [Fact]
    public void OrdinaryPlayersHaveWonEachLevelBelowItsClock()
    {
        var scores = new Scores();
        var levels = m_levels.Select(level => (number: level.Key, text: level.Value[0]))
            .Concat(HolidayLevels.numbers.Select(number => (number, text: File.ReadAllText(Assets.PathOf(HolidayLevels.PathOf(number))))));
        // Levels whose seal is broken are left out. Holiday levels have only one text and join
        // under their own numbers.
        foreach (var (number, text) in levels.Where(level => Seal.IsWhole(level.text)))
        {
            var level = new LevelProperties(JsonNode.Parse(text));
            var played = scores.Find(number, Level.Difficulty.NORMAL, level, Speed.ORDINARY);
            // At least three results are needed, and the slowest must be within the level's
            // duration. The count is tested first because Max throws on an empty list.
            Assert.True(played.Count >= 3 && played.Max() <= level.duration, $"Level {number} gives {level.duration} s, and took {string.Join(", ", played)} s.");
        }
    }

    [Fact]
    public void WhatSomebodyChangedBelongsToThem()
    {
        Assert.True(Seal.IsWhole(m_levels[2][0]));
        // By hand, or by the level editor, which writes what it knows and nothing else.
        Assert.False(Seal.IsWhole(m_levels[2][0].Replace("\"apple\"", "\"pear\"")));
        Assert.False(Seal.IsWhole(new LevelProperties(JsonNode.Parse(m_levels[2][0])).Serialize().ToString()));
    }

    static string Read(string variant, int number) => File.ReadAllText(Assets.PathOf($"JSON/Levels/{variant}/{number}.json"));

    /// <summary>
    /// The closing quote is missing from the search, so this matches beginnings: "crate" is also
    /// found in "crate2".
    /// </summary>
    static bool Has(string level, string name) => level.Contains($"\"{name}");
}
