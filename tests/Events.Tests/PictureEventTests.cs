namespace Tumblebox.Tests;

using Status = PictureEventManager.Status;

public sealed class PictureEventTests : IDisposable
{
    /// <summary>A Saturday on which the first picture begins, for eleven days.</summary>
    static readonly DateTime START = new(2027, 1, 9, 11, 0, 0, DateTimeKind.Utc);

    readonly LevelGame m_game = new(hasPlainToys: false);

    static ProfilePictureEvent picture => Profile.pictureEvent;

    public void Dispose()
    {
        Assert.Empty(m_game.host.errors);
        m_game.Dispose();
    }

    void GoTo(double days)
    {
        m_game.GoTo(START.AddDays(days), 60);
        PictureEventManager.CheckEvent();
        PictureEventManager.RefreshStatus();
    }

    static void Build(int last)
    {
        for (var step = 0; step <= last; step++)
        {
            if (step > 0)
                picture.currency1 = picture.currency2 = picture.currency3 = 99;
            Assert.True(PictureEventManager.TryToBuyStep(step));
        }
    }

    [Fact]
    public void AnEventRunsUntilItsEndAndCanBeHadBackForADay()
    {
        (double days, Status status, bool isRunning)[] course =
        [
            (-0.1, Status.OVER, false), (0.1, Status.ACTIVE, true), (10.9, Status.ACTIVE, true), (11.1, Status.EXTEND_POTENTIAL, true), (11.9, Status.EXTEND_POTENTIAL, true),
            (12.1, Status.OVER, false),
        ];
        foreach (var (days, status, isRunning) in course)
        {
            GoTo(days);
            Assert.Equal((days, status, isRunning), (days, PictureEventManager.status, picture.isEventRunning));
            if (days == 0.1)
                Build(0);
        }
        // A finished picture has nothing to go on for, and nobody enters one that is about to end.
        GoTo(28.1);
        Assert.Equal((Status.ACTIVE, 1), (PictureEventManager.status, picture.currentEventId));
        Build(15);
        GoTo(28.2);
        Assert.Equal(Status.DONE, PictureEventManager.status);
        GoTo(39.1);
        Assert.Equal(Status.OVER, PictureEventManager.status);
        GoTo(38.8);
        Assert.Equal(Status.OVER, PictureEventManager.status);
    }

    [Theory]
    [InlineData(20, 10)]
    [InlineData(19, 0)]
    public void ATierThatOnlyHadToBeBuiltBringsItsPresentAtTheEnd(int rare, int coins)
    {
        GoTo(1);
        Build(4);
        (picture.currency2, picture.currency3) = (20, rare);
        coins += Profile.player.coins;
        GoTo(12.1);
        Assert.Equal((coins, false), (Profile.player.coins, picture.isEventRunning));
    }

    /// <summary>The last tier asks for 80, 60 and 40.</summary>
    [Theory]
    [InlineData(-1, 0, true)]
    [InlineData(0, 0, true)]
    [InlineData(12, 39, true)]
    [InlineData(12, 40, false)]
    public void MoreTimeIsOnlySoldToWhomItHelps(int lastBuilt, int rare, bool isOffered)
    {
        GoTo(1);
        Build(lastBuilt);
        (picture.currency1, picture.currency2, picture.currency3) = (lastBuilt * 10, lastBuilt * 10, rare);
        GoTo(10.5);
        Assert.Equal((Status.ACTIVE, isOffered), (PictureEventManager.status, PictureEventManager.IsGoingToShowExtendPopup()));
        GoTo(11.1);
        Assert.Equal((isOffered ? Status.EXTEND_POTENTIAL : Status.OVER, isOffered), (PictureEventManager.status, picture.isEventRunning));
    }

    /// <summary>Nobody pays for a picture that is gone, or twice for the same days.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheOfferOfMoreTimeGoesBeforeThePlayersEyes(bool isPaidLate)
    {
        GoTo(1);
        Build(0);
        GoTo(11.5);
        PopupManager.Show("pictureEventExtend");
        m_game.host.RunSeconds(1);
        Assert.Equal("pictureEventExtend", PopupManager.currentPopupName);
        if (isPaidLate)
        {
            ServiceSettings.Set("purchases", PurchaseAnswer.BUY);
            StoreManager.Purchase("pictureEventExtendSale");
        }
        else
        {
            GoTo(12.1);
        }
        m_game.host.RunSeconds(1);
        Assert.NotEqual("pictureEventExtend", PopupManager.currentPopupName);
    }

