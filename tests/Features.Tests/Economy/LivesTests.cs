/*
 * Checks how lives are spent, given back, recharged and banked, with a PrizeGame whose clock and
 * frames the tests move by hand. xUnit makes a new instance of the class for each test case, so
 * each begins with its own game and Dispose ends it. Most tests spend lives through Take, then let
 * time pass in one of two ways: the host's clock is moved and the game restarted, or Clock is set
 * and a frame is run. The results are read from the profile's lives and from LivesManager.
 */
namespace Tumblebox.Tests;

public sealed class LivesTests : IDisposable
{
    static readonly TimeSpan INTERVAL = TimeSpan.FromMinutes(30);

    readonly PrizeGame m_game = new();

    public void Dispose() => m_game.Dispose();

    static ProfileLives lives => PrizeGame.lives;

    /// <summary>Begins as many levels.</summary>
    void Take(int count)
    {
        // Each attempt has to succeed, so the caller needs that many lives left or unlimited ones.
        for (var i = 0; i < count; i++)
            Assert.True(LivesManager.TryToTakeOneLife());
        // An unsettled life comes back when the game is left and started again, so without this
        // call the lives would not stay spent.
        LivesManager.Settle();
        m_game.host.RunFrames(1);
    }

    /// <summary>
    /// Two of five lives are gone, which leaves three. After 45 minutes one interval of 30 is
    /// complete and 15 minutes of the next are left; 75 minutes hold two intervals, which fills the
    /// lives and stops the countdown.
    /// </summary>
    [Theory]
    [InlineData(45, 4, 15)]
    [InlineData(75, 5, 0)]
    [InlineData(10, 3, 20)]
    public void LivesComeBackWhileTheGameIsClosed(int minutesAway, int count, int minutesLeft)
    {
        Take(2);
        Profile.Save();
        // The host's clock moves before the restart, so the time away is already over when the
        // saved profile is read.
        m_game.host.clock = Clock.utcNow.AddMinutes(minutesAway);
        m_game.Restart();
        Assert.Equal(count, lives.count);
        Assert.Equal(minutesLeft, LivesManager.timeToNextRecharge.TotalMinutes, 0.1);
    }

    [Fact]
    public void LivesComeBackWhileTheComputerSleeps()
    {
        Take(5);
        Assert.False(LivesManager.TryToTakeOneLife());
        // Nine hours hold 18 intervals, but recharging stops at five lives and leaves no
        // countdown.
        Clock.Set(Clock.utcNow.AddHours(9));
        m_game.host.RunFrames(1);
        Assert.Equal((5, TimeSpan.Zero), (lives.count, LivesManager.timeToNextRecharge));
    }

    [Fact]
    public void TheNextLifeTakesOneIntervalFromTheFirstOneSpent()
    {
        // Time passes with full lives first, so a countdown that began at the start of the game
        // would be 100 seconds short below.
        m_game.host.RunSeconds(100);
        Take(1);
        Assert.Equal(INTERVAL.TotalSeconds, LivesManager.timeToNextRecharge.TotalSeconds, 0.1);
        Take(1);
        m_game.host.RunSeconds(60);
        // The second life does not begin the countdown anew: 29 minutes are left for the first and
        // 30 more for the second.
        Assert.Equal(29 + 30, LivesManager.timeToFullRecharge.TotalMinutes, 0.1);
        // Whoever turns the clock back doesn't wait for ever.
        Clock.Set(Clock.utcNow.AddHours(-5));
        // Five hours back would stretch the wait to about five and a half hours; one frame later
        // it has to be a single interval again.
        m_game.host.RunFrames(1);
        Assert.Equal(INTERVAL, LivesManager.timeToNextRecharge);
    }

    [Fact]
    public void AWonLevelCostsNothing()
    {
        // Seven is more than recharging gives, so this also shows that a life given back is not
        // cut to five.
        lives.count = 7;
        Take(1);
        LivesManager.GiveLifeBack();
        Assert.Equal(7, lives.count);
        lives.count = 0;
        LivesManager.GiveUnlimitedLives(30);
        LivesManager.GiveUnlimitedLives(30);
        Assert.Equal(60, (lives.unlimitedEndTime - OnlineTimeManager.utcNow).TotalMinutes, 0.1);
        // With a count of zero this only succeeds through the unlimited time, and since no life
        // was taken, none may come back.
        Take(1);
        LivesManager.GiveLifeBack();
        Assert.Equal((0, true), (lives.count, LivesManager.isUsedUnlimitedLives));
    }

