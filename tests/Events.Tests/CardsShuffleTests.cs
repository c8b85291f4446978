namespace Tumblebox.Tests;

public sealed class CardsShuffleTests : IDisposable
{
    readonly TestFolders m_folders = new();
    readonly HeadlessHost m_host = new() { clock = new(2027, 1, 6, 12, 0, 0, DateTimeKind.Utc) };

    static ProfileCardsShuffle run => Profile.cardsShuffle;
    static SceneObject screen => ScreenManager.GetCurrentScreen()!.sceneObject;

    public void Dispose()
    {
        Assert.Empty(m_host.errors);
        m_folders.Dispose();
    }

    /// <summary>At the table, on a Wednesday.</summary>
    void Start(int step = 1, int runningCount = 2)
    {
        m_host.dataFolder = m_folders.PathOf("player");
        m_host.StartAt(80, static () =>
        {
            Features.SwitchOff("cardsShuffle");
            CardsShuffleManager.TryToUnlock();
        });
        Assert.True(m_host.RunUntil(static () => CardsShuffleManager.status == CardsShuffleManager.Status.ACTIVE, 20));
        (run.currentStep, run.runningCount, run.showedStartPopup) = (step, runningCount, true);
        ScreenManager.SetScreen(CardsShuffleManager.GetCurrentScreenName(), resetNavigation: true);
    }

    void WaitFor(string button) => Assert.True(m_host.RunUntil(() => screen.FindChild(button)!.activeInHierarchy, 12), button);

    void Press(string button)
    {
        m_host.RunSeconds(0.1);
        screen.FindChild(button)!.Get<Button>()!.Click();
    }

    /// <summary>With a finger: the octopus holds the cards, and must not be in the way.</summary>
    void Pick(int card)
    {
        m_host.RunSeconds(1.5);
        var place = screen.FindChild($"GameplayCard{card}")!.transform.position;
        m_host.Tap(new(place.X, place.Y));
    }

    [Fact]
    public void TheFirstRunShowsHowInkIsWashedAway()
    {
        Start(runningCount: 1);
        WaitFor("PlayButton");
        Press("PlayButton");
        WaitFor("GameplayCard4");
        Pick(2);
        Assert.True(m_host.RunUntil(static () => run.currentStep == 2, 3));
        m_host.RunSeconds(3);
        WaitFor("GameplayCard4");
        Pick(1);
        Assert.True(m_host.RunUntil(static () => run.currentStep == 3, 3));
        m_host.RunSeconds(3);
        WaitFor("GameplayCard4");
        Pick(3);
        WaitFor("ContinueButton");
        Assert.Equal((true, 0), (run.didGotPoison, CardsShuffleManager.GetCoinsPriceToContinue()));
        Press("ContinueButton");
        m_host.RunSeconds(1.5);
        // The one that was ink is gone, and the next is safe.
        Assert.False(screen.FindChild("GameplayCard3")!.activeSelf);
        Pick(4);
        Assert.True(m_host.RunUntil(static () => run.currentStep == 4, 3));
        Assert.False(run.didGotPoison);
        Assert.NotEmpty(run.rewardsCollected);
    }

    [Fact]
    public void WhoStopsInTimeKeepsAllAndWhoLeavesTheInkNothing()
    {
        Start(step: 5);
        run.rewardsCollected = [new(Reward.Type.COIN, 70)];
        WaitFor("CollectButton");
        var before = Profile.player.coins;
        Press("CollectButton");
        PopupManager.GetCurrentPopup()!.OnClick("ContinuetButton");
        m_host.RunSeconds(0.5);
        Press("CloseButton");
        PopupManager.GetCurrentPopup()!.OnClick("QuitButton");
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen", 5));
        Assert.Equal((before + 70, 1, 3), (Profile.player.coins, run.currentStep, run.runningCount));
        m_host.RunSeconds(0.1);
        Assert.Equal(CardsShuffleManager.Status.COOLDOWN, CardsShuffleManager.status);

        (run.currentStep, run.didGotPoison, run.lastTimePlayed, run.rewardsCollected) = (7, true, default, [new(Reward.Type.COIN, 70)]);
        ScreenManager.SetScreen(CardsShuffleManager.GetCurrentScreenName(), resetNavigation: true);
        WaitFor("ContinueButton");
        Profile.player.coins = 199;
        Press("ContinueButton");
        Assert.Equal((StorePopup.GetCurrentPopup(), 199, false), (PopupManager.currentPopupName, Profile.player.coins, run.didBoughtContinue));
        PopupManager.Close();
        m_host.RunSeconds(0.5);
        Press("CloseButton");
        PopupManager.GetCurrentPopup()!.OnClick("QuitButton");
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen", 5));
        Assert.Equal((199, 1), (Profile.player.coins, run.currentStep));
    }

