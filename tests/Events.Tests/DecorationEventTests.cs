/*
 * Checks the rules of the decoration event without its screen: when a room opens and ends, what a
 * place costs, how paint is earned and spent, and what happens to presents and reminders at the
 * end. GoTo sets the clock to so many days after START and has the manager take note, and the
 * tests then read the manager's status and the profile's room. The constructor ends the event that
 * runs at the outset, so that each test begins without one. Dispose also fails a test that left
 * errors on the host.
 */
namespace Tumblebox.Tests;

using Status = DecorationEventManager.Status;

public sealed class DecorationEventTests : IDisposable
{
    /// <summary>A Saturday on which the first room opens, for eleven days.</summary>
    static readonly DateTime START = new(2027, 1, 23, 11, 0, 0, DateTimeKind.Utc);

    readonly LevelGame m_game = new(hasPlainToys: false);

    static ProfileDecorationEvent room => Profile.decorationEvent;

    /// <summary>The tests' own day has an event, too.</summary>
    public DecorationEventTests() => DecorationEventManager.ForceEndCurrentEvent();

    public void Dispose()
    {
        Assert.Empty(m_game.host.errors);
        m_game.Dispose();
    }

    void GoTo(double days)
    {
        m_game.GoTo(START.AddDays(days), 60);
        // Called by hand, so that the change of date shows at once and no frames have to pass. The
        // event is checked first, so the status is worked out from the room as it then stands.
        DecorationEventManager.CheckEvent();
        DecorationEventManager.RefreshStatus();
    }

    [Fact]
    public void ARoomIsOpenUntilItsEndAndTheNextOneBeginsWhite()
    {
        (double days, Status status, bool isRunning)[] course = [(-0.1, Status.OVER, false), (0.1, Status.ACTIVE, true), (10.9, Status.ACTIVE, true), (11.1, Status.OVER, false)];
        foreach (var (days, status, isRunning) in course)
        {
            GoTo(days);
            // The day stands on both sides only so that a failure tells which step of the course
            // it was.
            Assert.Equal((days, status, isRunning), (days, DecorationEventManager.status, room.isEventRunning));
            // Enough for two places at 20 each. The first day buys place 0 and day 10.9 place 1,
            // since place 0 is painted by then.
            room.currency = 40;
            if (isRunning)
                Assert.True(DecorationEventManager.TryToBuyStep(days > 1 ? 1 : 0, 2));
        }
        GoTo(28.1);
        // All ten places are white again, but paint carries over: the 40 was put in by the loop's
        // last round, after the first room had ended.
        Assert.Equal((Status.ACTIVE, 1, 10, 40), (DecorationEventManager.status, room.currentEventId, room.stepsDone.Count(static color => color == 0), room.currency));
    }

    /// <summary>Each place takes 20, and the third and the sixth bring a present.</summary>
    [Theory]
    [InlineData(2, 19, 0)]
    [InlineData(2, 20, 10)]
    [InlineData(2, 99, 25)]
    [InlineData(3, 40, 0)]
    public void PresentsThatOnlyHadToBePaintedComeAtTheEnd(int painted, int currency, int coins)
    {
        GoTo(1);
        // What is left is spent on the next white places in turn when the room ends. With two
        // painted, 19 buys nothing, 20 buys the third place and its 10 coins, and 99 buys four
        // places, the third to the sixth, with both presents for 25. With three painted, 40
        // reaches only the fifth place, and no present lies on the way.
        Array.Fill(room.stepsDone, 1, 0, painted);
        room.currency = currency;
        // Turns the expected gain into the expected total, and has to happen before the end pays
        // out.
        coins += Profile.player.coins;
        GoTo(11.1);
        Assert.Equal((coins, 0), (Profile.player.coins, room.currency));
    }

