/*
 * Plays levels without a screen, from the start to victory, defeat or a restart, and checks the
 * state, the saved progress and the reports. A test sets Profile or Config first, starts through
 * the game's Play or Resume or through the level itself, and then lets the host run until a state
 * is reached. Restart stands for closing and opening the game: only what was saved in Profile
 * comes through it. CheatWin and CheatTimeUp begin an ending that still needs time to run, so
 * RunUntil follows before results are read.
 */
namespace Tumblebox.Tests;

public sealed class LevelTests : IDisposable
{
    readonly LevelGame m_game = new();

    /// <summary>
    /// Goes through m_game each time, so that after a restart the tests see the level of the new
    /// session and not the old one.
    /// </summary>
    Level level => m_game.level;

    public void Dispose() => m_game.Dispose();

    [Fact]
    public void ANewPlayerFindsTheFirstLevelAsItWasLaidAndWinsIt()
    {
        m_game.Resume();
        Assert.Equal(["apple", "banana", "orange"], level.goals.waves!.Select(wave => wave.items.Single().id));
        Assert.Equal(14, level.board.items!.Count);
        Assert.Equal((1, 14), (m_game.GetReport("levelStarted")["levelAttempts"], m_game.GetReport("levelStarted")["levelBoardSize"]));
        // The clock must already be running, with more than half a second gone.
        Assert.InRange(level.timeRemaining, 1, level.duration - 0.5f);

        // It is asked for, but not yet.
        m_game.Bring("orange");
        // The orange belongs to the third wave. Bringing it neither moves the first wave on nor
        // counts as a match.
        Assert.Equal((0, false), (level.goals.currentWave, Profile.progress.matchMade));

        m_game.Bring("apple");
        Assert.Equal((1, true), (level.goals.currentWave, Profile.progress.matchMade));

        // Whoever leaves after the lesson finds all of it again, but isn't told of again.
        m_game.host.Pause(true);
        Profile.Save();
        m_game.Restart();
        m_game.Resume();
        // The first level isn't resumed halfway: the wave is 0 again and all 14 toys are back. As
        // it is no new attempt, no report is sent either.
        Assert.Equal((0, 14), (level.goals.currentWave, level.board.items!.Count));
        Assert.Empty(m_game.reports);

        foreach (var id in new[] { "apple", "banana", "orange" })
            m_game.Bring(id);
        Assert.True(m_game.RunUntil(Level.State.VICTORY));
        // Only the win moves the player to index 1 and removes the saved game.
        Assert.Equal((1, true), (Profile.progress.level, Profile.progress.savedGame.isAbsent));
        Assert.Equal("victory", m_game.GetReport("levelEnded")["levelResult"]);
        Assert.Empty(m_game.host.errors);
    }

    [Fact]
    public void TheTimeRunsOutToTheFrame()
    {
        Profile.progress.level = 1;
        level.Play(Playfield.GAME_AREA, null, applyEase: true);
        m_game.host.RunFrames(1);
        level.paused = true;
        m_game.host.RunSeconds(1);
        // The first frame takes nothing off the clock, and a paused second doesn't either, so the
        // full 60 are left for the count below.
        Assert.Equal(60, level.timeRemaining);
        level.paused = false;
        // At 60 frames a second the level has 3600. After 3599 of them one sixtieth of a second is
        // left, and two more take it past zero.
        m_game.host.RunFrames(3599);
        Assert.Equal(Level.State.GAME_ON, level.state);
        m_game.host.RunFrames(2);
        Assert.Equal((Level.State.DEFEAT_TIME_UP, 0f), (level.state, Time.scale));
        // When time is up, the saved game gets 10 seconds, so a player who leaves now doesn't come
        // back to an empty clock.
        Assert.Equal(10, Profile.progress.savedGame["timeRemaining"].asFloat);

        // Reviving undoes the stop of time as well as the state, and is counted once in the stats.
        level.Revive(20);
        Assert.Equal((Level.State.GAME_ON, 1f, 20.95f, 1), (level.state, Time.scale, level.timeRemaining, level.stats.timeUpRevives));
    }

