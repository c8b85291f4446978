namespace Tumblebox.Tests;

public sealed class SeasonTests : IDisposable
{
    readonly LevelGame m_game = new(hasPlainToys: false);

    public SeasonTests() => Profile.progress.level = 70;

    public void Dispose() => m_game.Dispose();

    static void GoTo(string time)
    {
        ServerClock.GoTo(time);
        SeasonalEventManager.Refresh();
    }

    [Fact]
    public void ASeasonTurnsAtElevenAndWithItsDress()
    {
        var told = new List<string>();
        SeasonalEventManager.OnStarted += season => told.Add("+" + season.id);
        SeasonalEventManager.OnEnded += season => told.Add("-" + season.id);
        GoTo("2027-02-13 10:59");
        Assert.Null(SeasonalEventManager.current);
        GoTo("2027-02-13 11:00");
        GoTo("2027-02-22 10:59:54");
        Assert.True(SeasonalEventManager.IsEventActive());
        Assert.False(SeasonalEventManager.IsSaleActive());
        GoTo("2027-02-22 11:00");
        Assert.Equal(["+sweets2027", "-sweets2027", "+sweets2027Sale"], told);
    }

    [Fact]
    public void HomeIsDressedWhileTheSeasonLasts()
    {
        ScreenManager.SetScreen("mainScreen", resetNavigation: true);
        var scenery = ScreenManager.GetScreen("mainScreen")!.sceneObject.FindChild("Scenery")!.transform;
        var seen = new List<Sprite>();
        foreach (var time in new[] { "2027-02-13 10:59", "2027-02-13 11:00", "2027-03-06 11:00" })
        {
            GoTo(time);
            m_game.host.RunSeconds(0.2);
            seen.Add(scenery.children.Single(static town => town.sceneObject.activeSelf).sceneObject.FindChild("Meadow")!.Get<Picture>()!.sprite!);
        }
        Assert.Equal(seen[0], seen[2]);
        Assert.NotEqual(seen[0], seen[1]);
    }

    [Fact]
    public void TheWeeksWindowKeepsOneTitleWhenAnotherWasAboveIt()
    {
        GoTo("2027-02-15 12:00");
        PopupManager.Show("weeklyChallenge");
        PopupManager.Show("support");
        PopupManager.Back();
        m_game.host.RunFrames(1);
        Assert.Single(PopupManager.GetCurrentPopup()!.GetAllInChildren<WeeklyChallengeTitle>());
    }

    [Fact]
    public void HomeKeepsItsClothesWhenTheSeasonsSaleBegins()
    {
        ScreenManager.SetScreen("mainScreen", resetNavigation: true);
        GoTo("2027-02-22 10:59:50");
        m_game.host.RunSeconds(0.2);
        var scenery = ScreenManager.GetScreen("mainScreen")!.sceneObject.FindChild("Scenery")!.transform;
        var town = scenery.children.Single(static town => town.sceneObject.activeSelf);
        Assert.True(m_game.host.RunUntil(() => !town.sceneObject.activeSelf || SeasonalEventManager.IsSaleActive(), 15));
        Assert.Equal([town], scenery.children.Where(static town => town.sceneObject.activeSelf));
    }

    [Theory]
    [InlineData("a season", "2027-07-13")]
    [InlineData("the birthday", "2027-05-04")]
    public void HomeIsDecoratedAsSoonAsTheTimeIsKnown(string reason, string date)
    {
        m_game.host.SetServices("""{"time": "OFFLINE"}""");
        Profile.player.termsAccepted = true;
        Profile.Save();
        m_game.host.clock = JSONUtils.DecodeDate(date).AddHours(12);
        m_game.Restart();
        ScreenManager.SetScreen("mainScreen", resetNavigation: true);
        m_game.host.RunSeconds(1);
        var decorations = ScreenManager.GetScreen("mainScreen")!.sceneObject.FindChild("Decorations")!;
        Assert.False(decorations.activeSelf);
        ServiceSettings.Set("time", ServiceCondition.WORKING);
        Assert.True(m_game.host.RunUntil(static () => OnlineTimeManager.ready, 15));
        m_game.host.RunFrames(2);
        Assert.True(decorations.activeSelf, reason);
    }

