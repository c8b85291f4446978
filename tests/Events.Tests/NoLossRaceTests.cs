/*
 * Tests the rules of the race below its screen: when it can be started, how wins are counted, lost
 * and frozen, and how opponents advance. GoTo sets the game's time in hours from START, while Wait
 * shifts only the online time on top of it. StartRace, Play and Win drive real levels, because a
 * level in play holds the player's wins back: the profile shows 0 until it is won. That rule
 * connects most of the tests on losing, quitting and finishing late.
 */
namespace Tumblebox.Tests;

using Status = NoLossRaceManager.Status;

public sealed class NoLossRaceTests : IDisposable
{
    /// <summary>A Thursday, as the week's races begin.</summary>
    static readonly DateTime START = new(2030, 5, 16, 11, 0, 0, DateTimeKind.Utc);

    readonly LevelGame m_game = new(hasScreen: true);

    static ProfileNoLossRace race => Profile.noLossRace;

    public void Dispose() => m_game.Dispose();

    void GoTo(double hours)
    {
        m_game.GoTo(START.AddHours(hours), 60);
        NoLossRaceManager.RefreshStatus();
    }

    /// <summary>In a race against opponents who take their time.</summary>
    void StartRace(double hours = 1)
    {
        GoTo(hours);
        // Set before the race starts, so that no opponent reaches the target while the player is
        // busy with levels.
        Config.SetValue("noLossRace.botsDurationMultiplierTier1", 100f);
        Assert.True(NoLossRaceManager.TryStartNewRace());
        NoLossRaceManager.RefreshStatus();
        Assert.Equal(Status.ACTIVE, NoLossRaceManager.status);
        // Leaves the player inside a level, so a test can go on with Win directly.
        Play();
    }

    void Play()
    {
        ScreenManager.SetScreen("game");
        m_game.host.RunFrames(2);
        Assert.True(m_game.RunUntil(Level.State.GAME_ON));
    }

    void Win()
    {
        m_game.level.CheatWin();
        Assert.True(m_game.RunUntil(Level.State.VICTORY));
        m_game.host.RunSeconds(1);
        // Leaves the victory screen; another Play is needed before the next Win.
        m_game.Tap("ContinueButton");
    }

    /// <summary>
    /// Adds up over several calls, and leaves the device's clock where GoTo put it.
    /// </summary>
    void Wait(double minutes)
    {
        OnlineTimeManager.offset += TimeSpan.FromMinutes(minutes);
        m_game.host.RunFrames(2);
    }

    /// <summary>
    /// Packs what is known of each player into one string, so that a whole race can be compared
    /// before and after a restart.
    /// </summary>
    static string[] GetStandings() => [.. NoLossRaceManager.GetPlayers().Select(static p => $"{p.rank} {p.name} {p.badge} {p.inTeam} {p.score}")];

    [Fact]
    public void EachWeekHasThreeDaysOfRaces()
    {
        GoTo(-1);
        (double hours, Status status)[] course = [(-1, Status.NON_ACTIVE), (0.1, Status.PENDING), (71.99, Status.PENDING), (72.1, Status.NON_ACTIVE), (7 * 24 + 0.1, Status.PENDING)];
        foreach (var (hours, status) in course)
        {
            ServerClock.GoTo(START.AddHours(hours));
            m_game.host.RunFrames(2);
            // The tuple is evaluated from left to right: the status is read before the attempt to
            // start changes it. Forget runs only if the start succeeded, and its reset lets the
            // next row find a race pending instead of active.
            Assert.Equal((hours, status, status == Status.PENDING), (hours, NoLossRaceManager.status, NoLossRaceManager.TryStartNewRace() && Forget()));
        }

        static bool Forget()
        {
            // A race ends with the three days of its week, not three days after the player joined.
            Assert.True(race.endTime - race.lastEventStartTime == TimeSpan.FromDays(3) && race.startTime >= race.lastEventStartTime);
            NoLossRaceManager.ResetRace(false);
            return true;
        }
    }