    [Fact]
    public void TheDaysHelpLastsUntilTheDaysFirstWin()
    {
        Config.SetRawEntry("game.easeFirstLevelEachDay.enabled", true);
        Config.SetRawEntry("game.easeFirstLevelEachDay.activeUntilWin", true);
        // Compared with a level number that starts at 1: index 6 is the seventh level and just
        // qualifies.
        Config.SetRawEntry("game.easeFirstLevelEachDay.minimumLevel", 7);
        (Profile.progress.level, Profile.progress.lastDailyEase, Profile.progress.lastWinDate) = (6, Clock.now.AddDays(-1), Clock.now.AddDays(-1));
        Assert.True(IsEased());
        // Asked twice on purpose. With activeUntilWin the help isn't used up by the first start,
        // only by a win.
        Assert.True(IsEased());
        level.CheatWin();
        Assert.True(m_game.RunUntil(Level.State.VICTORY));
        Assert.False(IsEased());

        bool IsEased()
        {
            // Time passes on both sides of the start, so the level before it can settle and the
            // new one is running when it is asked.
            m_game.host.RunSeconds(1);
            level.Play(Playfield.GAME_AREA, null, applyEase: true);
            m_game.host.RunSeconds(1);
            return level.dailyEase;
        }
    }

    [Fact]
    public void WhoLeavesWhileTheLastToyDisappearsHasWon()
    {
        Profile.progress.level = 1;
        m_game.Play(new("JSON/Levels/easy1.json"));
        m_game.Drag("apple");
        // In OUTRO the last toy is collected but the victory isn't declared yet. Leaving right
        // then must already book the win.
        Assert.True(m_game.RunUntil(Level.State.OUTRO));
        m_game.host.Pause(true);
        m_game.Restart();
        // The level has moved from 1 to 2 and nothing is left to resume.
        Assert.Equal((2, true), (Profile.progress.level, Profile.progress.savedGame.isAbsent));
    }

    [Fact]
    public void TheFirstLevelBeginsAnewAfterItsTimeRanOut()
    {
        m_game.Resume();
        level.CheatTimeUp();
        Assert.True(m_game.RunUntil(Level.State.DEFEAT_TIME_UP));
        m_game.Restart();
        m_game.Resume();
        // More than 30 seconds means a fresh start. A resumed defeat would have only the few
        // seconds that are saved when time runs out.
        Assert.True(level.timeRemaining > 30);
    }

    [Fact]
    public void WhatWasLetGoInTimeStillCounts()
    {
        m_game.Play(new("JSON/Levels/easy1.json"));
        m_game.Drag("apple");
        // The toy must be on its way into the collector before time is ended. Earlier it wouldn't
        // count, and later the level would be won already.
        Assert.True(m_game.host.RunUntil(() => level.board.collector.animating, 1));
        level.CheatTimeUp();
        Assert.True(m_game.RunUntil(Level.State.VICTORY));
        Assert.Equal(0, m_game.GetReport("levelEnded")["levelTimeLeft"]);
    }

    [Fact]
    public void AWinOutlivesTheFaultsOfOthersAndACrash()
    {
        var seen = (level: -1, attempts: -1);
        // This handler is added first, so the next one is reached only if its exception is caught
        // and the calls go on.
        Level.OnVictory += static _ => throw new InvalidOperationException("a fault");
        Level.OnVictory += _ => seen = (Profile.progress.level, Profile.progress.attempts);
        Profile.progress.level = 6;
        m_game.Play();
        level.CheatWin();
        Assert.True(m_game.RunUntil(Level.State.VICTORY));
        // Handlers still see the level that was won and its attempt. The progress moves on after
        // them.
        Assert.Equal((6, 1), seen);
        Assert.Contains("a fault", Assert.Single(m_game.host.errors));

        m_game.Restart();
        // Nothing was saved by hand before the restart, so the win itself must have written level
        // 7 and cleared the attempts.
        Assert.Equal((7, 0), (Profile.progress.level, Profile.progress.attempts));
    }

