namespace Tumblebox.Tests;

public sealed class StarTournamentScreenTests
{
    const string SCREEN = "starTournamentScreen";

    static readonly DateTime START = new(2030, 5, 19, 11, 0, 0, DateTimeKind.Utc);

    readonly HeadlessHost m_host = new() { clock = START.AddHours(20) };

    static ProfileStarTournament record => Profile.starTournament;
    static SceneObject screen => ScreenManager.GetScreen(SCREEN)!.sceneObject;

    /// <summary>Somebody at home, with so many stars in a tournament that began so many hours ago.</summary>
    void Start(int stars, int hours = 20, int seen = 0, bool isTaught = true)
    {
        m_host.StartAt(40, () =>
        {
            Profile.server.nickname = "Nora";
            Features.SwitchOff("starTournament");
            (record.startTime, record.endTime) = (m_host.clock.AddHours(-hours), m_host.clock.AddHours(48 - hours));
            (record.playerJoinTime, record.xHoursBeforeEndTime) = (record.startTime, record.endTime);
            (record.starsCollected, record.lastStarsCollected) = (stars, seen);
            StarTournamentManager.RefreshStatus();
            (record.showedPopupForFirstUnlocked, record.showedPopupForFirstWin, record.showedTutorial) = (true, true, isTaught);
        });
    }

    static string GetPlace() => Scene.Find<StarTournamentButton>()!.sceneObject.FindChild("RankText")!.Get<Label>()!.text;

    void Tap(string button, double seconds = 0.5)
    {
        screen.FindChild(button)!.Get<Button>()!.Click();
        m_host.RunSeconds(seconds);
    }

    /// <summary>Opens and takes what is revealed.</summary>
    void TakePrizes()
    {
        for (var i = 0; i < 30 && screen.GetAllInChildren<RewardOverlay>().Any(); i++)
        {
            // Not after the wait: when the last prize has gone, the player's own row may lie there, and asks for a name.
            m_host.Tap(new(540, 900));
            m_host.RunSeconds(0.8);
        }
    }