    [Fact]
    public void WinsInARowLeadToTheNextTierAndANewWeekToTheFirst()
    {
        StartRace();
        foreach (var wins in new[] { 1, 2, 3 })
        {
            // During the second level, for example, the local count is 1 while the profile holds
            // 0. Winning writes 2 into the profile.
            Assert.Equal((wins - 1, 0), (NoLossRaceManager.GetLocalConsecutiveWins(), race.consecutiveWins));
            Win();
            Assert.Equal((wins, true), (race.consecutiveWins, NoLossRaceManager.isCollectedOnLastLevel));
            if (wins < 3)
                Play();
        }
        m_game.host.RunFrames(2);
        // The player's rank counts from 0, whereas the report below calls the winner 1 and the
        // first tier 1.
        Assert.Equal((true, 0, 3), (NoLossRaceManager.isUserWin(), NoLossRaceManager.GetUserRank(true), race.finalResults[0]));
        var report = m_game.GetReport("race");
        Assert.Equal(("ended", 1, 1, 3), (report["raceAction"], report["raceResult"], report["raceTier"], report["userRaceProgress"]));

        // Only a reset after a win raises the tier: the next target is 4 instead of 3. The reset
        // after a loss keeps both the tier and its count of attempts, and a new week clears both.
        NoLossRaceManager.ResetRace(isUserWin: true);
        GoTo(2);
        Assert.True(NoLossRaceManager.TryStartNewRace());
        Assert.Equal((1, 4, 1), (race.tieridx, race.target, race.attempsInCurrentTier));
        NoLossRaceManager.ResetRace(isUserWin: false);
        Assert.Equal((1, 1), (race.tieridx, race.attempsInCurrentTier));
        GoTo(7 * 24 + 1);
        Assert.Equal((true, 0, 0), (NoLossRaceManager.IsIntroPopupState(), race.tieridx, race.attempsInCurrentTier));
    }

    [Fact]
    public void WhoeverLeavesALevelSailsHome()
    {
        StartRace();
        Win();
        Play();
        Assert.Equal(1, NoLossRaceManager.GetLocalConsecutiveWins());
        // The game is killed, and comes back.
        m_game.Restart();
        GoTo(1.1);
        Assert.Equal((Status.ACTIVE, 0), (NoLossRaceManager.status, NoLossRaceManager.GetLocalConsecutiveWins()));
        Play();
        Win();
        Play();
        NoLossRaceManager.OnLevelLost();
        Assert.Equal(0, NoLossRaceManager.GetLocalConsecutiveWins());
    }

    [Fact]
    public void ALevelThatIsWonAfterTheDaysOfTheRaceComesTooLate()
    {
        StartRace(hours: 71);
        Win();
        // One win short of the target of 3, so the level that follows would decide the race.
        race.consecutiveWins = 2;
        Play();
        // From hour 71 this leads to 72.5, half an hour after the races close. The win that
        // follows is ignored and the result stays at 2.
        Wait(90);
        Win();
        Assert.Equal((Status.OVER, 2, 2, false), (NoLossRaceManager.status, race.consecutiveWins, race.finalResults[0], race.isUserWin));
    }

    [Fact]
    public void OnlyWhatHasBeenWonCanBeLost()
    {
        StartRace();
        Assert.False(IsAtStake());
        Win();
        Play();
        Assert.True(IsAtStake());
        // Nobody is spared the loss for want of a connection.
        m_game.host.SetNetwork(ServiceCondition.OFFLINE);
        Assert.True(IsAtStake());

        // Opens the quit popup, notes whether it warns of losing the race, and closes it again so
        // that the level can go on.
        static bool IsAtStake()
        {
            PopupManager.Show("levelQuitConfirmation", null, "levelBadge", Level.Badge.NONE);
            var isAtStake = PopupManager.GetCurrentPopup()!.sceneObject.FindChild("NoLossRaceIllustration")!.activeSelf;
            PopupManager.Close();
            return isAtStake;
        }
    }

    [Fact]
    public void WhoWouldLoseATripAndARaceIsToldOfTheTrip()
    {
        StartRace();
        Win();
        Config.SetValue("firstTryChallenge.minimumLevel", 1);
        var trip = Profile.firstTryChallenge;
        (trip.challengeStartTime, trip.challengeEndTime, trip.consecutiveWins) = (START.AddHours(-10), START.AddHours(20), 3);
        FirstTryChallengeManager.RefreshStatus(true);
        Play();
        PopupManager.Show("levelQuitConfirmation", null, "levelBadge", Level.Badge.NONE);
        m_game.host.RunSeconds(1);
        List<string> told = [];
        // Confirms one warning after another until no popup is left, noting which pictures each
        // one showed. Joining them means that a race picture beside the trip's would change the
        // text and fail the comparison.
        for (; PopupManager.showing; m_game.Tap("ConfirmButton"))
            told.Add(string.Join(' ', new[] { "FirstTryChallengeIllustration", "NoLossRaceIllustration", "LostItems" }.Where(IsSeen)));
        Assert.Equal(["FirstTryChallengeIllustration", "LostItems"], told.Take(2));

        static bool IsSeen(string part)
        {
            var picture = PopupManager.GetCurrentPopup()!.sceneObject.FindChild(part)!;
            // A picture can be active and still be faded out, so both are checked.
            return picture.activeSelf && picture.Get<CanvasGroup>()!.alpha > 0;
        }
    }