    [Fact]
    public void ALevelThatWasLeftComesBackAsItWas()
    {
        Profile.progress.level = 1;
        m_game.Play();
        m_game.Bring("apple");
        m_game.host.Pause(true);
        var time = level.timeRemaining;
        // Keyed by id, which works only because each toy is on this board once. A second one of a
        // kind would throw.
        var items = level.board.items!.ToDictionary(item => item.id, item => item.transform.position);

        m_game.Restart();
        // No frame is run after this, so the time can be compared exactly and the toys haven't
        // moved yet.
        level.Deserialize(Profile.progress.savedGame);
        Assert.Equal((time, 0, 2), (level.timeRemaining, level.goals.currentWave, level.goals.remaining));
        Assert.Equal(["nut", "pea"], level.board.items!.Select(item => item.id).Order());
        Assert.All(level.board.items!, item => Assert.True(Vector3.Distance(items[item.id], item.transform.position) < 0.001f));
    }

    [Fact]
    public void ADamagedSavedGameAsksForNoMoreThanAHeapCanHold()
    {
        m_game.Resume();
        var saved = level.Serialize();
        // Both numbers would be dangerous if they were believed: one as an index into three waves,
        // the other as a count of toys to make.
        saved["goals"]["currentWave"] = int.MaxValue;
        saved["goals"]["waves"][0][0]["total"] = int.MaxValue;
        level.Deserialize(saved);
        // The wave is brought down to the last index, 2, and the total to something that can be
        // laid out.
        Assert.Equal((2, 3), (level.goals.currentWave, level.goals.remaining));
        Assert.InRange(level.goals.total, 3, 2000);
    }

    [Fact]
    public void RegionsStayApartWhenALevelIsTriedAgainAndWhenTheScreenChanges()
    {
        // The shark goes to the first area of the shape and the panda to the second, 12 of each,
        // so that a leak in either direction is noticed.
        var board = new BoardProperties(new BoardItemProperties("shark", 12, shape: 1), new BoardItemProperties("panda", 12, shape: 2));
        var props = new LevelProperties("JSON/Levels/normal1.json") { shape = new("rows"), board = board };
        var shape = level.GetInChildren<Shape>()!;
        for (var i = 0; i < 2; i++)
        {
            level.Play(Playfield.GAME_AREA, props, applyEase: false);
            AssertApart();
        }
        // Areas of a different height move the wall while the toys are lying there, and these have
        // to be brought along.
        foreach (var height in new[] { 1000, 1600 })
        {
            level.SetGameArea(Playfield.GAME_AREA with { height = height });
            AssertApart();
        }

        void AssertApart()
        {
            m_game.host.RunSeconds(2);
            var wall = shape.walls.Single().bounds.center.Z;
            // Which side the first area lies on is taken from its collider and not assumed, as it
            // depends on the shape.
            var isFirstBeyond = shape.areas[0].collider.bounds.center.Z > wall;
            foreach (var item in level.board.items!.Where(item => item.id is "shark" or "panda"))
                Assert.Equal(item.id == "shark", item.transform.position.Z > wall == isFirstBeyond);
        }
    }

    [Fact]
    public void ASavedGameThatMakesNoSenseIsPlayedAnew()
    {
        // Both the unknown shape and a wave 7 where there are no waves make it useless. The first
        // level is then started as new, with three goals, and counts as an attempt.
        Profile.progress.savedGame = JsonNode.Parse("""{"shape": {"id": "a shape that is gone"}, "goals": {"currentWave": 7, "waves": []}}""");
        m_game.Resume();
        Assert.Equal((Level.State.GAME_ON, 3, 1), (level.state, level.goals.remaining, Profile.progress.attempts));
    }

    /// <summary>The team's chest may begin while a level runs, and counts what was found in that one.</summary>
    [Fact]
    public void KeysOfAnEarlierLevelAreNotCountedAgain()
    {
        // Left over from an earlier level. Starting the next one has to set it back to 0.
        TeamChestManager.teamChestKeyCollectCount = 4;
        m_game.Play();
        Assert.Equal(0, TeamChestManager.teamChestKeyCollectCount);
    }