    [Fact]
    public void TheTopBringsTheHeapOfCoins()
    {
        Start(step: CardsShuffleManager.MAX_STEPS);
        (run.didGotPoison, run.didBoughtContinue, run.rewardsCollected) = (true, true, [new(Reward.Type.COIN, 70)]);
        var before = Profile.player.coins;
        m_host.RunSeconds(4);
        Pick(2);
        Assert.True(m_host.RunUntil(static () => run.currentStep == 1, 3));
        Assert.True(Profile.player.coins >= before + 1070);
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen", 12));
        Assert.False(run.didBoughtContinue);
    }

    /// <summary>In the first run, the guided one, going on is free at this step.</summary>
    [Theory]
    [InlineData(2, false, false, 70)]
    [InlineData(2, true, false, 0)]
    [InlineData(2, true, true, 70)]
    [InlineData(1, true, false, 70)]
    public void ARunThatTheEventsEndCutsShortIsPaidUnlessItLiesInInk(int runningCount, bool isInk, bool isPaidFor, int coins)
    {
        Start(step: 3, runningCount);
        ScreenManager.SetScreen("mainScreen", resetNavigation: true);
        (run.didGotPoison, run.didBoughtContinue, run.rewardsCollected) = (isInk, isPaidFor, [new(Reward.Type.COIN, 70)]);
        var before = Profile.player.coins;
        OnlineTimeManager.offset += TimeSpan.FromDays(2);
        Assert.True(m_host.RunUntil(static () => !run.isEventRunning, 8));
        Assert.Equal((before + coins, 1), (Profile.player.coins, run.currentStep));
        Assert.Empty(run.rewardsCollected);
    }

    [Fact]
    public void ANewPhoneKnowsTheEventThatThePlayerIsIn()
    {
        Start(step: 5);
        var copy = Profile.Serialize();
        m_host.dataFolder = m_folders.PathOf("phone");
        m_host.StartAt(5);
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen" && OnlineTimeManager.ready, 10));
        Profile.Deserialize(copy);
        Assert.True(m_host.RunUntil(static () => Scene.Find<CardsShuffleButton>(inactive: true)!.isWanted, 3));
    }

    [Fact]
    public void WithoutAClockTheTableCanBeLeft()
    {
        Start(step: 5);
        WaitFor("CollectButton");
        ScreenManager.Close();
        ScreenManager.SetScreen("mainScreen", resetNavigation: true);
        m_host.SetNetwork(ServiceCondition.OFFLINE);
        ScreenManager.SetScreen(CardsShuffleManager.GetCurrentScreenName(), resetNavigation: true);
        m_host.RunSeconds(1);
        Press("CloseButton");
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen", 5));
        Assert.Equal((5, 2), (run.currentStep, run.runningCount));
    }

    [Fact]
    public void TheButtonJumpsWhenTheNextRunIsFree()
    {
        Start();
        run.lastTimePlayed = OnlineTimeManager.now;
        ScreenManager.SetScreen("mainScreen", resetNavigation: true);
        m_host.RunSeconds(1);
        run.lastTimePlayed -= TimeSpan.FromHours(12);
        Assert.True(m_host.RunUntil(static () => Scene.Find<CardsShuffleButton>()!.look!.animator.state == "CollectBtn", 1));
    }

    /// <summary>The cards lie there until noon. Whoever plays in the morning has had the last run, and isn't told to wait for another one.</summary>
    [Theory]
    [InlineData("2027-01-06 08:59", "2027-01-06 08:59", "2027-01-06 09:00")]
    [InlineData("2027-01-06 09:00", "2027-01-06 09:00", "2027-01-06 21:00")]
    [InlineData("2027-01-06 23:10", "2027-01-07 00:10", "2027-01-07 09:00")]
    [InlineData("2027-01-06 20:00", "2027-01-06 23:50", "")]
    [InlineData("2027-01-06 20:00", "2027-01-07 00:10", "2027-01-07 08:00")]
    [InlineData("2027-01-06 20:00", "2027-01-07 00:10", "", 5)]
    [InlineData("2027-01-07 09:10", "2027-01-07 09:10", null)]
    public void TheNextRunBeginsAtNineOrAfterTwelveHoursIfThereIsOne(string played, string seen, string? next, int step = 1)
    {
        Start();
        ScreenManager.SetScreen("mainScreen", resetNavigation: true);
        (run.startTime, run.endTime) = (new(2027, 1, 5), new(2027, 1, 7, 12, 0, 0));
        (run.lastTimePlayed, run.currentStep) = (Parse(played), step);
        OnlineTimeManager.offset += Parse(seen) - OnlineTimeManager.now;
        m_host.RunSeconds(0.2);
        Assert.Equal(next switch { null => CardsShuffleManager.Status.OVER, "" => CardsShuffleManager.Status.ACTIVE, _ => CardsShuffleManager.Status.COOLDOWN }, CardsShuffleManager.status);
        if (!string.IsNullOrEmpty(next))
            Assert.Equal(0, (Parse(next) - Parse(seen) - CardsShuffleManager.timeRemainingForNextAvailability).TotalMinutes, 1);

        static DateTime Parse(string time) => DateTime.Parse(time);
    }
}