    /// <summary>It ends on the eleventh day. The reminder would come a day after the player has entered it.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(10.5, false)]
    [InlineData(10.99, false)]
    public void ARoomIsAnnouncedToItsEndAndNobodyIsRemindedOfOneThatIsOverByThen(double days, bool isReminded)
    {
        GoTo(days);
        Assert.Equal((Status.ACTIVE, true), (DecorationEventManager.status, DecorationEventManager.IsGoingToShowPopup()));
        // Going to the background comes before the look at the planned reminders. From day 1 the
        // reminder falls on day 2, but from 10.5 it would fall on 11.5, when the room is closed.
        m_game.host.Pause(true);
        Assert.Equal(isReminded, Reminders.planned.Any(static reminder => reminder.data.Contains("decorationEventReminder")));
    }

    /// <summary>In tens, what is in the middle to the even ten.</summary>
    [Theory]
    [InlineData(1.25f, 20)]
    [InlineData(1.75f, 40)]
    [InlineData(0.8f, 20)]
    [InlineData(0, 0)]
    public void EveryPlaceCostsTheSame(float multiplier, int expected)
    {
        // The plain price is 20. Times 1.25 it is 25, halfway, and goes to the even ten, 20; times
        // 1.75 it is 35 and goes to 40; times 0.8 it is 16 and goes up to 20.
        Config.SetValue("decorationEvent.targetItemsCountMultiplier", multiplier);
        Assert.Equal(expected, DecorationEventManager.GetCurrencyPriceForStep());
    }

    [Fact]
    public void PaintFromWonLevelsIsSpentOnceAndColoursChangeForNothing()
    {
        GoTo(1);
        m_game.Play(new(JsonNode.Parse("""{"duration": 300, "goals": [[{"id": "apple", "count": 2}]]}""")));
        DecorationEventManager.OnItemCollect();
        m_game.Play();
        // The item collected in the level that was left without a win is lost, and doesn't count
        // in the next level either.
        Assert.Equal((0, 0), (DecorationEventManager.currencyCollectCount, room.currency));
        for (var i = 0; i < 25; i++)
            DecorationEventManager.OnItemCollect();
        m_game.level.CheatWin();
        Assert.True(m_game.RunUntil(Level.State.VICTORY));
        Assert.Equal(25, room.currency);
        // Takes 20 of the 25. The 5 left over are too few for another place, but enough to change
        // this one's colour from 3 to 1, which is free.
        Assert.True(DecorationEventManager.TryToBuyStep(4, 3));
        Assert.False(DecorationEventManager.TryToBuyStep(5, 1));
        DecorationEventManager.SwitchChoiceForStep(4, 1);
        Assert.Equal((5, 1, 0), (room.currency, room.stepsDone[4], room.stepsDone[5]));

        // Levels hold no more paint than is needed.
        room.currency = 9 * 20;
        // One of the ten places is painted, so nine at 20 are all that can still be bought. The
        // number is asked for repeatedly because it varies: with 180 in hand it must be zero each
        // time, and with 179 some of fifty tries must give more.
        for (var i = 0; i < 8; i++)
            Assert.Equal(0, DecorationEventManager.GeneratesItemsCountForLevel());
        room.currency--;
        Assert.Contains(Enumerable.Range(0, 50), static _ => DecorationEventManager.GeneratesItemsCountForLevel() > 0);
    }

    [Fact]
    public void WithoutItsDataTheGameGoesOn()
    {
        GoTo(1);
        (room.currentEventId, room.currency) = (76, 99);
        Clock.Set(START.AddDays(1));
        // The room now names an event whose data can't be loaded. It is saved before the restart,
        // so that the new start meets it.
        Profile.Save();
        m_game.host.clock = START.AddDays(2);
        m_game.Restart();
        GoTo(2);
        Assert.Equal((Status.ACTIVE, false, false), (DecorationEventManager.status, DecorationEventManager.isCurrentEventLoad, DecorationEventManager.IsGoingToShowPopup()));
        m_game.Play();
        Assert.NotEmpty(m_game.level.board.items!);
        // The 99 would pay for a place, but without the room's data nobody may be sent there.
        Assert.False(DecorationEventManager.IsGoingToMoveToScreen());
    }
}
