namespace Tumblebox.Tests;

public sealed class PictureEventScreenTests : IDisposable
{
    const string SCREEN = "pictureEventScreen";

    readonly TestFolders m_folders = new();
    readonly HeadlessHost m_host = new() { clock = new(2027, 1, 10, 12, 0, 0, DateTimeKind.Utc) };

    static ProfilePictureEvent picture => Profile.pictureEvent;
    static SceneObject screen => ScreenManager.GetScreen(SCREEN)!.sceneObject;
    static float fill => screen.FindChild("ProgressFill")!.Get<Plate>()!.fillAmount;

    public void Dispose()
    {
        Assert.Empty(m_host.errors);
        m_folders.Dispose();
    }

    /// <summary>Somebody at home on the event's second day, who has built so many steps.</summary>
    void Start(int steps)
    {
        m_host.dataFolder = m_folders.PathOf("player");
        m_host.SetServices("""{"purchases": "BUY"}""");
        // No advertisements yet.
        m_host.StartAt(50, () =>
        {
            Features.SwitchOff("pictureEvent");
            PictureEventManager.TryToUnlock();
            for (var step = 0; step < steps; step++)
                picture.stepsDone[step] = true;
            if (steps > 0)
                (picture.currentMainStep, picture.showedStartPopup) = (PictureEventManager.StepNumToMainStep(steps), true);
        });
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen" && PictureEventManager.status == PictureEventManager.Status.ACTIVE, 20));
    }

    void Build(int step, double seconds = 0)
    {
        screen.FindChild($"Step{step + 1:D2}Action")!.GetInChildren<Button>()!.Click();
        m_host.RunSeconds(seconds);
    }

    bool IsSeen(int step) => screen.FindChild($"Step{step + 1:D2}Action")!.activeInHierarchy;

