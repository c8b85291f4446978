namespace Tumblebox.Tests;

public sealed class HolidayChallengeScreenTests : IDisposable
{
    const string SCREEN = HolidayChallengeManager.SCREEN;

    readonly TestFolders m_folders = new();
    readonly HeadlessHost m_host = new() { clock = new(2027, 12, 20, 12, 0, 0, DateTimeKind.Utc) };

    static ProfileHolidayChallenge holiday => Profile.holidayChallenge;
    static SceneObject screen => ScreenManager.GetScreen(SCREEN)!.sceneObject;

    public void Dispose()
    {
        Assert.Empty(m_host.errors);
        m_folders.Dispose();
    }

    /// <summary>Somebody at home in the holiday's first week.</summary>
    /// <param name="step">0 for what the profile says.</param>
    void Start(int step)
    {
        m_host.dataFolder = m_folders.PathOf("player");
        m_host.StartAt(50, () =>
        {
            Features.SwitchOff("holidayChallenges");
            HolidayChallengeManager.TryToUnlock();
            if (step > 0)
                (holiday.currentStepNum, holiday.didFogReveal, holiday.showedStartPopup) = (step, step > 1, step > 1);
        });
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen" && HolidayChallengeManager.status == HolidayChallengeManager.Status.ACTIVE, 20));
    }

    void Enter()
    {
        ScreenManager.SetScreen(SCREEN, resetNavigation: true);
        m_host.RunSeconds(3);
    }

    void TapUntil(Func<bool> isDone)
    {
        for (var i = 0; i < 20 && !isDone(); i++)
        {
            m_host.Tap(new(540, 900));
            m_host.RunSeconds(1);
        }
        Assert.True(isDone());
    }

    void Click(string button)
    {
        View view = PopupManager.showing ? PopupManager.GetCurrentPopup()! : ScreenManager.GetCurrentScreen()!;
        view.GetAllInChildren<Button>(inactive: true).First(b => b.name == button).Click();
        m_host.RunSeconds(1);
    }

