using System.Globalization;

namespace Tumblebox.Tests;

/// <summary>Days on which the whole store gives more coins.</summary>
public sealed class StoreSaleTests
{
    const int UNLOCKED = 70;

    static IEnumerable<SeasonalStoreSaleProperties> seasons => SeasonalStoreSaleManager.sales.Values;

    /// <summary>On the server's clock; the player's own stays where it is.</summary>
    static void GoTo(DateTime utc, LevelGame game)
    {
        ServerClock.GoTo(utc);
        SeasonalStoreSaleManager.RefreshStatus(true);
        game.host.RunFrames(2);
    }

    [Theory]
    [InlineData(35, 1000, 1350)]
    [InlineData(35, 550, 750)]
    [InlineData(10, 100, 110)]
    [InlineData(10, 1500, 1650)]
    [InlineData(0, 1005, 1010)]
    public void CoinsAreRoundedUpToTens(int percent, int coins, int expected) => Assert.Equal(expected, StoreSale.AddPercent(coins, percent));

    [Theory]
    [InlineData("2027-01-07 10:59:58", GeneralStoreSaleManager.Status.OVER)]
    [InlineData("2027-01-07 11:00:00", GeneralStoreSaleManager.Status.ACTIVE)]
    [InlineData("2027-01-08 10:59:58", GeneralStoreSaleManager.Status.ACTIVE)]
    [InlineData("2027-01-08 11:00:01", GeneralStoreSaleManager.Status.OVER)]
    public void TheCalendarCountsInUniversalTime(string utc, GeneralStoreSaleManager.Status expected)
    {
        using var game = new LevelGame(hasPlainToys: false);
        Clock.zone = TimeZoneInfo.CreateCustomTimeZone("far", TimeSpan.FromHours(-9), "", "");
        GoTo(ServerClock.Read(utc), game);
        Assert.Equal(expected, GeneralStoreSaleManager.status);
        Assert.Equal(expected == GeneralStoreSaleManager.Status.ACTIVE ? Config.GetValue("generalStoreSale.percentMoreCoinsDefaultHabit", 0) : 0, StoreSale.percentMoreCoins);
    }

    /// <summary>A season may dress the store all the same.</summary>
    [Theory]
    [InlineData("generalStoreSale.percentMoreCoinsDefaultHabit", "2027-01-07 12:00")]
    [InlineData("seasonalStoreSale.percentMoreCoins", "2027-02-04 12:00")]
    public void NobodyIsPromisedZeroPercentMore(string percent, string time)
    {
        using var game = new LevelGame(hasPlainToys: false);
        Profile.progress.level = UNLOCKED;
        SeasonalStoreSaleManager.TryToUnlock();
        GoTo(ServerClock.Read(time), game);
        Assert.True(StoreSale.isRunning);
        Config.SetValue(percent, 0);
        PopupManager.Show(StorePopup.GetCurrentPopup());
        game.host.RunSeconds(1);
        Assert.False(PopupManager.GetCurrentPopup()!.sceneObject.FindChild("SaleHeader")!.activeSelf);
        Assert.NotEqual(GeneralStoreSaleManager.Status.ACTIVE, GeneralStoreSaleManager.status);
    }

    [Fact]
    public void ASaleForEachNewPlayerRunsFromWhenItIsFirstSeen()
    {
        using var game = new LevelGame(hasPlainToys: false);
        Config.SetValue("generalStoreSale.enabled", true);
        CloudRemoteConfig.Load();
        game.host.RunSeconds(1);
        Assert.Equal((GeneralStoreSaleManager.Status.ACTIVE, 25), (GeneralStoreSaleManager.status, GeneralStoreSaleManager.percentMoreCoins));
        var end = GeneralStoreSaleManager.endTime;
        game.Restart();
        Assert.Equal(end, Assert.Single(Profile.generalStoreSale.salesData).timeLimitEnd, TimeSpan.FromSeconds(1));
    }

    [Fact]
    public void TheCalendarsSaleEndsTheConfigurations()
    {
        using var game = new LevelGame(hasPlainToys: false);
        GoTo(ServerClock.Read("2027-01-07 10:00"), game);
        Config.SetValue("generalStoreSale.enabled", true);
        CloudRemoteConfig.Load();
        game.host.RunSeconds(1);
        List<string> seen = [];
        foreach (var time in new[] { "2027-01-07 10:30", "2027-01-07 12:00", "2027-01-08 12:00" })
        {
            GoTo(ServerClock.Read(time), game);
            seen.Add($"{GeneralStoreSaleManager.saleID} {GeneralStoreSaleManager.status}");
        }
        Assert.Equal(["welcome ACTIVE", "january2027 ACTIVE", "welcome OVER"], seen);
    }