    /// <summary>The shop tells everybody of every purchase, and of this one even when the event has just gone.</summary>
    [Fact]
    public void OnlyItsOwnProductExtendsTheEvent()
    {
        ServiceSettings.Set("purchases", PurchaseAnswer.BUY);
        GoTo(1);
        var end = picture.endTime;
        Buy("coinPack01");
        Assert.Equal((end, false), (picture.endTime, picture.hasBoughtExtend));
        Buy("pictureEventExtendSale");
        Assert.Equal((end.AddDays(2), true), (picture.endTime, picture.hasBoughtExtend));
        GoTo(13.1);
        Assert.Equal(Status.OVER, PictureEventManager.status);
        Buy("pictureEventExtendSale");
        GoTo(28.1);
        Assert.Equal(START.AddDays(28 + 11 + 2), picture.endTime);

        void Buy(string product)
        {
            StoreManager.Purchase(product);
            m_game.host.RunSeconds(3);
        }
    }

    [Fact]
    public void MoreTimeThatIsPaidAfterARestartCounts()
    {
        m_game.host.clock = START.AddDays(1);
        m_game.Restart();
        GoTo(1);
        var end = picture.endTime;
        ServiceSettings.Set("purchases", PurchaseAnswer.PAY_LATER);
        StoreManager.Purchase("pictureEventExtendSale");
        m_game.host.RunSeconds(1);
        Assert.Equal(end, picture.endTime);
        m_game.host.clock = START.AddDays(2);
        m_game.Restart();
        m_game.host.RunSeconds(3);
        Assert.Equal((end.AddDays(2), true), (picture.endTime, picture.hasBoughtExtend));
    }

    /// <param name="right">It may be over by then.</param>
    [Theory]
    [InlineData(11.5, 1.1, 13)]
    [InlineData(40, 13.5, 15.5)]
    public void MoreTimeThatIsBoughtWithAWrongClockCountsWhenItIsRight(double wrong, double right, double end)
    {
        Visit(1);
        Build(0);
        Profile.Save();
        Visit(wrong);
        ServiceSettings.Set("purchases", PurchaseAnswer.BUY);
        StoreManager.Purchase("pictureEventExtendSale");
        m_game.host.RunSeconds(3);
        Profile.Save();
        Visit(right);
        Assert.Equal((end, true), (Math.Round((picture.endTime - START).TotalDays, 2), picture.hasBoughtExtend));

        void Visit(double day)
        {
            m_game.host.clock = START.AddDays(day);
            m_game.Restart();
            m_game.host.RunSeconds(3);
        }
    }

    /// <summary>It arrives in the moment in which the player comes back to the window, before anybody can be asked for the time.</summary>
    [Fact]
    public void MoreTimeThatIsPaidWhileThePlayerIsAwayBeginsWhenTheyAreBack()
    {
        m_game.host.clock = START.AddDays(11.5);
        m_game.Restart();
        GoTo(1);
        Build(0);
        GoTo(11.5);
        ServiceSettings.Set("purchases", PurchaseAnswer.PAY_LATER);
        StoreManager.Purchase("pictureEventExtendSale");
        m_game.host.RunSeconds(1);
        m_game.host.Pause(true);
        Clock.Set(Clock.utcNow.AddDays(3));
        m_game.host.Pause(false);
        m_game.host.RunSeconds(8);
        Assert.Equal((Status.ACTIVE, 2), (PictureEventManager.status, Math.Round(picture.timeLeft.TotalDays)));
    }