    [Fact]
    public void WithoutTheClockAWinIsKeptButDoesNotCount()
    {
        StartRace();
        Win();
        Play();
        m_game.host.SetNetwork(ServiceCondition.OFFLINE);
        Win();
        // The win from before the level is given back, but the one made offline isn't added: 1,
        // not 2.
        Assert.Equal((1, false), (race.consecutiveWins, NoLossRaceManager.isCollectedOnLastLevel));
    }

    [Fact]
    public void AfterARestartItIsTheSameRaceAndItsResultStays()
    {
        // Starts the race without StartRace, whose slow opponents would not finish in time.
        GoTo(1);
        Assert.True(NoLossRaceManager.TryStartNewRace());
        NoLossRaceManager.RefreshStatus();
        Wait(20);
        var before = GetStandings();
        Assert.Equal(5, before.Length);
        // Another seed after the restart shows that the opponents come from what was saved and
        // aren't drawn again.
        m_game.host.seed++;
        m_game.Restart();
        // Hour 1 plus 20 minutes, the same moment at which the standings were taken.
        GoTo(1 + 1 / 3.0);
        Assert.Equal(before, GetStandings());

        // Somebody arrives while a level holds the player's wins back.
        race.consecutiveWins = 2;
        Play();
        var lost = NoLossRaceManager.GetActiveRaceWillLostTime();
        // Goes five hours beyond the moment when an opponent arrives. The race must still be
        // recorded as finished at that moment, not when the game noticed, with the player's 2 wins
        // back in the profile.
        Wait((lost - OnlineTimeManager.utcNow).TotalMinutes + 300);
        Assert.Equal((Status.OVER, lost, 2, false), (NoLossRaceManager.status, race.raceFinishedTime, race.consecutiveWins, race.isUserWin));
        var after = GetStandings();
        Assert.Single(NoLossRaceManager.GetPlayers(), static p => p.score == race.target);
        Win();
        m_game.Restart();
        // Long after the race days, at hour 100, the late win and the second restart have changed
        // nothing in the result.
        GoTo(100);
        Assert.Equal((Status.OVER, 2), (NoLossRaceManager.status, race.consecutiveWins));
        Assert.Equal(after, GetStandings());
    }

    [Fact]
    public void NoTwoOpponentsHaveOneName()
    {
        GoTo(1);
        for (var races = 0; races < 300; races++)
        {
            // Each race starts a minute later than the last. All 300 take five hours, which stays
            // within the three days.
            Wait(1);
            Assert.True(NoLossRaceManager.TryStartNewRace());
            Assert.Distinct(NoLossRaceManager.GetPlayers().Select(static player => player.name));
            NoLossRaceManager.ResetRace(false);
        }
    }

    [Fact]
    public void AnOpponentStartsAnewAfterEachLoss()
    {
        var bot = new NoLossRaceBot("Otter", 7, true, 5, 60, TimeSpan.FromMinutes(3), 2, 2, 2);
        bot.AddLossPoint(50);
        // The duration grows from 60 to 30 + 60 = 90 minutes with the first loss, and to 81 + 60 =
        // 141 with the second.
        bot.AddLossPoint(90);
        // After half of 60 minutes, and after 90 % of the 90 that it would take then.
        Assert.Equal((141f, 2), (bot.GetFinalDuration(), bot.numOfLosses));
        // One score a minute from 0 to 141, so the index is the minute.
        var scores = Enumerable.Range(0, 142).Select(minute => bot.GetScore(START, START.AddMinutes(minute))).ToArray();
        // The losses fall at minutes 30 and 81: the old score still stands there and is 0 a minute
        // later. The target of 5 is reached only at the very end, with 4 at minute 140.
        Assert.Equal([0, 1, 0, 1, 0, 1, 5], new[] { 2, 3, 31, 34, 82, 85, 141 }.Select(minute => scores[minute]));
        Assert.Equal((2, 4, 4), (scores[30], scores[81], scores[140]));
    }

    [Fact]
    public void WithoutDataThereIsNoRace()
    {
        GoTo(1);
        // Hour 1 lies within the race days, so the missing targets alone keep the race from being
        // offered.
        Config.SetRawEntry("noLossRace.tiersTarget", JsonNode.NewArray());
        NoLossRaceManager.RefreshStatus();
        m_game.host.RunFrames(2);
        Assert.Equal((Status.NON_ACTIVE, false), (NoLossRaceManager.status, NoLossRaceManager.TryStartNewRace()));
        Assert.Empty(m_game.host.errors);
    }

    [Fact]
    public void NamesAreShortWords()
    {
        Assert.Equal(577, NoLossRaceBotsData.BOT_NAMES.Length);
        // Three to eight letters, the first a capital; further capitals are allowed, spaces and
        // digits are not.
        Assert.All(NoLossRaceBotsData.BOT_NAMES, static name => Assert.Matches("^[A-Z][A-Za-z]{2,7}$", name));
    }
}
