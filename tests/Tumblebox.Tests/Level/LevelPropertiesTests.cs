/*
 * Checks how a level's description is read from JSON, written back, cloned and compared, and which
 * of its overrides applies to a player. Most tests go through Read, which parses a string into
 * LevelProperties, and judge the result by the exact text of Serialize or by Equals. The last one
 * sets the player's segment in Profile and loads the overrides directly. No game is started here.
 */
using Source = Tumblebox.SegmentationManager.SourceSegment;
using Skill = Tumblebox.SegmentationManager.SkillSegment;

namespace Tumblebox.Tests;

public class LevelPropertiesTests
{
    /// <summary>
    /// Compared as text, so the order of the fields, the missing spaces and the way numbers are
    /// written all matter. The line breaks are only for reading and are removed before the
    /// comparison.
    /// </summary>
    const string FULL = """
        {"duration":90.5,"badge":"hard","assist":25,"ease":3,"superEase":6,"shape":{"id":"ring"},"cannons":{"count":2,"mode":"boardOrGoals"},
        "segmentationOverrides":[{"platform":"android","source":"cpi","skill":"group3","time":1.2},{"goals":0.5,"board":1.1}],
        "goals":[[{"id":"apple","count":3},{"id":"!fruit","container":"mysteryBox1","shape":2}],[{"id":"?"}]],
        "board":[{"id":"banana","count":12,"container":"crate","modifier":"spammer","shape":1},{"id":"pear"}]}
        """;

    static LevelProperties Read(string json) => new(JsonNode.Parse(json));

    [Fact]
    public void ALevelIsWrittenAsItWasRead()
    {
        var level = Read(FULL);
        Assert.Equal(FULL.ReplaceLineEndings(""), level.Serialize().ToString());
        var copy = level.Clone();
        Assert.True(level.Equals(copy));
        // If the clone shared its items with the level, this change would show in both and they
        // would still be equal.
        copy.goals!.waves[0].items[1].count++;
        Assert.False(level.Equals(copy));
    }

    [Fact]
    public void WhatSaysNothingIsLeftOut()
    {
        // Dropped on writing are the shape without an id, the cannons without a mode, an override
        // that is 1 but for rounding, the empty wave and a count of 1.
        var level = Read("""
            {"shape": {"id": ""}, "cannons": {"count": 3}, "segmentationOverrides": [{"source": "cpi", "time": 1.0000005}],
            "goals": [[], [{"id": "apple", "count": 1}]]}
            """);
        // The plain fields are written even when they weren't given, with 10 and 20 for the two
        // eases.
        Assert.Equal("""{"duration":0,"badge":"none","assist":0,"ease":10,"superEase":20,"goals":[[{"id":"apple"}]],"board":[]}""", level.Serialize().ToString());
        var none = Read(level.Serialize().ToString());
        // Cannons with a count of 0 must equal no cannons at all, as must overrides without
        // effect. Both directions are asked, since each side has its own nulls.
        none.cannons = new(0, Cannon.Mode.GOALS, "");
        level.cannons = null;
        level.segmentationOverrides = null;
        Assert.True(level.Equals(none) && none.Equals(level));
        none.shape = new("ring");
        Assert.False(level.Equals(none) || none.Equals(level));
    }

    [Fact]
    public void OnlyTheOrderWithinAWaveIsFree()
    {
        var level = Read("""{"goals": [[{"id": "a"}, {"id": "b"}]], "board": [{"id": "a"}, {"id": "b"}]}""");
        var other = level.Clone();
        // Goals of one wave may be found in any order, so swapping them makes no difference. The
        // same swap on the board does.
        Array.Reverse(other.goals!.waves[0].items);
        Assert.True(level.Equals(other));
        Array.Reverse(other.board!.items);
        Assert.False(level.Equals(other));
    }

    /// <summary>
    /// A missing level and a wrong kind of node, at the top or within a wave, must both end in a
    /// FormatException, so that callers have one thing to catch.
    /// </summary>
    [Theory]
    [InlineData("null")]
    [InlineData("""{"goals": {}}""")]
    [InlineData("""{"goals": [{}]}""")]
    [InlineData("""{"board": 3}""")]
    public void WhatIsNoLevelIsRefused(string json) => Assert.Throws<FormatException>(() => Read(json));

    [Theory]
    [InlineData(Source.PAY, Skill.GROUP_1, 0.5f)]
    [InlineData(Source.CPI, Skill.GROUP_3, 0.7f)]
    [InlineData(Source.CPI, Skill.GROUP_2, 0.9f)]
    [InlineData(Source.ORG, Skill.GROUP_2, 1f)]
    public void TheFirstOverrideThatFitsCounts(Source source, Skill skill, float goals)
    {
        var properties = new SegmentationOverridesProperties(JsonNode.Parse("""
            [{"platform": "ios", "goals": 0.1}, {"source": "pay", "goals": 0.5}, {"source": "cpi", "skill": "group3", "goals": 0.7}, {"source": "cpi", "goals": 0.9}]
            """));
        (Profile.segmentation.sourceSegment, Profile.segmentation.skillSegment) = (source, skill);
        var overrides = new SegmentationOverrides();
        overrides.Load(properties);
        // The list is read from the top. CPI with group 3 gets 0.7 although 0.9 would fit as well,
        // group 2 passes on to 0.9, and ORG fits nothing and keeps 1. Multipliers that an entry
        // doesn't name stay at 1.
        Assert.Equal((1f, goals, 1f), (overrides.levelTimeMultiplier, overrides.goalItemsMultiplier, overrides.boardItemsMultiplier));
    }
}