    [Fact]
    public void HomeLeadsToTheChestsThatWereReachedAndAllArePaid()
    {
        Start(stars: 52, seen: 7);
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == SCREEN, 20));
        var coins = Profile.player.coins;
        m_host.RunSeconds(1);
        TakePrizes();
        Assert.Equal((52, coins + 15), (record.lastStarsCollected, Profile.player.coins));
        Assert.Equal([false, false, true], new[] { 1, 2, 3 }.Select(static i => screen.FindChild($"Present0{i}")!.activeSelf));
        Tap("Present03");
        Assert.True(screen.FindChild("Present03")!.GetInChildren<RewardTooltip>()!.Get<CanvasGroup>()!.alpha > 0.5f);
        Tap("PlayButton", 1);
        Assert.True(m_host.RunUntil(static () => PopupManager.currentPopupName == "preGame", 10));
        Assert.Empty(m_host.errors);
    }

    [Theory]
    [InlineData(50)]
    [InlineData(47)]
    public void AfterTheEndTheTrophyIsGivenOnceAndTheLeagueRises(int hours)
    {
        Start(stars: 400, hours, seen: 110);
        if (hours < 48)
        {
            Assert.True(m_host.RunUntil(static () => Scene.Find<HomePanel>() is var home && home != null && !home.animating, 10));
            Scene.Find<HomePanel>()!.Open<StarTournamentButton>();
            m_host.RunSeconds(1);
            // The player looks on as it ends, and home leads back to the trophy.
            OnlineTimeManager.offset += TimeSpan.FromHours(1);
            m_host.RunSeconds(1);
            Assert.Equal("Finished", screen.FindChild("TimerText")!.Get<Label>()!.text);
            Tap("CloseButton", 1);
        }
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == SCREEN, 20));
        var coins = Profile.player.coins;
        m_host.RunSeconds(1);
        Assert.Equal((0, StarTournamentManager.Status.OVER), (record.finalRank, StarTournamentManager.status));
        TakePrizes();
        // It is Monday: the next run has begun.
        Assert.Equal((coins + 150, 3, 0, StarTournamentManager.Status.ACTIVE), (Profile.player.coins, record.league, record.starsCollected, StarTournamentManager.status));
        // What is on the screen is still the last one.
        Assert.Equal("Finished", screen.FindChild("TimerText")!.Get<Label>()!.text);
        Assert.False(screen.FindChild("Present03")!.activeSelf);
        Tap("ContinueButton", 3);
        Assert.Equal("mainScreen", ScreenManager.currentScreenName);
        Assert.Empty(m_host.errors);
    }

    [Fact]
    public void WhoComesOnlyAfterTheEndIsToldWhatTheTrophyWasFor()
    {
        Start(stars: 400, hours: 50, seen: 400, isTaught: false);
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == SCREEN, 20));
        m_host.RunSeconds(1);
        TakePrizes();
        Assert.True(m_host.RunUntil(static () => screen.GetAllInChildren<GenericTutorialOverlay>().Any(), 3));
    }

    [Fact]
    public void ItSaysThatItIsOverAlsoWhenItEndsWhileAChestIsOpened()
    {
        Start(stars: 52, hours: 47, seen: 7);
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == SCREEN, 20));
        m_host.RunSeconds(1);
        OnlineTimeManager.offset += TimeSpan.FromHours(1);
        TakePrizes();
        Assert.Equal("Finished", screen.FindChild("TimerText")!.Get<Label>()!.text);
    }

    [Fact]
    public void HomeTellsTheSamePlaceAsTheStandingsHoweverLongItStaysOpen()
    {
        Start(stars: 20, hours: 10, seen: 20);
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen", 10));
        m_host.RunSeconds(3);
        var before = GetPlace();
        Clock.Set(Clock.utcNow.AddHours(30));
        OnlineTimeManager.offset += TimeSpan.FromHours(30);
        m_host.RunFrames(2);
        Assert.Equal($"{StarTournamentManager.GetUserRank(true) + 1}", GetPlace());
        Assert.NotEqual(before, GetPlace());
    }

    [Fact]
    public void ThePlaceStaysAtHomeWhileTheClockIsAskedAgain()
    {
        Start(stars: 20, seen: 20);
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen", 10));
        m_host.RunSeconds(3);
        ServiceSettings.Set("time", ServiceCondition.SLOW);
        m_host.Pause(true);
        m_host.Pause(false);
        m_host.RunSeconds(1);
        Assert.True(Scene.Find<StarTournamentButton>()!.sceneObject.FindChild("RankText")!.activeInHierarchy);
    }

    [Fact]
    public void HomeTellsTheNewPlaceWhenTheStarsHaveArrived()
    {
        Start(stars: 20, seen: 20);
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen", 10));
        m_host.RunSeconds(3);
        var before = GetPlace();
        Features.WinLevel(m_host, static () => record.starsCollected = record.lastStarsCollected = 400);
        m_host.RunFrames(5);
        Assert.Equal((3, before), (Scene.Find<StarTournamentButton>()!.collected, GetPlace()));
        Assert.True(m_host.RunUntil(static () => GetPlace() == "1", 5));
        // A worse one has nothing to wait for.
        Features.WinLevel(m_host, static () => record.starsCollected = record.lastStarsCollected = 10);
        m_host.RunFrames(5);
        Assert.Equal((3, $"{StarTournamentManager.GetUserRank(true) + 1}"), (Scene.Find<StarTournamentButton>()!.collected, GetPlace()));
        Assert.NotEqual("1", GetPlace());
    }

    [Fact]
    public void HomePromisesNoMoreChestsThanThereAre()
    {
        Start(stars: 120, seen: 120);
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen", 10));
        m_host.RunSeconds(3);
        Features.WinLevel(m_host, static () => { });
        Assert.False(m_host.RunUntil(static () => Scene.Find<StarTournamentButton>()!.look!.isAvailable, 5));
    }

    [Fact]
    public void WithoutTheClockItGoesOnButNoWinCountsOrSeemsTo()
    {
        Start(stars: 20, seen: 20);
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen", 10));
        ScreenManager.SetScreen("game", resetNavigation: true);
        var level = Scene.Find<Level>(inactive: true)!;
        Assert.True(m_host.RunUntil(() => level.state == Level.State.GAME_ON, 8));
        m_host.SetNetwork(ServiceCondition.OFFLINE);
        Assert.InRange(StarTournamentManager.timeRemaining.TotalHours, 27, 28);
        level.CheatWin();
        Assert.True(m_host.RunUntil(() => level.state == Level.State.VICTORY));
        // The connection is back before home is.
        m_host.SetNetwork(ServiceCondition.WORKING);
        Assert.True(m_host.RunUntil(static () =>
        {
            var panel = Scene.Find<LevelCompletePanel>();
            if (panel != null)
                panel.sceneObject.FindChild("ContinueButton")!.Get<Button>()!.Click();
            return ScreenManager.currentScreenName == "mainScreen";
        }));
        Assert.Equal((20, 0), (record.starsCollected, Scene.Find<StarTournamentButton>()!.collected));
    }

    [Fact]
    public void WhoseGameComesFromTheCloudPlaysOnWhereItWasTooLateToJoin()
    {
        Start(stars: 20, seen: 20);
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen", 10));
        m_host.RunSeconds(3);
        Config.SetRawEntry("cloudSave.enabled", true);
        CloudSaveManager.SignIn();
        Assert.True(m_host.RunUntil(static () => CloudSaveManager.connectedSuccessfully, 5));
        m_host.RunSeconds(1);
        record.xHoursBeforeEndTime = record.startTime;
        CloudSaveManager.Save(force: true);
        m_host.RunSeconds(1);
        record.starsCollected = 0;
        m_host.RunFrames(2);
        Assert.Equal(TournamentManager.Status.FORCE_LOCKED, StarTournamentManager.status);
        CloudSaveManager.Load(force: true);
        Assert.True(m_host.RunUntil(static () => CloudSaveManager.dataRestored, 10));
        Assert.Equal((20, TournamentManager.Status.ACTIVE), (record.starsCollected, StarTournamentManager.status));
    }

    [Fact]
    public void ThePopupsOfHomeGiveTheSamePrizes()
    {
        Start(stars: 12, seen: 12);
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen", 10));
        m_host.RunSeconds(3);
        record.lastStarsCollected = 7;
        var coins = Profile.player.coins;
        PopupManager.Show("starTournamentList");
        m_host.RunSeconds(3);
        TakeAtHome();
        Assert.Equal((coins + 5, 12, false), (Profile.player.coins, record.lastStarsCollected, PopupManager.showing));

        (record.startTime, record.endTime, record.starsCollected) = (record.startTime.AddDays(-7), record.endTime.AddDays(-7), 400);
        record.lastStarsCollected = 400;
        PopupManager.Show("starTournamentFinished");
        m_host.RunSeconds(1);
        PopupManager.GetCurrentPopup()!.OnClick("ButtonConfirm");
        TakeAtHome();
        Assert.Equal((coins + 155, 0, StarTournamentManager.Status.ACTIVE), (Profile.player.coins, record.starsCollected, StarTournamentManager.status));
        Assert.Empty(m_host.errors);

        void TakeAtHome()
        {
            for (var i = 0; i < 8; i++)
            {
                m_host.RunSeconds(0.8);
                m_host.Tap(new(540, 1300));
            }
        }
    }

    /// <summary>It lies half over the list's edge.</summary>
    [Fact]
    public void ThePinnedRowTellsWhatItsPlaceWins()
    {
        Start(stars: 400, seen: 400);
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen", 10));
        m_host.RunSeconds(3);
        ScreenManager.SetScreen(SCREEN);
        m_host.RunSeconds(1.5);
        screen.GetInChildren<ScrollView>()!.normalizedPosition = new(0, 0);
        m_host.RunFrames(2);
        var row = screen.FindChild("UserElementTopContainer")!;
        var prize = row.FindChild("RewardContainer")!.transform.position;
        m_host.Tap(new(prize.X, prize.Y));
        m_host.RunSeconds(0.5);
        Assert.True(row.GetInChildren<RewardTooltip>()!.Get<CanvasGroup>()!.alpha > 0.5f);
    }

    /// <summary>Testers can open it at any time.</summary>
    [Fact]
    public void WhoLooksAtTheEndTooEarlySeesThePresentPlaceAndKeepsTheStars()
    {
        Start(stars: 12, seen: 12);
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen", 10));
        m_host.RunSeconds(3);
        PopupManager.Show("starTournamentFinished");
        var popup = PopupManager.GetCurrentPopup()!;
        Assert.Equal($"You’re #{GetPlace()}!", popup.sceneObject.FindChild("HeaderCaption")!.Get<Label>()!.text);
        popup.OnClick("ButtonConfirm");
        m_host.RunSeconds(1);
        Assert.Equal(12, record.starsCollected);
    }

    [Fact]
    public void TheOwnRowIsPinnedWhereItWentAndOpensTheNickname()
    {
        Start(stars: 1, seen: 1);
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen", 10));
        m_host.RunSeconds(3);
        ScreenManager.SetScreen(SCREEN);
        m_host.RunSeconds(1.5);
        Assert.Equal((false, true), GetPinned());
        screen.GetInChildren<ScrollView>()!.normalizedPosition = new(0, 0);
        m_host.RunFrames(2);
        var row = screen.GetAllInChildren<StarTournamentListElement>().First(static r => r.player.isUser);
        Assert.True(row.player.rank > 20);
        var place = screen.FindChild("UserElementBottomContainer")!.transform;
        screen.GetInChildren<ScrollView>()!.normalizedPosition = new(0, 1);
        m_host.RunFrames(2);
        m_host.Tap(new(place.position.X, place.position.Y));
        m_host.RunSeconds(1);
        Assert.Equal("nickname", PopupManager.currentPopupName);
        m_host.Type("!");
        PopupManager.GetCurrentPopup()!.OnClick("ButtonConfirm");
        m_host.RunSeconds(0.5);
        Assert.Equal(("Nora!", "Nora!"), (Profile.server.nickname, place.sceneObject.GetInChildren<StarTournamentListElement>()!.player.name));
        Assert.Empty(m_host.errors);

        static (bool, bool) GetPinned() => (screen.FindChild("UserElementTopContainer")!.activeSelf, screen.FindChild("UserElementBottomContainer")!.activeSelf);
    }
}
