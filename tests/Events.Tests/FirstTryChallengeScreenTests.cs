namespace Tumblebox.Tests;

public sealed class FirstTryChallengeScreenTests
{
    const string SCREEN = "firstTryChallenge";

    /// <summary>A Monday.</summary>
    static readonly DateTime NOW = new(2030, 5, 20, 12, 0, 0, DateTimeKind.Utc);

    readonly HeadlessHost m_host = new() { clock = NOW };

    static ProfileFirstTryChallenge run => Profile.firstTryChallenge;
    static SceneObject screen => ScreenManager.GetScreen(SCREEN)!.sceneObject;

    /// <summary>Somebody at home, who has won so many levels in a run; without a run for -1.</summary>
    /// <param name="restHours">How long the player still has to wait for the next one.</param>
    void Start(int wins = -1, bool isLost = false, int hoursLeft = 22, int restHours = 0)
    {
        m_host.StartAt(70, () =>
        {
            Profile.server.nickname = "Nora";
            Features.SwitchOff("firstTryChallenge");
            run.isTutorialShown = run.playersSearchShown = wins >= 0;
            if (wins >= 0)
            {
                (run.challengeStartTime, run.challengeEndTime) = (NOW.AddHours(hoursLeft - 24), NOW.AddHours(hoursLeft));
                (run.consecutiveWins, run.lastLevelAnimated, run.isChallengeLost) = (wins, Math.Max(0, wins - 1), isLost);
            }
            run.cooldownFinishTime = NOW.AddHours(restHours);
            FirstTryChallengeManager.RefreshStatus(true);
        });
    }

    void Tap(string button, double seconds = 1)
    {
        PopupManager.GetCurrentPopup()!.OnClick(button);
        m_host.RunSeconds(seconds);
    }

    /// <summary>Taps until the screen is left.</summary>
    void TapOn(int most = 30)
    {
        for (var i = 0; i < most && ScreenManager.currentScreenName == SCREEN; i++)
        {
            m_host.RunSeconds(0.8);
            m_host.Tap(new(540, 900));
        }
        Assert.Equal("mainScreen", ScreenManager.currentScreenName);
    }

    void GoToTheIslands()
    {
        Assert.True(m_host.RunUntil(static () => Scene.Find<HomePanel>() is var home && home != null && !home.animating, 10));
        Scene.Find<HomePanel>()!.MoveToFirstTryChallengeScreen();
        Assert.True(IsAt(SCREEN));
    }

    bool IsAt(string screenName) => m_host.RunUntil(() => ScreenManager.currentScreenName == screenName, 20);

    bool Sees(string popup) => m_host.RunUntil(() => PopupManager.currentPopupName == popup, 20);

    static string GetText(string label) => screen.FindChild(label)!.Get<Label>()!.text;

    [Fact]
    public void WhenTheTimeRunsOutOnTheIslandsHomeSaysSo()
    {
        Start(wins: 3, hoursLeft: 1);
        GoToTheIslands();
        m_host.RunSeconds(8);
        Assert.Equal(SCREEN, ScreenManager.currentScreenName);
        OnlineTimeManager.offset += TimeSpan.FromHours(1);
        m_host.RunSeconds(1);
        Assert.Equal("0s", GetText("TimerText"));
        screen.FindChild("CloseButton")!.Get<Button>()!.Click();
        Assert.True(IsAt("mainScreen") && Sees("firstTryChallengeOutOfTime"));
    }

    [Fact]
    public void WhoJoinsMeetsAHundredAndLearnsTheWay()
    {
        Start();
        Assert.True(Sees("firstTryChallengeStart"));
        m_host.RunSeconds(1);
        Tap("StartButton", 0.2);
        Assert.True(IsAt(SCREEN));
        Assert.True(m_host.RunUntil(static () => screen.FindChild("FirstTryChallengeLoading") != null, 3));
        var loading = screen.FindChild("FirstTryChallengeLoading")!;
        // The counting waits until all else is in its place.
        m_host.RunSeconds(0.4);
        Assert.Equal("0/100", loading.FindChild("PlayerCountText")!.Get<Label>()!.text);
        m_host.RunSeconds(4);
        Assert.Equal(("100/100", 100), (loading.FindChild("PlayerCountText")!.Get<Label>()!.text, loading.GetAllInChildren<FirstTryChallengePlayerCard>().Count));
        string[] steps = ["FirstTryChallengeLoading", "TooltipBottom", "TooltipTop", "TooltipTop", "FirstTryChallengeTutorialOverlay"];
        foreach (var step in steps)
        {
            Assert.True(m_host.RunUntil(() => screen.FindChild(step)!.activeInHierarchy, 5), step);
            m_host.RunSeconds(2);
            if (step == "TooltipTop")
                m_host.Press(Key.ESCAPE);
            else
                m_host.Tap(new(540, 900));
            m_host.RunSeconds(0.2);
        }
        m_host.RunSeconds(1);
        Assert.Equal(("100/100 ", "0/21", 27), (GetText("PlayersAmountText"), GetText("LevelsAmountText"), screen.GetAllInChildren<FirstTryChallengePlayerCard>().Count));
        m_host.Press(Key.ESCAPE);
        Assert.True(IsAt("mainScreen"));
        Assert.Empty(m_host.errors);
    }

