namespace Tumblebox.Tests;

/// <summary>A gift, three steps that are sold, and a chest: somebody at home on the first day of such a sale.</summary>
public sealed class ChainSaleTests : IDisposable
{
    const int UNLOCKED = 70;

    readonly TestFolders m_folders = new();
    readonly HeadlessHost m_host = new() { clock = ServerClock.Read("2027-01-11 13:00") };

    static ProfileChainSale record => Profile.chainSale;
    static ChainSalePopup popup => (ChainSalePopup)PopupManager.GetPopup("chainSale")!;

    public void Dispose()
    {
        Assert.Empty(m_host.errors);
        m_folders.Dispose();
    }

    void Start(string purchases = "BUY")
    {
        m_host.dataFolder = m_folders.PathOf("player");
        m_host.SetServices($$"""{"purchases": "{{purchases}}", "payLaterSeconds": 30, "picturesFolder": "{{m_folders.PathOf("pictures")}}"}""");
        m_host.StartAt(UNLOCKED, () =>
        {
            Features.SwitchOff("chainSale");
            ChainSaleManager.TryToUnlock();
        });
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen" && ChainSaleManager.status == ChainSaleManager.Status.ACTIVE, 20));
        m_host.RunSeconds(4);
    }

    void Open()
    {
        ScreenManager.GetCurrentScreen()!.sceneObject.FindChild("ChainSaleButton")!.Get<Button>()!.Click();
        m_host.RunSeconds(1);
        Assert.True(popup.isActiveAndEnabled);
    }

    void Tap(int step, double seconds)
    {
        popup.sceneObject.FindChild($"ChainSaleElement0{step}")!.Get<Button>()!.Click();
        m_host.RunSeconds(seconds);
    }

    [Fact]
    public void EachStepOpensTheNextAndTheLastTheChest()
    {
        Start();
        Open();
        var coins = Profile.player.coins;
        Tap(2, 1);
        Assert.Equal(0, record.itemsCollected);
        Tap(1, 0.1);
        // Whoever looks away in the first moment comes back to a row that goes on.
        m_host.Pause(true);
        m_host.Pause(false);
        popup.OnClick(Popup.CLOSE_BUTTON);
        Tap(2, 6);
        Assert.Equal((1, coins, "chainSale"), (record.itemsCollected, Profile.player.coins, PopupManager.currentPopupName));
        Tap(2, 7);
        Tap(3, 7);
        Tap(4, 5);
        Assert.Equal((5, coins + 670 + 1000 + 2000), (record.itemsCollected, Profile.player.coins));
        m_host.Tap(new(540, 900));
        m_host.RunSeconds(4);
        Assert.Equal(coins + 3670 + 150, Profile.player.coins);
        popup.OnClick(Popup.CLOSE_BUTTON);
        m_host.RunSeconds(1);
        Assert.False(PopupManager.showing);
        Assert.Equal(ChainSaleManager.Status.NON_ACTIVE, ChainSaleManager.status);
        Assert.False(ScreenManager.GetCurrentScreen()!.sceneObject.FindChild("ChainSaleButton")!.activeSelf);

        // Four weeks later it begins anew, in other clothes.
        OnlineTimeManager.offset = TimeSpan.FromDays(28);
        ChainSaleManager.RefreshStatus(true);
        m_host.RunSeconds(0.1);
        Assert.Equal((ChainSaleManager.Status.ACTIVE, 0, "sweets"), (ChainSaleManager.status, record.itemsCollected, ChainSaleManager.currentSale!.theme));
    }

    [Fact]
    public void TheGiftIsWhatIsSeenInIt()
    {
        Start();
        Open();
        var (superHints, magnets) = (Profile.player.superHints, Profile.player.magnets);
        RewardManager.LoadRemote("""{"chainSaleFirstReward": [[{"type": "magnet", "amount": 3}]]}""");
        Tap(1, 1);
        Assert.Equal((superHints + 1, magnets), (Profile.player.superHints, Profile.player.magnets));
    }

    [Fact]
    public void AChestTellsWhatIsInItAndThePictureCanBeShared()
    {
        Start("DECLINE");
        Profile.segmentation.habitSegment = SegmentationManager.HabitSegment.HABIT_4;
        Open();
        var chest = popup.sceneObject.FindChild("ChainSaleElement04")!.FindChild("ChestsContainer")!;
        m_host.Tap(new(chest.transform.position.X, chest.transform.position.Y));
        m_host.RunSeconds(0.5);
        Assert.Equal(["8", "8", "8", "8"], chest.GetInChildren<RewardTooltip>()!.GetAllInChildren<RewardElement>().Select(static prize => prize.sceneObject.FindChild("RewardAmountText")!.Get<Label>()!.text));
        popup.OnClick("ShareButton");
        m_host.RunSeconds(1);
        Assert.Equal(("shared", false), (PopupManager.currentPopupName, BusyOverlay.showing));
        Assert.Single(Directory.GetFiles(m_folders.PathOf("pictures"), "*.png", SearchOption.AllDirectories));
        PopupManager.GetCurrentPopup()!.Close(false);
        Tap(1, 6);
        Tap(2, 1);
        Assert.Equal(("purchaseFailed", false, 1), (PopupManager.currentPopupName, PurchaseLoadingOverlay.showing, record.itemsCollected));
    }