    [Fact]
    public void ItsSaleOpensOnceADayUntilItIsBought()
    {
        GoTo("2027-02-22 12:00");
        Assert.True(SeasonalEventManager.HandleSalePopup());
        Assert.False(SeasonalEventManager.HandleSalePopup());
        GoTo("2027-02-23 00:01");
        Assert.True(SeasonalEventManager.IsGoingToShowPopup());
        Profile.seasonalEvents.purchases.Add("sweets2027Sale");
        Assert.False(SeasonalEventManager.IsSaleActive());
    }

    [Fact]
    public void ItsSaleHasAButtonAsSoonAsTheShopOpens()
    {
        m_game.host.SetServices("""{"billing": "SLOW"}""");
        m_game.Restart();
        Features.SwitchOff("seasonalEvents");
        Profile.progress.level = 70;
        GoTo("2027-02-22 12:00");
        Profile.seasonalEvents.lastSalePrompt = SeasonalEventManager.now;
        ScreenManager.SetScreen("mainScreen", resetNavigation: true);
        m_game.host.RunSeconds(1);
        Assert.False(SeasonalEventManager.IsSaleActive());
        Assert.True(m_game.host.RunUntil(SeasonalEventManager.IsSaleActive));
        m_game.host.RunSeconds(0.2);
        Assert.NotNull(Scene.Find<SeasonalEventSaleButton>());
    }

    [Fact]
    public void TheBirthdayGivesAGiftForEachDayThatOneComes()
    {
        GoTo("2027-04-25 12:00");
        Assert.False(BirthdayWeekManager.HandlePopup());
        var days = new List<(int day, bool isWeek, bool isBirthday)>();
        foreach (var date in new[] { "2027-04-26", "2027-04-29", "2027-05-04" })
        {
            GoTo(date);
            Assert.True(BirthdayWeekManager.HandlePopup());
            Assert.False(BirthdayWeekManager.IsGoingToShowPopup());
            days.Add((Profile.birthdayWeek.lastCollectedDay, BirthdayWeekManager.InBirthdayWeek, BirthdayWeekManager.ShowUIDecorations));
        }
        Assert.Equal([(0, false, false), (3, true, false), (8, true, true)], days);
        // Whoever is gone before the gifts are opened has them at the next start.
        Assert.Equal([Reward.Type.SUPER_HINT, Reward.Type.COIN], Profile.openRewards.prizes.Select(static prize => prize.rewards[0].type));
        // Next year its day has another number: that one is a leap year.
        GoTo("2028-05-04");
        Assert.Equal(0, BirthdayWeekManager.GetDaysFromBirthday());
        Assert.True(BirthdayWeekManager.HandlePopup());
        Assert.Equal(8, Profile.birthdayWeek.lastCollectedDay);
    }

    [Fact]
    public void OtherGamesAreToldOfAfterSoManyVictories()
    {
        Profile.progress.level = 100;
        Config.SetValue("crossPromotion.popups.victoryInterval", 2);
        Assert.False(CrossPromotionManager.IsGoingToShowPopup());
        for (var wins = 1; wins <= 2; wins++)
        {
            Assert.False(CrossPromotionManager.HandlePopup());
            Win();
        }
        Assert.True(CrossPromotionManager.HandlePopup());
        Assert.NotNull(CrossPromotionManager.popup);
        Assert.False(CrossPromotionManager.HandlePopup());
    }

    void Win()
    {
        m_game.Play();
        m_game.level.CheatWin();
        Assert.True(m_game.RunUntil(Level.State.VICTORY));
    }
}