    [Fact]
    public void WhatIsToldOfAnIslandLiesBelowTheTitleUntilTheNextTap()
    {
        Start(wins: 4);
        // The win is seen first, and after that any tap leads home.
        GoToTheIslands();
        TapOn();
        GoToTheIslands();
        m_host.RunSeconds(2);
        var corners = new Vector3[4];
        SceneObject[] words = [.. new[] { "TooltipTop", "TooltipBottom", "TooltipCheckpoint" }.Select(static name => screen.FindChild(name)!)];
        // The last one lies half behind the title, and a balloon waits there.
        for (var island = 4; island <= 7; island++)
        {
            screen.FindChild($"Island{island:D2}")!.Get<Button>()!.Click();
            m_host.RunSeconds(1);
            ((RectTransform)words.Single(static w => w.activeInHierarchy).transform).GetCorners(corners);
            Assert.InRange(corners[0].Y, 0, corners[2].Y - 100);
            Assert.InRange(corners[2].Y, 0, Display.height - 240);
            m_host.Tap(new(900, 300));
            Assert.DoesNotContain(words, static w => w.activeInHierarchy);
        }
    }

    [Theory]
    [InlineData(4)]
    [InlineData(20)]
    public void ATapOnTheGreatPrizeTellsOfTheCastle(int wins)
    {
        Start(wins);
        GoToTheIslands();
        TapOn();
        GoToTheIslands();
        m_host.RunSeconds(1);
        screen.FindChild("RewardIllustration")!.Get<Button>()!.Click();
        Assert.True(m_host.RunUntil(static () => screen.FindChild("TooltipBottom")!.activeInHierarchy, 3));
    }

    [Theory]
    [InlineData("QuitButton", 40)]
    [InlineData("", 40)]
    [InlineData("ContinueButton", 0)]
    public void AfterSevenWinsOneMayLeaveWithTheChest(string answer, int coins)
    {
        Start(wins: 7);
        Assert.True(IsAt("mainScreen"));
        // More leave with a prize than are seen.
        Config.SetValue("firstTryChallenge.minQuitingBotsOnTier1", 0.5f);
        Config.SetValue("firstTryChallenge.maxQuitingBotsOnTier1", 0.5f);
        Assert.True(FirstTryChallengeManager.GetPlayersQuitOnCheckPoint(0).Count > 20);
        Assert.True(Sees("firstTryChallengeCheckPoint"));
        var before = Profile.player.coins;
        var left = FirstTryChallengeManager.GetActivePlayersCount() - FirstTryChallengeManager.GetPlayersQuitOnCheckPoint(0).Count;
        m_host.RunSeconds(1);
        if (answer.Length > 0)
            Tap(answer);
        else
            m_host.Press(Key.ESCAPE);
        // Whoever wants the chest and closes the game on the way to it will be asked again.
        Assert.Equal(coins > 0, FirstTryChallengeManager.HasCheckPointOffer());
        m_host.RunSeconds(4);
        if (coins == 0)
        {
            Assert.Equal((7, "7/21", $"{left}/100 "), (run.consecutiveWins, GetText("LevelsAmountText"), GetText("PlayersAmountText")));
            screen.FindChild("Island07")!.Get<Button>()!.Click();
            Assert.Equal($"Still on the way: {left}", GetText("TooltipTop/Text"));
            screen.FindChild("CloseButton")!.Get<Button>()!.Click();
        }
        else
        {
            TapOn();
        }
        Assert.True(IsAt("mainScreen"));
        Assert.Equal((before + coins, coins > 0 ? FirstTryChallengeManager.Status.COOLDOWN : FirstTryChallengeManager.Status.ACTIVE), (Profile.player.coins, FirstTryChallengeManager.status));
        // Reports don't count the others who have left with theirs.
        var reports = File.ReadLines(Path.Combine(Folders.persistent, "events.log")).Select(JsonNode.Parse).Where(static line => line["event"].asString == "challenge");
        Assert.Equal([left], reports.Select(static report => report["firstTryUsersLeft"].asInt).Distinct());
        Assert.Empty(m_host.errors);
    }