    [Fact]
    public void WhoClosesTheWindowBeforeTheLevelIsThereHasPaidNothing()
    {
        Take(1);
        // This second life is not settled: the count goes from five to four to three, and the
        // restart brings back one.
        Assert.True(LivesManager.TryToTakeOneLife());
        m_game.Leave();
        m_game.Restart();
        Assert.Equal(4, lives.count);
        // What has begun stays paid.
        m_game.Leave();
        m_game.Restart();
        Assert.Equal(4, lives.count);
    }

    [Fact]
    public void WhoNeverBoughtAnythingHasADayOfFreeLivesAtMost()
    {
        LivesManager.GiveUnlimitedLives(48 * 60);
        m_game.host.RunFrames(1);
        Assert.Equal(24, (lives.unlimitedEndTime - OnlineTimeManager.utcNow).TotalHours, 0.1);
        // One recorded purchase lifts the limit of a day, so 24 more hours add to the 24 that are
        // left.
        Profile.previousPurchases.Add("coinPack01", Clock.utcNow, 1, 1, "usd");
        LivesManager.GiveUnlimitedLives(24 * 60);
        m_game.host.RunFrames(1);
        Assert.Equal(48, (lives.unlimitedEndTime - OnlineTimeManager.utcNow).TotalHours, 0.1);
    }

    [Fact]
    public void HoursThatWereGivenAreNoFewerOnAJourney()
    {
        var boost = Profile.player.extraTime;
        LivesManager.GiveUnlimitedLives(120);
        boost.GiveUnlimited(120);
        WeeklyChallengeManager.GiveDoubleItemsReward(120);
        // The end times are compared with UTC after the zone has moved by nine hours; one kept in
        // local time would be far from two hours.
        Clock.zone = TimeZoneInfo.CreateCustomTimeZone("east", TimeSpan.FromHours(9), "", "");
        Assert.True(LivesManager.areUnlimited);
        Assert.All([lives.unlimitedEndTime, boost.unlimitedEndTime, Profile.weeklyChallenge.doubleItemsEndDate],
            static end => Assert.Equal(2, (end - OnlineTimeManager.utcNow).TotalHours, 0.01));
    }

    [Fact]
    public void SpareLivesFillUpWhatIsMissing()
    {
        lives.vouchers = [new(LifeVoucher.SourceType.TEAM_MATE, "Nora", 2), new(LifeVoucher.SourceType.REWARD, 1)];
        Take(1);
        // The argument is a position in the list, and two vouchers end at position 1.
        Assert.False(LivesManager.ConsumeVoucher(2));
        Assert.True(LivesManager.ConsumeVoucher(0));
        // What finds no room stays where it is.
        Assert.False(LivesManager.ConsumeVoucher(0));
        Assert.Equal((5, 2), (lives.count, LivesManager.livesBankBalance));
        Profile.Save();
        Profile.Load();
        Assert.Equal([(LifeVoucher.SourceType.TEAM_MATE, "Nora", 1), (LifeVoucher.SourceType.REWARD, "", 1)], lives.vouchers.Select(static v => (v.sourceType, v.sourceData, v.count)));
        // The second voucher has an empty source, which is left out of the saved data and still
        // reads back as an empty string.
        Assert.False(lives.Save(default)["vouchers"][1].Has("sourceData"));
    }

    [Fact]
    public void WaitingForLivesTakesNoMemory()
    {
        Take(2);
        lives.unlimitedEndTime = OnlineTimeManager.utcNow.AddHours(1);
        // These frames let whatever is allocated once happen before the measurement, while both a
        // recharge and unlimited time are running.
        m_game.host.RunFrames(200);
        Assert.Equal(0, Memory.CountTaken(() => m_game.host.RunFrames(100)));
    }
}
