/*
 * Checks the holiday challenge by moving a headless game's clock and comparing the manager's
 * status with what the player's profile then holds. xUnit builds a new instance for each case, so
 * the constructor switches the feature on and Dispose fails the case if the host logged an error.
 * GoTo places the game in time relative to START; the tests then write steps and currency straight
 * into the profile or play levels through m_game. Manager and profile are static, so both tests
 * and game work on the same state.
 */
namespace Tumblebox.Tests;

using Status = HolidayChallengeManager.Status;

public sealed class HolidayChallengeTests : IDisposable
{
    /// <summary>The Friday on which the winter holiday of 2027 begins, for three weeks.</summary>
    static readonly DateTime START = new(2027, 12, 17, 11, 0, 0, DateTimeKind.Utc);

    readonly LevelGame m_game = new(hasPlainToys: false);

    public HolidayChallengeTests() => Config.SetRawEntry("holidayChallenges.enabled", true);

    static ProfileHolidayChallenge holiday => Profile.holidayChallenge;

    public void Dispose()
    {
        Assert.Empty(m_game.host.errors);
        m_game.Dispose();
    }

    /// <summary>
    /// Takes days from START, fractions included, so -0.1 lies 2.4 hours before it. The manager is
    /// asked to unlock and then to check the event, before two frames let the game react.
    /// </summary>
    void GoTo(double days)
    {
        m_game.GoTo(START.AddDays(days), 60);
        HolidayChallengeManager.TryToUnlock();
        HolidayChallengeManager.CheckEvent();
        m_game.host.RunFrames(2);
    }

    /// <summary>
    /// Day 364 is exactly 52 weeks after START, so the next holiday also begins on a Friday, 15
    /// December 2028. The days stand on both sides of the comparison only so that a failure names
    /// its row.
    /// </summary>
    [Fact]
    public void EachHolidayRunsOnceAndNeverEndsWhileItsLevelIsPlayed()
    {
        (double days, Status status, string id)[] course =
        [
            (-0.1, Status.OVER, ""), (0.1, Status.ACTIVE, "Christmas2027"), (20.9, Status.ACTIVE, "Christmas2027"), (21.1, Status.OVER, ""),
            (364.1, Status.ACTIVE, "Christmas2028"),
        ];
        foreach (var (days, status, id) in course)
        {
            GoTo(days);
            Assert.Equal((days, status, id), (days, HolidayChallengeManager.status, holiday.currentChallengeID));
        }
        // Step 16 counts as finished although the holiday still runs; going back to step 7 makes
        // it active again below.
        holiday.currentStepNum = 16;
        GoTo(364.2);
        Assert.Equal(Status.DONE, HolidayChallengeManager.status);
        holiday.currentStepNum = 7;
        HolidayChallengeManager.isInChallengeLevel = true;
        // Day 390 is 26 days into a holiday of 21, so only the flag for the challenge level keeps
        // it active, with its step untouched.
        GoTo(390);
        Assert.Equal((Status.ACTIVE, 7), (HolidayChallengeManager.status, holiday.currentStepNum));
        // The level was won, and the game closed before its chest was opened.
        (holiday.didConsumeLevelOption, holiday.didWinChallengeLevel, holiday.selectedChallengeDifficulty) = (true, true, 3);
        HolidayChallengeManager.isInChallengeLevel = false;
        var coins = Profile.player.coins;
        // The first visit closes the holiday and pays for the unopened chest, the second must not
        // pay again: 40 coins in all.
        GoTo(391);
        GoTo(392);
        Assert.Equal((Status.OVER, 0, coins + 40), (HolidayChallengeManager.status, holiday.currentStepNum, Profile.player.coins));
    }