    [Fact]
    public void TheFirstStepIsAGiftAndExplainsTheOthers()
    {
        Start(steps: 0);
        Assert.True(m_host.RunUntil(static () => PopupManager.currentPopupName == "pictureEventStart", 10));
        PopupManager.GetCurrentPopup()!.OnClick(Popup.CLOSE_BUTTON);
        m_host.RunSeconds(1);
        PopupManager.GetCurrentPopup()!.OnClick("StartButton");
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == SCREEN, 5));
        m_host.RunSeconds(1.5);
        Assert.Equal((true, false, false), (IsSeen(0), IsSeen(1), screen.FindChild("ExitButton")!.activeSelf));
        // The hand stays with its button when the window is resized.
        var (hand, button) = (screen.FindChild("ActionContainerTutorial")!, screen.FindChild("Step01Action")!.FindChild("ActionContainer")!);
        Display.SetHeight(2340);
        m_host.RunFrames(1);
        Assert.Equal((true, 0), (hand.activeSelf, MathF.Round((hand.transform.position - button.transform.position).Length())));
        Display.SetHeight(1920);
        Build(0, 8);
        Assert.Equal((true, 2, 1 / 16f), (picture.stepsDone[0], picture.currentMainStep, fill));
        Assert.True(screen.FindChild("PictureEventTutorialOverlay")!.activeSelf);
        for (var i = 0; i < 3; i++)
        {
            m_host.Tap(new(540, 900));
            m_host.RunSeconds(1);
        }
        Assert.Equal((false, true, true), (screen.FindChild("PictureEventTutorialOverlay")!.activeSelf, IsSeen(1), IsSeen(3)));
        // There is nothing to build with yet.
        Build(1, 1);
        Assert.False(picture.stepsDone[1]);
        screen.FindChild("ExitButton")!.Get<Button>()!.Click();
        m_host.RunSeconds(1);
        Assert.Equal("mainScreen", ScreenManager.currentScreenName);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void FindsFlyHomeAndTheLastOfThreeStepsBringsAPresent(bool isKilled)
    {
        Start(steps: 3);
        m_host.RunSeconds(4);
        (picture.currency1, picture.currency2) = (10, 10);
        Features.WinLevel(m_host, static () => PictureEventManager.currency3CollectCount = 10);
        var rewards = Scene.Find<PictureEventButton>()!.sceneObject.FindChild("Rewards")!;
        Assert.True(m_host.RunUntil(() => rewards.activeInHierarchy, 3));
        Assert.Equal([(false, ""), (false, ""), (true, "+10")], rewards.GetAllInChildren<Label>(inactive: true).Select(static label => (label.sceneObject.activeInHierarchy, label.text)));
        // Home leads there by itself: something can be built.
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == SCREEN, 10));
        m_host.RunSeconds(2);
        Assert.Equal((false, true, 3 / 16f), (IsSeen(2), IsSeen(3), fill));
        var coins = Profile.player.coins;
        Build(3, 1);
        Assert.Equal((3, false, 3 / 16f), (picture.currentMainStep, IsSeen(4), fill));
        if (isKilled)
        {
            Start(steps: 0);
        }
        else
        {
            m_host.RunSeconds(4);
            Assert.Equal((4 / 16f, coins), (fill, Profile.player.coins));
            for (var i = 0; i < 8 && !IsSeen(4); i++)
            {
                m_host.Tap(new(540, 900));
                m_host.RunSeconds(1);
            }
            Assert.Equal((false, true), (screen.FindChild("Present01")!.activeSelf, screen.FindChild("Present02")!.activeSelf));
        }
        Assert.Equal((coins + 5, 0), (Profile.player.coins, Profile.openRewards.prizes.Count));
    }

    /// <summary>It is counted all the same.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NothingFliesToAPictureThatIsOverOrUnderACloud(bool isOffline)
    {
        Start(steps: 3);
        m_host.RunSeconds(4);
        Features.WinLevel(m_host, () =>
        {
            PictureEventManager.currency3CollectCount = 5;
            if (isOffline)
                m_host.SetNetwork(ServiceCondition.OFFLINE);
            else
                ServerClock.GoTo(picture.endTime.AddHours(1));
        });
        Assert.False(m_host.RunUntil(static () => Scene.Find<PictureEventButton>(inactive: true)!.sceneObject.FindChild("Rewards")!.activeInHierarchy, 4));
        Assert.Equal((5, isOffline), (picture.currency3, PictureEventManager.status == PictureEventManager.Status.OFFLINE));
    }

    [Fact]
    public void NothingEndsWhileSomebodyBuildsAndMoreTimeCanBeBought()
    {
        Start(steps: 10);
        m_host.RunSeconds(3);
        ScreenManager.SetScreen(SCREEN);
        m_host.RunSeconds(2);
        ServerClock.GoTo(picture.endTime.AddHours(1));
        m_host.RunSeconds(8);
        Assert.Equal((SCREEN, PictureEventManager.Status.ACTIVE), (ScreenManager.currentScreenName, PictureEventManager.status));
        ScreenManager.GetCurrentScreen()!.OnClick("ExitButton");
        Assert.True(m_host.RunUntil(static () => PopupManager.currentPopupName == "pictureEventExtend", 10));
        Assert.Equal(PictureEventManager.Status.EXTEND_POTENTIAL, PictureEventManager.status);
        m_host.RunSeconds(1);
        PopupManager.GetCurrentPopup()!.OnClick("ExtendButton");
        Assert.True(m_host.RunUntil(static () => PopupManager.currentPopupName == "purchaseFeedback", 10));
        m_host.RunFrames(2);
        Assert.Equal((PictureEventManager.Status.ACTIVE, 47), (PictureEventManager.status, (int)PictureEventManager.timeRemaining.TotalHours));
        Assert.False(PictureEventManager.IsGoingToShowExtendPopup());
    }

    /// <summary>Only more time gives it back.</summary>
    [Fact]
    public void APictureWhoseTimeIsUpSendsThePlayerHome()
    {
        Start(steps: 10);
        m_host.RunSeconds(3);
        ServerClock.GoTo(picture.endTime.AddHours(1));
        Assert.True(m_host.RunUntil(static () => PictureEventManager.status == PictureEventManager.Status.EXTEND_POTENTIAL, 8));
        ScreenManager.SetScreen(SCREEN);
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen", 4));
    }

    [Fact]
    public void NoTimeIsLeftToReadAboveAFinishedPicture()
    {
        Start(steps: 15);
        picture.currency3 = 100;
        ScreenManager.SetScreen(SCREEN);
        m_host.RunSeconds(2);
        Build(15, 0.1);
        Assert.Equal(StringManager.GetString("pictureEventFinishedText"), screen.FindChild("TimerText")!.Get<Label>()!.text);
    }

    /// <summary>The last present lies near the edge, and holds the most. What lies below is there again with the next tap.</summary>
    [Fact]
    public void WhatAPresentHoldsIsSeenWholeUntilTheNextTap()
    {
        Start(steps: 1);
        ScreenManager.SetScreen(SCREEN);
        m_host.RunSeconds(2);
        var corners = new Vector3[4];
        for (var i = 1; i <= 5; i++)
        {
            var present = screen.FindChild($"Present0{i}")!;
            present.Get<Button>()!.Click();
            m_host.RunSeconds(1);
            ((RectTransform)present.FindChild("TooltipContainer")!.transform).GetCorners(corners);
            Assert.InRange(corners[0].X, 0, corners[2].X - 100);
            Assert.InRange(corners[2].X, 0, Display.width);
            m_host.Tap(new(60, 1300));
            Assert.Equal(0, present.GetInChildren<RewardTooltip>()!.Get<CanvasGroup>()!.alpha);
        }
    }
}
