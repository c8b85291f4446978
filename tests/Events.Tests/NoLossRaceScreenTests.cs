/*
 * Plays the race's screen and popups on a headless host, from the start popup to the treasure and
 * back home. Start brings up the game with a nickname, StartRace goes on through the popup to the
 * screen, and Leave and Visit move between it and home. Progress is faked by writing wins or an
 * end time into the profile's race, after which the running frames must make the interface follow.
 * The order matters: buttons are looked up on whatever popup or screen is current, so each step
 * first has to reach it. Every test ends by checking that the host logged no errors.
 */
namespace Tumblebox.Tests;

using Status = NoLossRaceManager.Status;

public sealed class NoLossRaceScreenTests
{
    const string SCREEN = "noLossRace";

    /// <summary>
    /// One hour after the week's races open, on a Thursday, so a race can be started at once.
    /// </summary>
    readonly HeadlessHost m_host = new() { clock = new(2030, 5, 16, 12, 0, 0, DateTimeKind.Utc) };

    static ProfileNoLossRace race => Profile.noLossRace;
    static SceneObject screen => ScreenManager.GetScreen(SCREEN)!.sceneObject;

    /// <summary>Somebody at home on the first day of the race.</summary>
    void Start(string nickname = "Nora")
    {
        m_host.StartAt(60, () =>
        {
            Profile.server.nickname = nickname;
            Features.SwitchOff("noLossRace");
            NoLossRaceManager.RefreshStatus();
        });
    }

