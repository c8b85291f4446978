namespace Tumblebox.Tests;

public sealed class TrackSaleTests : IDisposable
{
    const string SATURDAY = "2027-01-09 15:00";

    readonly LevelGame m_game = new(hasPlainToys: false);

    public void Dispose() => m_game.Dispose();

    /// <param name="time">In UTC.</param>
    void GoTo(string time)
    {
        Profile.progress.level = 70;
        Assert.True(m_game.host.RunUntil(static () => OnlineTimeManager.ready && StoreManager.products != null));
        ServerClock.GoTo(time);
        EndlessSaleManager.TryToUnlock();
        CustomEndlessSaleManager.TryToUnlock();
        m_game.host.RunFrames(3);
    }

    void SetServices(string settings)
    {
        m_game.host.SetServices(settings);
        m_game.host.RunSeconds(1.1);
    }

    static TrackSaleElement[] FindWagons() => [.. Scene.FindAll<TrackSaleElement>().OrderBy(static w => w.saleNum)];

    /// <summary>Takes what is in the first wagon, and waits until the train stands again.</summary>
    void TakeNext()
    {
        FindWagons()[0].GetAllInChildren<Button>().Single(static b => b.name == "PriceButton").Click();
        m_game.host.RunSeconds(4);
    }

    [Theory]
    [InlineData("2027-01-06 12:00", 0, EndlessSaleManager.Status.OVER, "2027-01-08")]
    [InlineData("2027-01-08 00:00", 0, EndlessSaleManager.Status.ACTIVE, "2027-01-08")]
    [InlineData("2027-01-10 23:59", 0, EndlessSaleManager.Status.ACTIVE, "2027-01-08")]
    [InlineData("2027-01-11 00:01", 0, EndlessSaleManager.Status.OVER, "2027-01-15")]
    // The player's own midnight counts.
    [InlineData("2027-01-07 14:30", 10, EndlessSaleManager.Status.ACTIVE, "2027-01-08")]
    [InlineData("2027-01-08 03:00", -5, EndlessSaleManager.Status.OVER, "2027-01-08")]
    public void TheGoodsTrainRunsFromFridayToMonday(string time, int zone, EndlessSaleManager.Status status, string start)
    {
        Clock.zone = TimeZoneInfo.CreateCustomTimeZone("test", TimeSpan.FromHours(zone), "test", "test");
        GoTo(time);
        Assert.Equal((status, DateTime.Parse(start)), (EndlessSaleManager.status, Profile.endlessSale.startTime));
    }

    [Fact]
    public void TheTrainMovesOnWithEachStepFreeOrBought()
    {
        SetServices("""{"purchases": "BUY"}""");
        GoTo(SATURDAY);
        PopupManager.Show("endlessSale");
        m_game.host.RunSeconds(2);
        var (coins, hints) = (Profile.player.coins, Profile.player.hints);
        for (var step = 1; step <= 4; step++)
        {
            Assert.Equal(Enumerable.Range(step, 6), FindWagons().Select(static w => w.saleNum));
            TakeNext();
        }
        Assert.Equal((coins + 5 + 5 + 350, hints + 1, 4), (Profile.player.coins, Profile.player.hints, Profile.endlessSale.itemsCollected));
        var report = m_game.GetReport("transaction");
        Assert.Equal((4, "endlessMarathon", "012027"), (report["transactionSlot"], report["saleName"], report["saleId"]));

        // Whoever looks away while something flies finds the train moved on.
        FindWagons()[0].GetAllInChildren<Button>().Single(static b => b.name == "PriceButton").Click();
        m_game.host.RunFrames(2);
        m_game.host.Pause(true);
        m_game.host.Pause(false);
        m_game.host.RunSeconds(3);
        Assert.Equal(6, FindWagons()[0].saleNum);
        Assert.Empty(m_game.host.errors);
    }

    /// <summary>Tables can leave it to chance, and others may come from outside at any time.</summary>
    [Theory]
    [InlineData("endlessSale", SATURDAY, 1)]
    [InlineData("customEndlessSale", "2027-01-04 15:00", 2)]
    public void WhatIsSeenInAFreeWagonComesOutOfIt(string sale, string time, int step)
    {
        GoTo(time);
        Profile.customEndlessSale.itemsCollected = 1;
        Fill("magnet");
        PopupManager.Show(sale);
        m_game.host.RunSeconds(2);
        Fill("hint");
        var (magnets, hints) = (Profile.player.magnets, Profile.player.hints);
        TakeNext();
        Assert.Equal((magnets + 3, hints), (Profile.player.magnets, Profile.player.hints));

        void Fill(string prize) => RewardManager.LoadRemote($$"""{"{{sale}}{{step}}": [[{"type": "{{prize}}", "amount": 3}]]}""");
    }