    /// <summary>The time is up, or a level was lost while nobody could ask.</summary>
    [Theory]
    [InlineData(false, -1)]
    [InlineData(true, 10)]
    [InlineData(true, -1)]
    public void WhoeverCannotGoOnGetsTheChestWithoutAQuestion(bool isLost, int hoursLeft)
    {
        Start(wins: 7, isLost, hoursLeft);
        Assert.True(IsAt(SCREEN));
        var before = Profile.player.coins;
        TapOn();
        m_host.RunSeconds(1);
        Assert.Equal((before + 40, 0), (Profile.player.coins, run.consecutiveWins));
        Assert.Empty(m_host.errors);
    }

    [Fact]
    public void WhoGoesOnAfterTheEndGetsTheChestAlsoWithoutAConnection()
    {
        Start(wins: 7, hoursLeft: 3);
        Assert.True(Sees("firstTryChallengeCheckPoint"));
        var before = Profile.player.coins;
        m_host.SetNetwork(ServiceCondition.OFFLINE);
        Clock.Set(Clock.utcNow.AddHours(4));
        Tap("ContinueButton");
        m_host.RunSeconds(4);
        TapOn();
        Assert.Equal(before + 40, Profile.player.coins);
    }

    [Theory]
    [InlineData("taps")]
    [InlineData("presses Escape")]
    [InlineData("closes the game")]
    public void TheGreatPrizeIsSharedAndPaidOnceWhateverThePlayerDoes(string what)
    {
        Start(wins: 21);
        var completed = 0;
        FirstTryChallengeManager.OnCompleted += () => completed++;
        Assert.True(IsAt(SCREEN));
        var (before, winners) = (Profile.player.coins, FirstTryChallengeManager.GetNumberOfWinners());
        var share = FirstTryChallengeManager.GetRewardsByTierIndex(2, divide: true)[0].amount;
        Assert.True(m_host.RunUntil(static () => screen.FindChild("FirstTryGrandPrize") != null, 20));
        var prize = screen.FindChild("FirstTryGrandPrize")!;
        m_host.RunSeconds(1);
        Assert.Equal((winners + 1, $"{share}"), (prize.GetAllInChildren<FirstTryChallengePlayerCard>().Count, prize.FindChild("RewardAmountText")!.Get<Label>()!.text));
        if (what == "closes the game")
            App.Quit();
        else if (what == "taps")
            TapOn();
        else
            Assert.True(m_host.RunUntil(() =>
            {
                m_host.Press(Key.ESCAPE);
                return ScreenManager.currentScreenName == "mainScreen";
            }, 10));
        m_host.RunSeconds(1);
        Assert.Equal((before + share, 1, 0), (Profile.player.coins, completed, run.consecutiveWins));
        Assert.Empty(m_host.errors);
    }