    /// <summary>The least that a level's maker can set: for the quickest players, who have less to begin with, it was rounded to nothing.</summary>
    [Fact]
    public void TheShortestLevelLastsAMomentForEverybody()
    {
        SegmentationManager.SetSkillSegment(SegmentationManager.SkillSegment.GROUP_5, overrideMetrics: true);
        // 15 times 0.25 is 3.75, and group 5 would get even less. The duration stops at 5, so the
        // level doesn't end as it starts.
        m_game.Play(new LevelProperties(JsonNode.Parse("""{"duration": 15, "segmentationOverrides": [{"time": 0.25}], "goals": [[{"id": "apple"}]], "board": []}""")));
        Assert.Equal((Level.State.GAME_ON, 5f), (level.state, level.duration));
    }

    [Fact]
    public void ALevelThatIsMissingCostsNothing()
    {
        Profile.progress.level = 1;
        // The file names start at 1, so normal2 is the level at index 1.
        File.Delete(Folders.Find("JSON/Levels/normal2.json")!);
        m_game.Play();
        // The level ends at once in DONE and no attempt is charged.
        Assert.Equal((Level.State.DONE, 0), (level.state, Profile.progress.attempts));
    }

    [Fact]
    public void WhoLosesOftenGetsTheEasyVariantUntilItIsWon()
    {
        Profile.progress.level = 1;
        Profile.progress.attempts = 7;
        m_game.Play();
        // The seven attempts before don't bring the easy variant yet. This start makes them eight,
        // and the next one gets 90 seconds instead of 60.
        Assert.Equal((60f, 8), (level.duration, Profile.progress.attempts));
        m_game.Play();
        Assert.Equal(90, level.duration);
        level.CheatWin();
        Assert.True(m_game.RunUntil(Level.State.VICTORY));
        // The win clears the attempts, so the level after it is back at the normal duration.
        m_game.Play();
        Assert.Equal(60, level.duration);
    }

    /// <summary>
    /// The level lasts 60 seconds, so 80 percent is 48 and 20 percent is 12. Reaching the threshold
    /// is enough, and one second less costs a star.
    /// </summary>
    [Theory]
    [InlineData(48, 3)]
    [InlineData(47, 2)]
    [InlineData(12, 1)]
    [InlineData(11, 0)]
    public void StarsAreForTheTimeThatIsLeft(float timeRemaining, int stars)
    {
        foreach (var (star, percent) in new[] { (1, 20), (2, 50), (3, 80) })
            Config.SetRawEntry($"game.levelCompleteRewards.star{star}.scoreThreshold", percent);
        m_game.Play();
        // Stopped so that the time set on the next line is still exact when the win is judged.
        level.timerTicking = false;
        level.timeRemaining = timeRemaining;
        level.CheatWin();
        Assert.True(m_game.RunUntil(Level.State.VICTORY));
        Assert.Equal(stars, level.stats.starsAwarded);
    }

    [Fact]
    public void SpecialElementsAreCounted()
    {
        m_game.Play(new("JSON/Levels/normal1.json") { board = new(new BoardItemProperties("clock", 2)) });
        level.board.AddItem("clock", onTop: false);
        m_game.Bring("clock");
        // Two clocks from the start and one added later make three, and one of them was brought.
        Assert.Equal("""{"clock":{"count":3,"interactions":1}}""", level.stats.elements.Serialize().ToString());

        level.stats.Deserialize(JsonNode.Parse("""{"hintsUsed": 2, "elements": {"meteorSrtike": {"count": 4}}}"""));
        // The saved elements replace the clocks altogether, and an interaction count that is
        // missing is read as 0.
        Assert.Equal("""{"meteorSrtike":{"count":4,"interactions":0}}""", level.stats.elements.Serialize().ToString());
        level.stats.Deserialize(JsonNode.Parse("""{"elements": {"meteorStrike": {"count": 4}}}"""));
        // Keys are matched letter by letter. This spelling isn't one of the known ones, so the
        // elements are counted from the clocks again, and the hints, which aren't named here, go
        // back to 0.
        Assert.Equal((0, """{"clock":{"count":2,"interactions":0}}"""), (level.stats.hintsUsed, level.stats.elements.Serialize().ToString()));
        level.stats.Deserialize(JsonNode.absent);
        // Without any saved stats the factor has to be 1, so that it changes nothing where it is
        // multiplied in.
        Assert.Equal(1, level.stats.boardSizeFactor);
    }
}