    [Fact]
    public void TheTrainGetsShorterAtItsEndAndLeaves()
    {
        GoTo(SATURDAY);
        Profile.endlessSale.itemsCollected = 76;
        PopupManager.Show("endlessSale");
        m_game.host.RunSeconds(2);
        for (var left = 5; left > 0; left--)
        {
            Assert.Equal(Enumerable.Range(82 - left, left), FindWagons().Select(static w => w.saleNum));
            TakeNext();
        }
        Assert.Equal((false, 81, EndlessSaleManager.Status.OVER), (PopupManager.showing, Profile.endlessSale.itemsCollected, EndlessSaleManager.status));
        Assert.Empty(m_game.host.errors);
    }

    [Theory]
    [InlineData("DECLINE", "purchaseFailedBody")]
    [InlineData("CANCEL", "purchaseFailedBody")]
    // It will come: nobody is told to buy it again.
    [InlineData("PAY_LATER", "purchasePendingBody")]
    public void APurchaseThatBringsNothingLeadsBackToTheTrain(string answer, string message)
    {
        SetServices($$"""{"purchases": "{{answer}}"}""");
        GoTo(SATURDAY);
        Profile.endlessSale.itemsCollected = 3;
        PopupManager.Show("endlessSale");
        m_game.host.RunSeconds(2);
        TakeNext();
        Assert.Equal(("purchaseFailed", false), (PopupManager.currentPopupName, PurchaseLoadingOverlay.showing));
        Assert.Contains(StringManager.GetString(message), PopupManager.GetCurrentPopup()!.GetAllInChildren<Label>().Select(static label => label.text));
        PopupManager.GetCurrentPopup()!.OnClick(Popup.CLOSE_BUTTON);
        m_game.host.RunSeconds(1);
        Assert.Equal(("endlessSale", 4, 3), (PopupManager.currentPopupName, FindWagons()[0].saleNum, Profile.endlessSale.itemsCollected));
    }

    [Fact]
    public void WhatIsPaidAfterARestartTakesItsStepAndNothingElseDoes()
    {
        m_game.host.clock = ServerClock.Read(SATURDAY);
        m_game.Restart();
        SetServices("""{"purchases": "PAY_LATER", "payLaterSeconds": 3600}""");
        GoTo(SATURDAY);
        CustomEndlessSaleManager.RefreshTemplate(true);
        Profile.endlessSale.itemsCollected = 3;
        Profile.Save();
        foreach (var product in (string[])["coinPack01", "endlessSale01", CustomEndlessSaleManager.SALE_NUM_TO_IAP[1]])
        {
            StoreManager.Purchase(product);
            m_game.host.RunSeconds(0.2);
        }
        Assert.Equal((3, 0), (Profile.endlessSale.itemsCollected, Profile.customEndlessSale.itemsCollected));
        m_game.host.clock = m_game.host.clock.AddHours(2);
        m_game.Restart();
        Assert.True(m_game.host.RunUntil(static () => Profile.previousPurchases.purchases.Count == 3));
        Profile.Load();
        Assert.Equal((4, 1), (Profile.endlessSale.itemsCollected, Profile.customEndlessSale.itemsCollected));
    }

    /// <param name="taken">Wagon 4 is the first that is bought, and five free ones are behind it. So many as a damaged file can name are none.</param>
    [Theory]
    [InlineData(3, 0)]
    [InlineData(4, 5)]
    [InlineData(8, 1)]
    [InlineData(9, 0)]
    [InlineData(int.MaxValue, 0)]
    public void WhatIsBehindABoughtWagonIsNotLostWhenTheTrainLeaves(int taken, int given)
    {
        GoTo("2027-01-10 23:59");
        Profile.endlessSale.itemsCollected = taken;
        m_game.reports.Clear();
        FeedbackManager.ClearFeedbackList();
        GoTo("2027-01-11 00:01");
        Assert.Equal((given, 0), (m_game.reports.Count(static report => report.id == "rewardReceived"), Profile.endlessSale.itemsCollected));
        Assert.Equal(given > 0, FeedbackManager.isThereAnyItemsInFeedbackList);
    }

    [Fact]
    public void AWagonThatIsPaidWhileTheTrainLeavesStillBringsWhatIsBehindIt()
    {
        SetServices("""{"purchases": "ASK"}""");
        GoTo("2027-01-10 23:59");
        Profile.endlessSale.itemsCollected = 3;
        PopupManager.Show("endlessSale");
        m_game.host.RunSeconds(2);
        m_game.reports.Clear();
        FindWagons()[0].GetAllInChildren<Button>().Single(static b => b.name == "PriceButton").Click();
        m_game.host.RunSeconds(0.5);
        GoTo("2027-01-11 00:01");
        App.foreground!.FindChild("BuyButton")!.Get<Button>()!.Click();
        m_game.host.RunSeconds(5);
        Assert.Equal((5, 0, false), (m_game.reports.Count(static report => report.id == "rewardReceived"), Profile.endlessSale.itemsCollected, PopupManager.showing));
    }