    /// <summary>Nobody is kept waiting, and what is paid in the end is a step taken: also the last one of a sale that is over by then.</summary>
    [Fact]
    public void WhatIsPaidAfterARestartCounts()
    {
        Start("PAY_LATER");
        Open();
        Tap(1, 6);
        Tap(2, 1);
        Assert.Equal((false, "purchaseFailed", 1), (PurchaseLoadingOverlay.showing, PopupManager.currentPopupName, record.itemsCollected));
        m_host.clock = m_host.clock.AddHours(1);
        Start("PAY_LATER");
        Assert.Equal(2, record.itemsCollected);
        record.itemsCollected = 3;
        Profile.Save();
        StoreManager.Purchase("chainSale3");
        m_host.RunSeconds(0.2);
        var coins = Profile.player.coins;
        m_host.clock = ServerClock.Read("2027-02-08 13:00");
        Start();
        Assert.Equal((coins + 2000 + 150, "sweets202702", 0), (Profile.player.coins, record.currentSaleID, record.itemsCollected));
    }

    [Fact]
    public void AStepThatIsPaidWhileTheSaleEndsStillOpensTheChest()
    {
        Start("ASK");
        Open();
        record.itemsCollected = 3;
        m_host.RunSeconds(12);
        var coins = Profile.player.coins;
        Tap(4, 0.5);
        Clock.Set(ChainSaleManager.currentSale!.endTime.AddMinutes(1));
        App.foreground!.FindChild("BuyButton")!.Get<Button>()!.Click();
        m_host.RunSeconds(12);
        m_host.Tap(new(540, 900));
        m_host.RunSeconds(4);
        Assert.Equal(coins + 2000 + 150, Profile.player.coins);
    }

    [Fact]
    public void WhoComesBackAfterHoursToPayForAStepSeesItArrive()
    {
        Start("ASK");
        Open();
        Tap(1, 6);
        Tap(2, 0.5);
        m_host.Pause(true);
        Clock.Set(Clock.utcNow.AddHours(7));
        m_host.Pause(false);
        m_host.RunSeconds(1);
        App.foreground!.FindChild("BuyButton")!.Get<Button>()!.Click();
        m_host.RunSeconds(0.5);
        Assert.Equal(("chainSale", 2), (PopupManager.currentPopupName, record.itemsCollected));
    }

    [Fact]
    public void TheCalendarCountsInUniversalTimeAndCoversTwoYears()
    {
        Start();
        Clock.zone = TimeZoneInfo.CreateCustomTimeZone("far", TimeSpan.FromHours(9), "", "");
        foreach (var (time, isActive) in new[] { ("2027-02-08 11:59", false), ("2027-02-08 12:00", true), ("2027-02-09 23:59", true), ("2027-02-10 00:01", false) })
        {
            ServerClock.GoTo(time);
            ChainSaleManager.RefreshStatus(true);
            m_host.RunFrames(1);
            Assert.Equal(isActive, ChainSaleManager.status == ChainSaleManager.Status.ACTIVE);
        }
        var sales = ChainSaleManager.sales.Values.ToList();
        Assert.InRange(sales.DistinctBy(static sale => sale.theme).Count(), 8, int.MaxValue);
        Assert.All(sales.Zip(sales.Skip(1)), static pair => Assert.Equal((28, true), ((pair.Second.startTime - pair.First.startTime).Days, pair.First.theme != pair.Second.theme)));
        Assert.InRange(sales[^1].endTime, ServerClock.Read("2028-12-01 00:00"), DateTime.MaxValue);
    }

    /// <summary>What the player has seen stays until the end of the sale.</summary>
    [Theory]
    [InlineData("", -1, SegmentationManager.HabitSegment.UNKNOWN, "0")]
    [InlineData("", -1, SegmentationManager.HabitSegment.HABIT_4, "4")]
    [InlineData("", 3, SegmentationManager.HabitSegment.HABIT_4, "3")]
    [InlineData("1", 3, SegmentationManager.HabitSegment.HABIT_4, "1")]
    [InlineData("gone", 99, SegmentationManager.HabitSegment.HABIT_5, "5")]
    public void TheTemplateFollowsTheSaleThenTheConfigurationThenHabits(string pinned, int configured, SegmentationManager.HabitSegment habit, string expected)
    {
        Start();
        record.currentSaleTemplate = pinned;
        Config.SetValue("chainSale.template", configured);
        Profile.segmentation.habitSegment = habit;
        ChainSaleManager.RefreshTemplate(true);
        Assert.Equal((expected, expected), (ChainSaleManager.currentTemplateID, record.currentSaleTemplate));
    }
}