    [Fact]
    public void WhatAWonLevelHeldCountsForTheStep()
    {
        GoTo(1);
        holiday.currentStepNum = 4;
        // A board that is nearly empty: what is for the holiday lies in reach.
        for (var i = 0; i < 9 && HolidayChallengeManager.currencyGeneratedCount == 0; i++)
            m_game.Play(new(JsonNode.Parse("""{"duration": 300, "goals": [[{"id": "apple", "count": 2}]]}""")));
        var items = m_game.level.board.items!.Where(static item => item.type == Item.Type.HOLIDAY_CHALLENGE_ITEMS).ToList();
        Assert.All(items, static item => Assert.Equal("wreath", item.id));
        Assert.Equal(HolidayChallengeManager.currencyGeneratedCount, items.Count);
        // A collected item raises the level's own count only; the profile's currency stays 0 until
        // the level is won.
        m_game.Bring("wreath");
        Assert.Equal((1, 0), (HolidayChallengeManager.currencyCollectCount, holiday.currency));
        // A level that is given up brings nothing.
        m_game.Play();
        Assert.Equal(0, HolidayChallengeManager.currencyCollectCount);
        HolidayChallengeManager.currencyCollectCount = HolidayChallengeManager.currentTarget + 3;
        m_game.level.CheatWin();
        Assert.True(m_game.RunUntil(Level.State.VICTORY));
        // The win credits the whole count, 3 above the target: 38 here, so the target of this step
        // is 35. With the step full, the next levels hold no wreaths.
        Assert.Equal((38, true), (holiday.currency, HolidayChallengeManager.IsGoingToMoveToScreen()));
        for (var i = 0; i < 5; i++)
        {
            m_game.Play();
            Assert.DoesNotContain(m_game.level.board.items!, static item => item.type == Item.Type.HOLIDAY_CHALLENGE_ITEMS);
        }
        // The surplus of 3 is dropped, not carried into step 5.
        HolidayChallengeManager.ProceedToNextStep();
        Assert.Equal((5, 0), (holiday.currentStepNum, holiday.currency));
    }

    /// <summary>It begins a minute before the holiday's end, and is won a minute after it.</summary>
    [Theory]
    [InlineData(18, 5)]
    [InlineData(17, 0)]
    public void TheLastLevelStillCounts(int found, int coins)
    {
        GoTo(21 - 1 / 1440d);
        holiday.currency = found;
        // Turns the expected gain into the expected total, before anything can be paid.
        coins += Profile.player.coins;
        m_game.Play();
        // Has to follow Play, since starting a level sets this count back to 0. With 18 found
        // before, the win makes 20 and earns 5 coins; with 17 it makes 19 and earns nothing.
        HolidayChallengeManager.currencyCollectCount = 2;
        GoTo(21 + 1 / 1440d);
        m_game.level.CheatWin();
        Assert.True(m_game.RunUntil(Level.State.VICTORY));
        Assert.Equal((Status.ACTIVE, found + 2), (HolidayChallengeManager.status, holiday.currency));
        // The holiday outlives its end until the level is left; only then does the next check
        // close it, pay and clear the currency.
        m_game.level.End();
        GoTo(21.1);
        Assert.Equal((Status.OVER, 0, coins), (HolidayChallengeManager.status, holiday.currency, Profile.player.coins));
    }

    [Fact]
    public void WithoutItsFileLevelsStillStart()
    {
        GoTo(1);
        // The same player comes back to a game in which the holiday's file is gone.
        holiday.currentChallengeID = "Neverland2027";
        Clock.Set(START.AddDays(1));
        Profile.Save();
        m_game.host.clock = START.AddDays(2);
        m_game.Restart();
        Config.SetRawEntry("holidayChallenges.enabled", true);
        GoTo(2);
        // More than enough for a step, yet without loaded data the game must not lead the player
        // to the holiday's screen.
        holiday.currency = 999;
        Assert.Equal((Status.ACTIVE, false, false), (HolidayChallengeManager.status, HolidayChallengeManager.isCurrentEventLoad, HolidayChallengeManager.IsGoingToMoveToScreen()));
        holiday.currency = 0;
        m_game.Play();
        Assert.NotEmpty(m_game.level.board.items!);
    }

    /// <summary>
    /// The product is rounded to the nearest number, and a half to the even one: 3 × 1.5 = 4.5
    /// gives 4, while 1 × 1.5 = 1.5 gives 2. Cutting off or rounding halves up would fail one of
    /// the two rows.
    /// </summary>
    [Theory]
    [InlineData(1.5f, 3, 4)]
    [InlineData(1.5f, 1, 2)]
    [InlineData(0, 5, 0)]
    public void MoreOrFewerThingsLieInLevelsIfWanted(float multiplier, int drawn, int expected)
    {
        GoTo(1);
        Config.SetRawEntry("holidayChallenges.itemsGeneratedMultiplier", multiplier);
        // Puts all the weight on one index, which makes the draw certain: for 3 the weights are 0,
        // 0, 0, 1, and index 3 is the number of items.
        HolidayChallengeManager.properties!.DeserializeDetails(JsonNode.Parse($$"""{"itemsInLevelWeights": [{{string.Join(", ", Enumerable.Repeat("0", drawn))}}, 1]}"""));
        Assert.Equal(expected, HolidayChallengeManager.GeneratesItemsCountForLevel());
    }
}