    /// <summary>Through the store's own card, in a season's clothes.</summary>
    [Fact]
    public void WhatTheCardSaysIsWhatThePlayerGets()
    {
        using var game = new LevelGame(hasPlainToys: false);
        Profile.progress.level = UNLOCKED;
        SeasonalStoreSaleManager.TryToUnlock();
        GoTo(seasons.First().startTime.AddHours(1), game);
        Assert.Equal((SeasonalStoreSaleManager.Status.ACTIVE, "seasonalStore"), (SeasonalStoreSaleManager.status, StorePopup.GetCurrentPopup()));
        PopupManager.Show(StorePopup.GetCurrentPopup());
        game.host.RunSeconds(1);
        var card = PopupManager.GetCurrentPopup()!.sceneObject.FindChild("Pack2")!;
        var shown = int.Parse(card.FindChild("NewCountText")!.Get<Label>()!.text, NumberStyles.AllowThousands);
        var coins = Profile.player.coins;
        card.FindChild("PriceButton")!.Get<Button>()!.Click();
        game.host.RunSeconds(1);
        // Thinking it over takes longer than the sale lasts.
        GoTo(seasons.First().endTime.AddHours(1), game);
        Assert.Equal(SeasonalStoreSaleManager.Status.NON_ACTIVE, SeasonalStoreSaleManager.status);
        App.foreground!.FindChild("BuyButton")!.Get<Button>()!.Click();
        game.host.RunSeconds(1);
        Assert.Equal((1040, coins + 1040), (shown, Profile.player.coins));
        Assert.Empty(game.host.errors);
    }

    [Fact]
    public void TheBonusIsGivenAlsoWhenItIsPaidAfterARestart()
    {
        using var shop = new ShopGame("""{"purchases": "PAY_LATER", "payLaterSeconds": 30}""");
        GeneralStoreSaleManager.ForceActiveStoreSale();
        var coins = ShopGame.coins;
        shop.Buy("coinPack01", new() { [StoreSale.GENERAL] = true });
        shop.host.clock = shop.host.clock.AddHours(1);
        shop.Restart();
        Assert.Equal(coins + 340, ShopGame.coins);
    }

    [Fact]
    public void OffersStayWhileTheClockIsAskedAgain()
    {
        using var game = new LevelGame(hasPlainToys: false);
        Profile.progress.level = UNLOCKED;
        GoTo(ServerClock.Read("2027-02-22 12:00"), game);
        SeasonalEventManager.Refresh();
        GeneralStoreSaleManager.ForceActiveStoreSale();
        PopupManager.Show(SeasonalEventManager.current!.salePopupID);
        game.host.RunSeconds(1);
        (int, string?) Look() => (StoreSale.percentMoreCoins, PopupManager.currentPopupName);
        var before = Look();
        game.host.Pause(true);
        game.host.Pause(false);
        var seen = new HashSet<(int, string?)>();
        for (var frame = 0; frame < 60 && !OnlineTimeManager.ready; frame++)
        {
            game.host.RunFrames(1);
            seen.Add(Look());
        }
        Assert.NotEqual(0, before.Item1);
        Assert.Equal([before], seen);
    }

    [Fact]
    public void WhatBeganMeanwhileIsThereForWhoComesBack()
    {
        using var game = new LevelGame(hasPlainToys: false);
        Profile.progress.level = UNLOCKED;
        game.host.RunSeconds(1);
        foreach (var start in new[] { seasons.First().startTime, ChainSaleManager.sales.Values.First().startTime })
        {
            game.host.Pause(true);
            Clock.Set(start.AddHours(1));
            game.host.Pause(false);
            game.host.RunSeconds(1);
            Assert.True(SeasonalStoreSaleManager.status == SeasonalStoreSaleManager.Status.ACTIVE || ChainSaleManager.status == ChainSaleManager.Status.ACTIVE, $"{start}");
        }
    }

    [Fact]
    public void ASeasonGoesBeforeTheGeneralSaleAndWaitsForThePlayersLevel()
    {
        using var game = new LevelGame(hasPlainToys: false);
        Profile.progress.level = 0;
        var season = seasons.ElementAt(1);
        GoTo(season.startTime.AddSeconds(1), game);
        Assert.Equal(SeasonalStoreSaleManager.Status.LOCKED, SeasonalStoreSaleManager.status);
        Profile.progress.level = UNLOCKED;
        SeasonalStoreSaleManager.TryToUnlock();
        GeneralStoreSaleManager.ForceActiveStoreSale();
        game.host.RunFrames(1);
        Assert.Equal(35, StoreSale.percentMoreCoins);
        Clock.Set(Clock.utcNow.AddSeconds(61));
        game.host.RunFrames(2);
        Assert.Equal((season.id, 30), (SeasonalStoreSaleManager.currentSale!.id, StoreSale.percentMoreCoins));
        ScreenManager.SetScreen("mainScreen");
        foreach (var condition in new[] { ServiceCondition.WORKING, ServiceCondition.OFFLINE })
        {
            game.host.SetNetwork(condition);
            game.host.RunSeconds(1);
            Assert.Equal((condition, true, false), (condition, Scene.Find<SeasonalStoreSaleButton>(inactive: true)!.sceneObject.activeSelf, Scene.Find<GeneralStoreSaleButton>(inactive: true)!.sceneObject.activeSelf));
        }
    }
}
