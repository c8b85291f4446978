namespace Tumblebox.Tests;

public sealed class TournamentTests : IDisposable
{
    /// <summary>A Sunday, as the tournament begins.</summary>
    static readonly DateTime START = new(2030, 5, 19, 11, 0, 0, DateTimeKind.Utc);

    readonly LevelGame m_game = new();

    static ProfileStarTournament record => Profile.starTournament;

    public void Dispose() => m_game.Dispose();

    /// <summary>Somebody who may take part, so many hours after the beginning.</summary>
    void GoTo(double hours)
    {
        m_game.GoTo(START.AddHours(hours), 40);
        StarTournamentManager.RefreshStatus();
    }

    void Win()
    {
        m_game.Play(new("JSON/Levels/easy1.json"));
        m_game.level.CheatWin();
        Assert.True(m_game.RunUntil(Level.State.VICTORY));
    }

    static string[] GetStandings() => [.. StarTournamentManager.tournament.GetPlayers()!.Select(static p => $"{p.rank} {p.name} {p.score} {p.rewards?.Length}")];

    [Fact]
    public void AfterARestartTheSameOpponentsHaveTheSameScores()
    {
        GoTo(30);
        Win();
        var before = GetStandings();
        Assert.Equal(61, before.Length);
        Assert.Equal((3, 2), (record.starsCollected, record.userJoinTimeGroup));
        var chance = Rng.state;
        StarTournamentManager.RefreshStatus();
        Assert.Equal(chance, Rng.state);
        m_game.host.seed++;
        m_game.Restart();
        GoTo(30);
        Assert.Equal(before, GetStandings());
        Assert.Empty(m_game.host.errors);
    }

    [Fact]
    public void ItRunsForTwoDaysAndNobodyJoinsInTheLastHours()
    {
        GoTo(-0.1);
        (double hours, StarTournamentManager.Status status)[] course =
        [
            (0.1, StarTournamentManager.Status.ACTIVE), (41.9, StarTournamentManager.Status.ACTIVE), (42.1, StarTournamentManager.Status.FORCE_LOCKED),
            (48.1, StarTournamentManager.Status.NO_EVENT_AVAILABLE), (7 * 24 + 0.1, StarTournamentManager.Status.ACTIVE),
        ];
        Assert.Equal(StarTournamentManager.Status.NO_EVENT_AVAILABLE, StarTournamentManager.status);
        foreach (var (hours, status) in course)
        {
            ServerClock.GoTo(START.AddHours(hours));
            m_game.host.RunFrames(2);
            Assert.Equal((hours, status), (hours, StarTournamentManager.status));
        }
        Assert.Equal(START.AddDays(7), record.startTime);
        Assert.Equal(START.AddDays(14), StarTournamentManager.GetNextEventTiming(true).startTime);
    }

    [Theory]
    [InlineData(41.9, 42.1, 0, StarTournamentManager.Status.FORCE_LOCKED)]
    [InlineData(47.9, 48.1, 3, StarTournamentManager.Status.OVER)]
    public void ALevelThatIsWonTooLateDoesNotCount(double begun, double won, int stars, StarTournamentManager.Status afterwards)
    {
        GoTo(begun);
        record.starsCollected = stars;
        m_game.Play(new("JSON/Levels/easy1.json"));
        ServerClock.GoTo(START.AddHours(won));
        m_game.host.RunFrames(2);
        m_game.level.CheatWin();
        Assert.True(m_game.RunUntil(Level.State.VICTORY));
        Assert.Equal((afterwards, stars, false), (StarTournamentManager.status, record.starsCollected, StarTournamentManager.tournament.isCollectedOnLastLevel));
    }

    [Fact]
    public void AClockThatIsPutBackDuringALevelEndsNothing()
    {
        GoTo(100);
        m_game.Play(new("JSON/Levels/easy1.json"));
        GoTo(1);
        m_game.host.RunFrames(2);
        var saves = 0;
        Profile.OnPreSave += () => saves++;
        m_game.host.RunFrames(10);
        Assert.Equal((StarTournamentManager.Status.ACTIVE, 0), (StarTournamentManager.status, saves));
    }

    [Fact]
    public void AnEndThatCameTooEarlyDecidesNothing()
    {
        GoTo(40);
        record.starsCollected = 1;
        // The player's clock is ahead for a while.
        GoTo(49);
        GoTo(41);
        record.starsCollected = 400;
        GoTo(49);
        Assert.Equal((0, 400), (record.finalRank, record.finalStars));
    }

    [Theory]
    [InlineData(14, 2, 3)]
    [InlineData(15, 2, 2)]
    [InlineData(26, 2, 1)]
    [InlineData(0, 4, 4)]
    [InlineData(-1, 2, 2)]
    public void TheLastPlaceDecidesTheLeague(int finalRank, int before, int after)
    {
        (record.finalRank, record.league) = (finalRank, before);
        GoTo(1);
        Assert.Equal((after, -1), (record.league, record.finalRank));
    }

    [Fact]
    public void WhoDoesNotWantANameIsLeftAlone()
    {
        GoTo(1);
        (record.showedPopupForFirstUnlocked, record.showedPopupForFirstWin, record.starsCollected) = (true, true, 12);
        Assert.Equal([true, false, false], Enumerable.Range(0, 3).Select(static _ => StarTournamentManager.HandleAutoActions(0)));
        record.starsCollected = 51;
        Assert.True(StarTournamentManager.IsGoingToShowPopup(0));
    }

    [Fact]
    public void AnOpponentClimbsToItsGoalWhichIsLowerForLateComers()
    {
        var end = START.AddHours(48);
        var bot = new StarTournamentBot("Otter", 30, TimeSpan.FromHours(5), TimeSpan.FromHours(3), 2, 3);
        var scores = Enumerable.Range(0, 49).Select(hour => bot.GetScore(START, end, START.AddHours(hour), START)).ToArray();
        Assert.Equal([0, 1, 30, 30], [scores[4], scores[5], scores[45], scores[48]]);
        Assert.Equal(scores.Order(), scores);
        // Slowly at first, then quickly: no straight line.
        Assert.True(scores[10] < 5 && scores[25] > 15);
        Assert.Equal([30, 20, 10], new[] { 10, 20, 40 }.Select(join => bot.GetScore(START, end, end, START.AddHours(join))));
        // It is there in time for them, too, and doesn't leap past them at the last moment.
        Assert.Equal([1, 20], new[] { 33, 44.9 }.Select(hour => bot.GetScore(START, end, START.AddHours(hour), START.AddHours(32))));
        Assert.Equal([3, 8], new[] { 42.5, 43.5 }.Select(hour => bot.GetScore(START, end, START.AddHours(hour), START.AddHours(42))));
    }

    [Fact]
    public void AmongEqualsThePlayerComesFirst()
    {
        StarTournamentPlayer[] players = [new("Ben", 4), new("Ada", 4), new("Zoe", 4, isUser: true), new("Max", 5)];
        Assert.Equal(["Max", "Zoe", "Ada", "Ben"], players.Order().Select(static p => p.name));
    }
}