    [Fact]
    public void TheFirstVisitExplainsTheVillage()
    {
        Start(step: 1);
        Assert.True(m_host.RunUntil(static () => PopupManager.currentPopupName == "holidayChallengeStart", 10));
        m_host.RunSeconds(1);
        holiday.currency = 3;
        Click("StartButton");
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == SCREEN, 5));
        Assert.True(m_host.RunUntil(static () => screen.FindChild("HolidayChallengeTutorialOverlay")!.activeSelf, 8));
        Assert.Equal((true, "3/20"), (holiday.didFogReveal, screen.FindChild("ProgressFillText")!.Get<Label>()!.text));
        TapUntil(static () => !screen.FindChild("HolidayChallengeTutorialOverlay")!.activeSelf);
        Click("ExitButton");
        Assert.Equal("mainScreen", ScreenManager.currentScreenName);
    }

    /// <summary>The first one began in time, and is lost after the end.</summary>
    [Fact]
    public void ANewTryHoldsNothingForAHolidayThatIsOver()
    {
        Start(step: 4);
        ServerClock.GoTo("2028-01-07 10:59");
        ScreenManager.SetScreen("game", resetNavigation: true);
        var level = Scene.Find<Level>(inactive: true)!;
        Assert.True(m_host.RunUntil(() => level.state == Level.State.GAME_ON, 5));
        Assert.Contains(level.board.items!, static item => item.type == Item.Type.HOLIDAY_CHALLENGE_ITEMS);
        ServerClock.GoTo("2028-01-07 11:01");
        m_host.RunSeconds(6);
        Assert.Equal(HolidayChallengeManager.Status.ACTIVE, HolidayChallengeManager.status);
        level.CheatTimeUp();
        Assert.True(m_host.RunUntil(static () => PopupManager.currentPopupName == "timeUp", 5));
        for (var i = 0; i < 5 && PopupManager.currentPopupName == "timeUp"; i++)
            Click("CloseButton");
        Assert.Equal("levelFailed", PopupManager.currentPopupName);
        Click("TryAgainButton");
        Assert.DoesNotContain(level.board.items!, static item => item.type == Item.Type.HOLIDAY_CHALLENGE_ITEMS);
    }

    /// <summary>The game was left open, or a tester jumps from one to the other.</summary>
    [Fact]
    public void WhenOneHolidayFollowsTheOtherHomeLooksLikeTheNewOne()
    {
        Start(step: 4);
        AssertLooks("Christmas", "snowHills");
        ServerClock.GoTo("2028-03-12 12:00");
        HolidayChallengeManager.ForceEndCurrentEvent();
        HolidayChallengeManager.CheckEvent();
        AssertLooks("Spring", "blossomHills");

        static void AssertLooks(string theme, string hills)
        {
            Assert.Equal(ResourcesManager.Load<Sprite>($"Textures/Events/{theme}/house1"), Scene.Find<HolidayChallengeButton>()!.GetInChildren<HolidayDress>()!.Get<Picture>()!.sprite);
            PopupManager.Show("communityCollectionStart");
            Assert.Equal(ResourcesManager.Load<Sprite>($"Textures/Seasons/{hills}"), PopupManager.GetCurrentPopup()!.sceneObject.FindChild("Hills")!.Get<Picture>()!.sprite);
            PopupManager.Close();
        }
    }

    [Fact]
    public void TheTimeGoesOnWhenNobodyCanBeAskedForIt()
    {
        Start(step: 4);
        Enter();
        m_host.SetNetwork(ServiceCondition.OFFLINE);
        m_host.RunSeconds(1);
        Assert.StartsWith("2w 3d 22h", screen.FindChild("TimerText")!.Get<Label>()!.text, StringComparison.Ordinal);
    }

    /// <summary>The step's prize, then its level: won, lost, skipped before or after choosing, or left by closing the game.</summary>
    [Theory]
    [InlineData("won", 4, 40)]
    [InlineData("won", 15, 80)]
    [InlineData("killed after winning", 4, 40)]
    [InlineData("killed as it is won", 4, 40)]
    [InlineData("lost", 4, 0)]
    [InlineData("killed in the level", 15, 0)]
    [InlineData("skipped", 4, 0)]
    [InlineData("given up", 15, 0)]
    public void AStepEndsWithItsLevelWhateverBecomesOfIt(string end, int step, int prize)
    {
        Start(step);
        holiday.currency = HolidayChallengeManager.currentTarget + 2;
        var coins = Profile.player.coins;
        var gift = RewardManager.GetRewards($"holidayChallengeStepPrize{step:D2}")!.Single(static reward => reward.type == Reward.Type.COIN).amount;
        Enter();
        TapUntil(static () => holiday.didRecieveObjectiveRewards);
        m_host.RunSeconds(3);
        Assert.Equal(coins + gift, Profile.player.coins);
        Click(end == "skipped" ? "ExitButton" : "Button");
        if (end == "skipped")
        {
            Click("SkipButton");
        }
        else if (end == "given up")
        {
            Click("SkipButton");
            Click("SkipButton");
        }
        else
        {
            Click("DifficultySelectionButton03");
            Click("StartButton");
            Play(end);
        }
        if (prize > 0)
            TapUntil(() => Profile.player.coins > coins + gift);
        Assert.True(m_host.RunUntil(() => holiday.currentStepNum == step + 1 && holiday.didFogReveal, 20));
        m_host.RunSeconds(4);
        Assert.Equal((coins + gift + prize, 0, false), (Profile.player.coins, holiday.currency, holiday.didWinChallengeLevel));
        Assert.Equal(step == 15, screen.FindChild("HolidayChallengeCompleteSequence")!.activeSelf);
        Click("ExitButton");
        // When all houses are lit there is nothing new to look at.
        Assert.Equal(("mainScreen", step < 15), (ScreenManager.currentScreenName, Scene.Find<HolidayChallengeButton>()!.look!.hasNews));
        // Nor does more of what all players collect together open anything.
        ScreenManager.SetScreen("mainScreen", "HolidayChallengeCurrency", 4, resetNavigation: true);
        Assert.False(m_host.RunUntil(static () => Scene.Find<HolidayChallengeButton>()!.look!.isAvailable, 3));
    }

    void Play(string end)
    {
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "game", 5));
        var level = Scene.Find<Level>(inactive: true)!;
        Assert.True(m_host.RunUntil(() => level.state == Level.State.GAME_ON, 8));
        Assert.Equal((Level.Mode.HOLIDAY_CHALLENGE, 0), (level.mode, HolidayChallengeManager.currencyGeneratedCount));
        switch (end)
        {
            case "won" or "killed after winning" or "killed as it is won":
                // The level has cost none, and gives none back.
                Profile.lives.count = 2;
                level.CheatWin();
                Assert.True(m_host.RunUntil(() => level.state == Level.State.VICTORY, 5));
                Assert.Equal(2, Profile.lives.count);
                break;
            case "lost":
                level.CheatTimeUp();
                Assert.True(m_host.RunUntil(static () => PopupManager.currentPopupName == "holidayChallengeTimeUp", 5));
                m_host.RunSeconds(1);
                for (var i = 0; i < 3; i++)
                    Click("CloseButton");
                break;
        }
        if (end is not ("killed in the level" or "killed as it is won"))
            Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == SCREEN, 15));
        if (end.StartsWith("killed", StringComparison.Ordinal))
        {
            Start(step: 0);
            // Home leads there by itself.
            Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == SCREEN, 15));
        }
    }
}