    [Theory]
    [InlineData("endlessSale", "2027-01-10 23:59", 3, 10)]
    [InlineData("customEndlessSale", "2027-01-05 23:59", 4, 20)]
    public void WhatIsBehindAWagonThatIsPaidAfterTheTrainHasLeftComesWithIt(string sale, string lastMinute, int taken, int freeCoins)
    {
        SetServices("""{"purchases": "PAY_LATER", "payLaterSeconds": 100}""");
        GoTo(lastMinute);
        ProfileStepSale profile = sale == "endlessSale" ? Profile.endlessSale : Profile.customEndlessSale;
        profile.itemsCollected = taken;
        PopupManager.Show(sale);
        m_game.host.RunSeconds(2);
        TakeNext();
        ServerClock.GoTo(ServerClock.Read(lastMinute).AddMinutes(2));
        m_game.host.RunFrames(3);
        Assert.Equal(0, profile.itemsCollected);
        // The next one has come as far.
        profile.itemsCollected = taken;
        m_game.reports.Clear();
        m_game.host.RunSeconds(100);
        var report = m_game.GetReport("rewardReceived");
        Assert.Equal((freeCoins, 1, 1, 1, taken), (report["coinsReceived"], report["freezeTimeReceived"], report["superHintsReceived"], report["extraTimeReceived"], profile.itemsCollected));
    }

    /// <summary>It was ordered on another machine, say, and the player's game has come here from the cloud.</summary>
    [Fact]
    public void AWagonThatIsNeverPaidTakesNothingFromTheNextTrain()
    {
        SetServices("""{"purchases": "PAY_LATER"}""");
        GoTo("2027-01-10 23:59");
        Buy();
        GoTo("2027-01-11 00:01");
        StoreManager.Forget();
        m_game.Restart();
        SetServices("""{"purchases": "BUY"}""");
        GoTo("2027-01-16 12:00");
        Buy();
        Assert.Equal(4, Profile.endlessSale.itemsCollected);

        void Buy()
        {
            Profile.endlessSale.itemsCollected = 3;
            StoreManager.Purchase("endlessSale01");
            m_game.host.RunSeconds(1);
        }
    }

    [Fact]
    public void EachShortTrainOfTheCalendarIsNew()
    {
        GoTo("2027-01-04 11:59");
        Assert.Equal((CustomEndlessSaleManager.Status.NON_ACTIVE, "train20270104"), (CustomEndlessSaleManager.status, CustomEndlessSaleManager.currentSale!.id));
        GoTo("2027-01-04 12:00");
        Assert.Equal((CustomEndlessSaleManager.Status.ACTIVE, 36.0), (CustomEndlessSaleManager.status, Math.Round(CustomEndlessSaleManager.timeRemaining.TotalHours)));

        // What is in it is settled when the player first sees it.
        Profile.segmentation.habitSegment = SegmentationManager.HabitSegment.HABIT_5;
        CustomEndlessSaleManager.RefreshTemplate(true);
        Profile.segmentation.habitSegment = SegmentationManager.HabitSegment.HABIT_1;
        CustomEndlessSaleManager.RefreshTemplate(true);
        Assert.Equal(("8", "customEndlessSale7"), (CustomEndlessSaleManager.currentTemplateID, CustomEndlessSaleManager.SALE_NUM_TO_IAP[5]));

        Profile.customEndlessSale.itemsCollected = 6;
        m_game.host.RunFrames(2);
        Assert.Equal(CustomEndlessSaleManager.Status.NON_ACTIVE, CustomEndlessSaleManager.status);
        GoTo("2027-02-01 13:00");
        CustomEndlessSaleManager.RefreshTemplate(true);
        Assert.Equal((CustomEndlessSaleManager.Status.ACTIVE, 0, "1"), (CustomEndlessSaleManager.status, Profile.customEndlessSale.itemsCollected, CustomEndlessSaleManager.currentTemplateID));
    }

    [Fact]
    public void BothOpenByThemselvesOnceADayAfterAWin()
    {
        GoTo(SATURDAY);
        Assert.False(EndlessSaleManager.IsGoingToShowPopup(false));
        m_game.Play();
        m_game.level.CheatWin();
        Assert.True(m_game.RunUntil(Level.State.VICTORY));
        Assert.Equal((true, false, true), (EndlessSaleManager.HandleForceEventPopup(false), EndlessSaleManager.HandleForceEventPopup(false), EndlessSaleManager.HandleForceEventPopup(true)));
        GoTo("2027-01-10 09:00");
        Assert.True(EndlessSaleManager.HandleForceEventPopup(false));
        GoTo("2027-02-01 13:00");
        Assert.Equal((true, false), (CustomEndlessSaleManager.HandleForceEventPopup(false), CustomEndlessSaleManager.HandleForceEventPopup(false)));
    }
}