    /// <summary>
    /// Returns with the race running and its screen open. The last second lets the screen settle
    /// before anything on it is read.
    /// </summary>
    void StartRace()
    {
        Start();
        Assert.True(m_host.RunUntil(static () => PopupManager.currentPopupName == "noLossRaceStart", 20));
        PopupManager.GetCurrentPopup()!.OnClick("StartButton");
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == SCREEN, 5));
        m_host.RunSeconds(1);
    }

    /// <summary>
    /// Presses the close button of whichever screen is current and waits out the transition. It
    /// doesn't promise to arrive at home: a race that is over uses the first press to show its
    /// result.
    /// </summary>
    void Leave()
    {
        ScreenManager.GetCurrentScreen()!.OnClick("CloseButton");
        m_host.RunSeconds(3);
    }

    /// <summary>Goes there from home after something has happened.</summary>
    void Visit()
    {
        Scene.Find<HomePanel>()!.MoveToNoLossRaceScreen(false);
        // Two frames are enough to open the screen but too few for the boats to move, so a test
        // can still read what was shown last time.
        m_host.RunFrames(2);
    }

    /// <summary>
    /// Lane 1 is the player's own. The text is what the screen shows at this moment, which may lag
    /// behind the wins in the profile while the boat is moving.
    /// </summary>
    static string GetScore(int lane) => screen.FindChild($"NoLossRaceElement{lane}")!.FindChild("ScoreText")!.Get<Label>()!.text;
    /// <summary>
    /// Grows as the boat gets ahead, so places can be compared with one another.
    /// </summary>
    static float GetPlace(int lane) => screen.FindChild($"NoLossRaceElement{lane}")!.FindChild("PlayerIcon")!.Get<RectTransform>()!.anchoredPosition.Y;

    [Fact]
    public void WithoutAConnectionItSaysWhyAndOpensWhenThereIsOneAgain()
    {
        StartRace();
        Leave();
        m_host.SetNetwork(ServiceCondition.OFFLINE);
        Scene.Find<HomePanel>()!.Open<NoLossRaceButton>();
        m_host.RunSeconds(1);
        Assert.Equal("starTournamentOffline", PopupManager.currentPopupName);
        ServiceSettings.Set("network", ServiceCondition.WORKING);
        // One press on the offline popup both retries the connection and carries on to the screen
        // that was asked for.
        PopupManager.GetCurrentPopup()!.OnClick("ButtonConnect");
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == SCREEN, 5));
        Assert.Empty(m_host.errors);
    }

    [Fact]
    public void WhoWantsToSetSailWithoutAConnectionDoesSoOnceThereIsOne()
    {
        Start();
        Assert.True(m_host.RunUntil(static () => PopupManager.currentPopupName == "noLossRaceStart", 20));
        m_host.SetNetwork(ServiceCondition.OFFLINE);
        // The start is held back, not refused: the offline popup takes over at once, and after
        // reconnecting the race begins without a second press on the start button.
        PopupManager.GetCurrentPopup()!.OnClick("StartButton");
        Assert.Equal("starTournamentOffline", PopupManager.currentPopupName);
        ServiceSettings.Set("network", ServiceCondition.WORKING);
        PopupManager.GetCurrentPopup()!.OnClick("ButtonConnect");
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == SCREEN, 5));
        Assert.Equal(Status.ACTIVE, NoLossRaceManager.status);
        Assert.Empty(m_host.errors);
    }

    [Fact]
    public void TheOwnBoatSailsFromWhereItWasSeenAndHomeAfterALoss()
    {
        StartRace();
        Assert.Equal((0, 3, 5), (race.tieridx, race.target, race.lastProgressShown.Count));
        // Taken before any win, as the mark to which the boat has to return after the loss.
        var home = GetPlace(1);
        m_host.RunSeconds(3);
        Assert.True(screen.FindChild("NoLossRaceElement1")!.GetInChildren<RewardTooltip>()!.Get<CanvasGroup>()!.alpha > 0.5f);
        Leave();
        Assert.Equal(("mainScreen", false), (ScreenManager.currentScreenName, PopupManager.showing));
        race.consecutiveWins = 2;
        Visit();
        // Whoever was late is there now.
        Assert.All(screen.GetAllInChildren<NoLossRaceElement>(), static lane => Assert.True(lane.sceneObject.FindChild("PlayerIcon")!.activeSelf));
        // The profile already says 2, but the boat begins at the 0 seen last. It then gains one
        // point about every second, so 1 is read after 1.1 seconds and 2 a second later.
        Assert.Equal(("0", home), (GetScore(1), GetPlace(1)));
        m_host.RunSeconds(1.1);
        Assert.Equal("1", GetScore(1));
        m_host.RunSeconds(1);
        var ahead = GetPlace(1);
        Assert.Equal(("2", true), (GetScore(1), ahead > home));
        Leave();
        race.consecutiveWins = 0;
        Visit();
        // The loss is shown in the same way: first the 2 from the last visit, then the way back to
        // 0 within two seconds.
        Assert.Equal(("2", ahead), (GetScore(1), GetPlace(1)));
        m_host.RunSeconds(2);
        Assert.Equal(("0", home), (GetScore(1), GetPlace(1)));
        Assert.Empty(m_host.errors);
    }

    /// <summary>
    /// Closing the game right after the treasure is clicked must leave the same result as tapping
    /// through the whole celebration.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheTreasureIsGivenOnceAndLeadsToTheNextTier(bool isClosed)
    {
        StartRace();
        Leave();
        var coins = Profile.player.coins;
        // Three wins reach the first tier's target, and the game goes to the screen from home by
        // itself.
        race.consecutiveWins = 3;
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == SCREEN, 5));
        m_host.RunSeconds(3);
        var prize = screen.FindChild("FirstPlaceWon")!;
        Assert.Equal((true, Status.OVER), (prize.activeInHierarchy, NoLossRaceManager.status));
        // Whoever loses the connection just now wins all the same.
        m_host.SetNetwork(ServiceCondition.OFFLINE);
        prize.Get<Button>()!.Click();
        m_host.RunSeconds(1);
        if (isClosed)
        {
            // Quits while the celebration is still on, so the reward and the new tier can't depend
            // on its end.
            App.Quit();
            m_host.RunFrames(2);
        }
        else
        {
            // Taps through the celebration, however many taps it takes, with a limit of ten so
            // that a screen that hangs fails the test instead of blocking it.
            for (var i = 0; i < 10 && ScreenManager.currentScreenName == SCREEN; i++)
            {
                m_host.Tap(new(540, 900));
                m_host.RunSeconds(0.8);
            }
            Assert.Equal("mainScreen", ScreenManager.currentScreenName);
        }
        // Ten coins once, the second tier, and a cleared start time with the start popup due, so
        // that the next race can be offered.
        Assert.Equal((coins + 10, 1, true, default), (Profile.player.coins, race.tieridx, race.shouldShowStartPopup, race.startTime));
        Assert.Empty(m_host.errors);
    }

    [Fact]
    public void ARaceThatEndsBeforeThePlayersEyesShowsHowOnTheNextVisit()
    {
        StartRace();
        // An end equal to the start lies in the past, which finishes the race while its screen is
        // open.
        race.endTime = race.startTime;
        m_host.RunSeconds(1);
        Assert.Equal(("Finished", true), (screen.FindChild("TimerText")!.Get<Label>()!.text, screen.FindChild("InfoButton")!.activeSelf));
        // This press stays on the screen and swaps the running view, info button included, for the
        // result. Only the second one leads home, where a new race is offered.
        Leave();
        Assert.Equal((SCREEN, false), (ScreenManager.currentScreenName, screen.FindChild("InfoButton")!.activeSelf));
        Leave();
        Assert.Equal(("mainScreen", "noLossRaceStart"), (ScreenManager.currentScreenName, PopupManager.currentPopupName));
        Assert.Empty(m_host.errors);
    }

    [Fact]
    public void WhoWantsToPlaySeesHowTheRaceEndedAndThenTheLevel()
    {
        StartRace();
        Leave();
        race.endTime = race.startTime;
        // Comes home as after a won level; play is pressed 0.4 seconds later, before the game has
        // led to the finished race by itself.
        ScreenManager.SetScreen("mainScreen", new() { ["stars"] = 3, ["levelCompleted"] = true });
        m_host.RunSeconds(0.4);
        Scene.Find<HomePanel>()!.OnButtonClicked("ButtonPlay");
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == SCREEN, 5));
        m_host.RunSeconds(1);
        Leave();
        Assert.Equal("noLossRaceStart", PopupManager.currentPopupName);
        PopupManager.GetCurrentPopup()!.OnClick("CloseButton");
        // The wish to play is remembered across the result and the start popup, and needs no
        // second press.
        Assert.True(m_host.RunUntil(static () => PopupManager.currentPopupName == "preGame", 5));
        Assert.Empty(m_host.errors);
    }

    [Fact]
    public void ARaceThatComesFromTheCloudGoesOn()
    {
        StartRace();
        Leave();
        race.consecutiveWins = 2;
        Config.SetRawEntry("cloudSave.enabled", true);
        CloudSaveManager.SignIn();
        Assert.True(m_host.RunUntil(static () => CloudSaveManager.connectedSuccessfully, 5));
        m_host.RunSeconds(1);
        CloudSaveManager.Save(force: true);
        m_host.RunSeconds(1);
        // Wipes the local race after the forced save, so that the two wins can only come back from
        // the cloud.
        NoLossRaceManager.ResetRace(false);
        NoLossRaceManager.RefreshStatus();
        Assert.Equal(Status.PENDING, NoLossRaceManager.status);
        CloudSaveManager.Load(force: true);
        Assert.True(m_host.RunUntil(static () => CloudSaveManager.dataRestored, 10));
        // The test doesn't refresh the status after loading; the restored race has to become
        // active without that.
        Assert.Equal((2, Status.ACTIVE), (race.consecutiveWins, NoLossRaceManager.status));
        Assert.Empty(m_host.errors);
    }

    /// <summary>
    /// Without a nickname the start is interrupted by the question for one, and goes on to the
    /// start popup as soon as that closes with a name set.
    /// </summary>
    [Fact]
    public void BeforeALevelTheRaceCanBeStartedAndLookedAt()
    {
        Start(nickname: "");
        Assert.True(m_host.RunUntil(static () => PopupManager.currentPopupName == "nickname", 20));
        PopupManager.GetCurrentPopup()!.OnClick("CloseButton");
        m_host.RunSeconds(1);
        Open("StartRaceContainer");
        Tap("StartButton");
        Assert.Equal("nickname", PopupManager.currentPopupName);
        Profile.server.nickname = "Nora";
        PopupManager.GetCurrentPopup()!.Close(false);
        Assert.Equal("noLossRaceStart", PopupManager.currentPopupName);
        PopupManager.GetCurrentPopup()!.OnClick("CloseButton");
        m_host.RunSeconds(1);
        // Now that there is a name, the same button starts the race and opens the screen directly,
        // with no popup in between.
        Tap("StartButton");
        Assert.Equal((SCREEN, false), (ScreenManager.currentScreenName, PopupManager.showing));
        Leave();
        Assert.Equal("preGame", PopupManager.currentPopupName);
        Open("CurrentRaceContainer");
        Tap("RankContainer1");
        Assert.Equal(SCREEN, ScreenManager.currentScreenName);

        // It ends while the player chooses what to take along, and leaves no gap.
        Leave();
        var window = PopupManager.GetCurrentPopup()!.sceneObject.FindChild("Window")!.Get<RectTransform>()!;
        // Measured while the race panel is still there, to show that the window shrinks when the
        // panel goes.
        var height = window.size.Y;
        race.endTime = race.startTime;
        m_host.RunSeconds(1);
        Assert.False(window.sceneObject.FindChild("NoLossRaceStartGameInfo")!.activeSelf);
        Assert.True(window.size.Y < height);
        Assert.Empty(m_host.errors);

        // Works from home as well as from an open pre-game popup. From home it first waits until
        // input is accepted and the remote items are there. The state names the panel that must be
        // visible.
        void Open(string state)
        {
            if (PopupManager.currentPopupName != "preGame")
            {
                Assert.True(m_host.RunUntil(static () => Scene.Find<HomePanel>()!.IsInputEnabled() && ItemManager.IsRemoteItesDownloaded(), 20));
                Scene.Find<HomePanel>()!.OnButtonClicked("ButtonPlay");
            }
            m_host.RunSeconds(1);
            Assert.Equal("preGame", PopupManager.currentPopupName);
            Assert.True(PopupManager.GetCurrentPopup()!.sceneObject.FindChild(state)!.activeInHierarchy);
        }

        void Tap(string button)
        {
            PopupManager.GetCurrentPopup()!.sceneObject.FindChild("NoLossRaceStartGameInfo")!.FindChild(button)!.Get<Button>()!.Click();
            m_host.RunSeconds(0.5);
        }
    }
}