    /// <summary>In tens, what is in the middle to the even ten, and all of it in single precision: 2.3 times 50 is 115 there, and a little less elsewhere.</summary>
    [Theory]
    [InlineData(1, 1, 11.5f, 0, 120)]
    [InlineData(1, 1, 6.5f, 0, 60)]
    [InlineData(1, 1, 4.5f, 0, 40)]
    [InlineData(1, 1, 5.5f, 0, 60)]
    [InlineData(13, 5, 2, 4000, 120)]
    [InlineData(13, 5, 2, 3999, 130)]
    [InlineData(13, 5, 2, 14999, 100)]
    [InlineData(13, 5, 2, 15000, 50)]
    [InlineData(7, 3, 2, 15000, 60)]
    [InlineData(4, 2, 2, 0, 40)]
    public void ThePriceFollowsThePlayersPace(int step, int tier, float multiplier, int minutes, int expected)
    {
        Config.SetValue($"pictureEvent.targetItemsCountMultiplier{tier}", multiplier);
        Config.SetValue("pictureEvent.targetItemsManipulationEnabled", true);
        picture.minutesToDoneTier2 = minutes;
        Assert.Equal(expected, PictureEventManager.GetCurrencyPriceForStep(step));
    }

    [Fact]
    public void WhatAWonLevelHeldCountsUntilTheTierIsFinished()
    {
        GoTo(1);
        m_game.Play();
        Assert.DoesNotContain(m_game.level.board.items!, static item => item.type == Item.Type.PICTURE_ITEMS);
        // Nobody is led to a gift that they have left.
        Assert.False(PictureEventManager.HandleMoveToScreen());
        Build(0);

        // A board that is nearly empty: what is for the picture lies in reach.
        m_game.Play(new(JsonNode.Parse("""{"duration": 300, "goals": [[{"id": "apple", "count": 2}]]}""")));
        var found = m_game.level.board.items!.First(static item => item.type == Item.Type.PICTURE_ITEMS);
        m_game.Bring(found.id);
        Assert.Equal((1, 0), (PictureEventManager.collectCount, picture.currency1 + picture.currency2 + picture.currency3));
        // A level that is given up brings nothing.
        m_game.Play();
        Assert.Equal((0, 0), (PictureEventManager.collectCount, picture.currency1 + picture.currency2 + picture.currency3));
        (PictureEventManager.currency1CollectCount, PictureEventManager.currency3CollectCount) = (12, 3);
        m_game.level.CheatWin();
        Assert.True(m_game.RunUntil(Level.State.VICTORY));
        Assert.Equal((12, 0, 3), (picture.currency1, picture.currency2, picture.currency3));
        Assert.Equal((true, false), (PictureEventManager.HandleMoveToScreen(), PictureEventManager.HandleMoveToScreen()));

        // There is enough of the first kind: levels hold the others alone.
        for (var i = 0; i < 12; i++)
        {
            m_game.Play();
            Assert.DoesNotContain(m_game.level.board.items!, static item => item.id == PictureEventManager.properties!.itemsIdList[1]);
        }
        Assert.Equal((false, true), (PictureEventManager.TryToBuyStep(3), PictureEventManager.TryToBuyStep(1)));
        Assert.Equal(12, picture.currency1);
        (picture.currency2, picture.currency3) = (10, 10);
        Assert.True(PictureEventManager.TryToBuyStep(2) && PictureEventManager.TryToBuyStep(3));
        Assert.Equal((3, 0, 0, 0), (picture.currentMainStep, picture.currency1, picture.currency2, picture.currency3));
    }

    [Fact]
    public void WithoutItsDataTheGameGoesOn()
    {
        GoTo(1);
        Build(1);
        // The same player comes back to a game in which the picture's file is gone.
        (picture.currentEventId, picture.currency1, picture.currency2) = (76, 0, 0);
        Clock.Set(START.AddDays(1));
        Profile.Save();
        m_game.host.clock = START.AddDays(2);
        m_game.Restart();
        GoTo(2);
        Assert.Equal((Status.ACTIVE, false, false), (PictureEventManager.status, PictureEventManager.isCurrentEventLoad, PictureEventManager.IsGoingToShowStartPopup()));
        m_game.Play();
        Assert.NotEmpty(m_game.level.board.items!);
        Assert.False(PictureEventManager.IsGoingToMoveToScreen());
    }
}
