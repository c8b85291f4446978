/*
 * Checks the star tournament: who the opponents are, how their scores grow with time and how ties
 * are ordered. The first test plays a whole game, where GoTo sets the clock and Win earns stars,
 * and compares the standings before and after a restart. The other two need no running game and
 * work directly on a bot and on a list of players.
 */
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
        Profile.progress.level = 40;
        Config.Set("starTournament.enabled", true);
        // The clock has to be ready before it is shifted, and the status is refreshed last so that
        // it sees the level, the setting and the new time.
        Assert.True(m_game.host.RunUntil(static () => OnlineTimeManager.ready));
        // The offset grows by the gap between the wanted time and the present one, so calling this
        // again lands on the same hour.
        OnlineTimeManager.offset += START.AddHours(hours) - OnlineTimeManager.utcNow;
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
        // A refresh must not draw random numbers, or it would alter whatever chance decides next.
        Assert.Equal(chance, Rng.state);
        // With another seed, newly drawn opponents would differ, so equal standings mean that they
        // don't hang on the host's seed.
        m_game.host.seed++;
        m_game.Restart();
        GoTo(30);
        Assert.Equal(before, GetStandings());
        Assert.Empty(m_game.host.errors);
    }

    [Fact]
    public void AnOpponentClimbsToItsGoalWhichIsLowerForLateComers()
    {
        var end = START.AddHours(48);
        var bot = new StarTournamentBot("Otter", 30, TimeSpan.FromHours(5), TimeSpan.FromHours(3), 2, 3);
        var scores = Enumerable.Range(0, 49).Select(hour => bot.GetScore(START, end, START.AddHours(hour), START)).ToArray();
        // The bot scores its first point 5 hours after the start and reaches its goal of 30 at
        // hour 45, 3 hours before the end.
        Assert.Equal([0, 1, 30, 30], [scores[4], scores[5], scores[45], scores[48]]);
        Assert.Equal(scores.Order(), scores);
        // Slowly at first, then quickly: no straight line.
        Assert.True(scores[10] < 5 && scores[25] > 15);
        // Joining at hour 10, 20 or 40 lowers the goal from 30 to 20 and then 10, so a late player
        // can still catch up.
        Assert.Equal([30, 20, 10], new[] { 10, 20, 40 }.Select(join => bot.GetScore(START, end, end, START.AddHours(join))));
    }

    [Fact]
    public void AmongEqualsThePlayerComesFirst()
    {
        StarTournamentPlayer[] players = [new("Ben", 4), new("Ada", 4), new("Zoe", 4, isUser: true), new("Max", 5)];
        // The higher score leads, then the user, then the name in alphabetical order, which puts
        // Ada before Ben.
        Assert.Equal(["Max", "Zoe", "Ada", "Ben"], players.Order().Select(static p => p.name));
    }
}