    [Theory]
    [InlineData(2, 2, 0)]
    [InlineData(16, 8, 7)]
    public void ThoseWhoShareTheGreatPrizeStandInTwoRows(int winners, int behind, int before)
    {
        Start(wins: 21);
        Assert.True(IsAt("mainScreen"));
        Config.SetValue("firstTryChallenge.minWinners", winners);
        Config.SetValue("firstTryChallenge.maxWinners", winners);
        // Another run has other players.
        run.challengeStartTime = NOW.AddHours(-3);
        Assert.Equal(winners, FirstTryChallengeManager.GetNumberOfWinners());
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == SCREEN && screen.FindChild("FirstTryGrandPrize") != null, 20));
        Assert.Equal([behind, before], new[] { "PlayersContainer01", "PlayersContainer02" }.Select(static row => screen.FindChild(row)!.GetAllInChildren<FirstTryChallengePlayerCard>().Count));
    }

    [Fact]
    public void TheWinThatReachesTheLastIslandIsCountedAfterTheLevel()
    {
        Start(wins: 20);
        Assert.True(IsAt("mainScreen"));
        ScreenManager.SetScreen("game", resetNavigation: true);
        var level = Scene.Find<Level>(inactive: true)!;
        Assert.True(m_host.RunUntil(() => level.state == Level.State.GAME_ON, 8));
        level.CheatWin();
        Assert.True(m_host.RunUntil(static () => Scene.Find<LevelCompletePanel>() != null, 5));
        Assert.True(Scene.Find<LevelCompletePanel>()!.sceneObject.FindChild("FirstTryChallengeCounter")!.activeSelf);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(3, 2)]
    public void WhoHasLostSeesItAndThenRests(int wins, int winsBefore)
    {
        Start(wins, isLost: true);
        Assert.True(IsAt(SCREEN));
        Assert.Equal(($"{winsBefore}/21", true), (GetText("LevelsAmountText"), screen.FindChild("FinishText")!.activeSelf));
        m_host.RunSeconds(8);
        Assert.Equal($"{wins}/21", GetText("LevelsAmountText"));
        screen.FindChild("CloseButton")!.Get<Button>()!.Click();
        Assert.True(IsAt("mainScreen"));
        Assert.Equal(default, run.challengeStartTime);
        Assert.Empty(m_host.errors);
    }

    [Theory]
    [InlineData(0, "firstTryChallengeOutOfTime")]
    [InlineData(3, "firstTryChallengeCooldown")]
    public void ANewTripIsOfferedOnlyWhenItCanBegin(int restHours, string popup)
    {
        Start(wins: 3, isLost: true, hoursLeft: -1, restHours);
        Assert.True(Sees(popup));
    }

    [Fact]
    public void WhoWantsToSetOutWithoutAConnectionDoesSoOnceThereIsOne()
    {
        Start();
        Assert.True(Sees("firstTryChallengeStart"));
        m_host.SetNetwork(ServiceCondition.OFFLINE);
        Tap("StartButton");
        Assert.Equal("starTournamentOffline", PopupManager.currentPopupName);
        ServiceSettings.Set("network", ServiceCondition.WORKING);
        Tap("ButtonConnect");
        Assert.True(IsAt(SCREEN));
        Assert.Equal(FirstTryChallengeManager.Status.ACTIVE, FirstTryChallengeManager.status);
        Assert.Empty(m_host.errors);
    }

    [Fact]
    public void ItsButtonStaysInItsPlaceWhenTheConnectionIsGone()
    {
        Start(wins: 3);
        Assert.True(m_host.RunUntil(static () => Scene.Find<HomePanel>() is var home && home != null && !home.animating, 10));
        Config.SetValue("coinChallenge.enabled", true);
        (Profile.coinChallenge.startDate, Profile.coinChallenge.endDate) = (NOW.AddHours(-1), NOW.AddDays(2));
        m_host.RunFrames(2);
        Assert.Equal(EButtonsPriority.FIRST_TRY_CHALLENGE_WITH_COIN, Scene.Find<FirstTryChallengeButton>()!.priority);
        m_host.SetNetwork(ServiceCondition.OFFLINE);
        Assert.Equal(EButtonsPriority.FIRST_TRY_CHALLENGE_WITH_COIN, Scene.Find<FirstTryChallengeButton>()!.priority);
    }

    [Fact]
    public void TheIslandsAreThereInTheFirstPicture()
    {
        Start(wins: 3);
        GoToTheIslands();
        Assert.Equal(["Island02", "Island03", "Island04", "Island05", "Island06"], Scene.FindAll<FirstTryChallengeIsland>().Select(static island => island.name).Order());
    }

    [Fact]
    public void TheWindDoesNotFollowThePlayerHome()
    {
        Start(wins: 3);
        GoToTheIslands();
        m_host.RunSeconds(8);
        Assert.Contains(Scene.FindAll<SoundEffect>(), static effect => effect.state == SoundEffect.State.PLAYING);
        // Left open over night, the screen closes by itself.
        m_host.Pause(true);
        Clock.Set(NOW.AddHours(9));
        m_host.Pause(false);
        Assert.True(IsAt("mainScreen"));
        m_host.RunSeconds(8);
        Assert.DoesNotContain(Scene.FindAll<SoundEffect>(), static effect => effect.state == SoundEffect.State.PLAYING);
    }

    [Fact]
    public void ThePopupBeforeALevelLeadsToTheIslandsAndBack()
    {
        Start();
        Assert.True(Sees("firstTryChallengeStart"));
        m_host.RunSeconds(1);
        Tap("CloseButton");
        Assert.True(m_host.RunUntil(static () => Scene.Find<HomePanel>() is var home && home != null && !home.animating && ItemManager.IsRemoteItesDownloaded(), 10));
        Scene.Find<HomePanel>()!.OnButtonClicked("ButtonPlay");
        Assert.True(Sees("preGame"));
        run.isTutorialShown = true;
        PopupManager.GetCurrentPopup()!.sceneObject.FindChild("FirstTryChallengeStartGameInfo/StartButton")!.Get<Button>()!.Click();
        Assert.True(IsAt(SCREEN));
        run.playersSearchShown = true;
        m_host.RunSeconds(1);
        screen.FindChild("CloseButton")!.Get<Button>()!.Click();
        Assert.True(Sees("preGame"));
        Assert.True(PopupManager.GetCurrentPopup()!.sceneObject.FindChild("FirstTryChallengeStartGameInfo/CurrentRaceContainer")!.activeInHierarchy);
        Assert.Empty(m_host.errors);
    }
}
