/*
 * Asks a simulated server for rankings, team cards and holiday collections, and checks that the
 * JSON answers agree with each other. Tests put in their own results through the same requests,
 * such as a trophy total or a day's levels, and then read the lists again. Time is moved with
 * ServerGame.Travel or OnlineTimeManager.offset, and a holiday is set by replacing the static
 * delegate GameServer.findHoliday. xUnit creates an instance for each test case, so each case has
 * its own ServerGame, which Dispose ends.
 */
namespace Tumblebox.Tests;

public sealed class WorldRankingTests : IDisposable
{
    /// <summary>
    /// Noon on 28 June is inside the second quarter, and four days later it is 2 July, in the
    /// third. The season change and the holiday dates below are counted from here.
    /// </summary>
    static readonly DateTime JUNE = new(2030, 6, 28, 12, 0, 0, DateTimeKind.Utc);

    readonly ServerGame m_game = new(JUNE);

    public void Dispose() => m_game.Dispose();

    /// <summary>
    /// IndexOf gives -1 for a player who isn't in the list, so 0 means unranked and 1 is the first
    /// place.
    /// </summary>
    static int FindRank(JsonNode rows) => rows.Select(static row => row["user_light_id"].asInt).ToList().IndexOf(TeamsManager.userLightId) + 1;

    [Fact]
    public void ThePlayerStandsWhereTheMedalsSayAndANewQuarterBeginsAtNothing()
    {
        var rows = m_game.Get(ServerManager.GAME_LEADERBOARDS);
        Assert.Equal((200, 0), (rows.count, FindRank(rows)));
        var tenth = rows[9]["score"].asInt;
        // One point more than the tenth has. The season is the first day of the quarter as month,
        // day and year; read as a number it loses its leading zero and becomes the 4012030
        // expected below.
        m_game.Get(ServerManager.UPDATE_TROPHY, $$"""{"total": {{tenth + 1}}, "season": "04012030"}""");
        rows = m_game.Get(ServerManager.GAME_LEADERBOARDS);
        // The former tenth is now behind the player, which makes it place 10, or 9 if the ninth
        // has no more points either.
        Assert.InRange(FindRank(rows), 9, 10);
        Assert.Equal(rows.Select(static row => row["score"].asInt).OrderDescending(), rows.Select(static row => row["score"].asInt));
        Assert.InRange(FindRank(m_game.Get(ServerManager.GAME_LEADERBOARDS, """{"geo": 1}""")), 1, 10);

        ServerGame.Travel(TimeSpan.FromDays(4));
        // The new quarter doesn't know the player, while last season's list still does, at a place
        // that may have slipped as far as 25.
        Assert.Equal(0, FindRank(m_game.Get(ServerManager.GAME_LEADERBOARDS)));
        Assert.InRange(FindRank(m_game.Get(ServerManager.GAME_LEADERBOARDS, """{"last_season": 1}""")), 9, 25);
        // Even the new leader has less than the tenth had before, so the others have started again
        // too.
        Assert.True(m_game.Get(ServerManager.GAME_LEADERBOARDS)[0]["score"].asInt < tenth);
        var fame = m_game.Get(ServerManager.GAME_HALL_OF_FAME);
        // The hall of fame has the newest finished quarter first: April, then January.
        Assert.Equal((4012030, 1012030, 3), (fame[0]["datadate"].asInt, fame[1]["datadate"].asInt, fame[0]["leaders"].count));
        Assert.Equal(m_game.Get(ServerManager.GAME_LEADERBOARDS, """{"last_season": 1}""")[0]["nick"].asString, fame[0]["leaders"][0]["nick"].asString);
        Assert.Empty(m_game.host.errors);
    }

    /// <summary>
    /// Without a country the device language decides, so an empty one with "de" must give the list
    /// of DE. A known country outweighs the language: AT gives the same list with "de" as with
    /// "en".
    /// </summary>
    [Theory]
    [InlineData("", "en", "US")]
    [InlineData("", "de", "DE")]
    [InlineData("AT", "de", "AT")]
    public void ACountryHasAListOfItsOwnEvenIfNobodyKnowsWhich(string country, string language, string shown)
    {
        var list = Read(country, language);
        Assert.NotEqual(ReadIds(m_game.Get(ServerManager.GAME_LEADERBOARDS)), list);
        Assert.Equal(Read(shown, "en"), list);

        int[] Read(string country, string language)
        {
            m_game.Restart($$"""{"country": "{{country}}"}""");
            Device.language = language;
            var rows = m_game.Get(ServerManager.GAME_LEADERBOARDS, """{"geo": 1}""");
            // Players without a team have team_id 0, and no two of them may share a nick within a
            // list.
            var loners = rows.Where(static row => row["team_id"].asInt == 0).Select(static row => row["nick"].asString).ToList();
            Assert.Equal((200, loners.Count), (rows.count, loners.Distinct().Count()));
            return ReadIds(rows);
        }

        static int[] ReadIds(JsonNode rows) => [.. rows.Select(static row => row["user_light_id"].asInt)];
    }

    [Fact]
    public void ATeamHasTheSameScoreInTheRankingAndOnItsCard()
    {
        var best = m_game.Get(ServerManager.GAME_LEADERBOARDS_TEAMS)[0];
        var card = m_game.Get(ServerManager.READ_TEAM, $$"""{"team_id": {{best["team_id"].asInt}}}""");
        // The card is read second and may be up to 20 points ahead of the ranking, but not behind
        // it.
        Assert.InRange(card["team_score"].asInt, best["team_score"].asInt, best["team_score"].asInt + 20);
        Assert.Equal((best["team_name"].asString, best["team_badge"].asInt), (card["team_name"].asString, card["badge"].asInt));
    }

    [Fact]
    public void AllPlayersCollectTogetherAndNeverLess()
    {
        var (start, end) = (new DateTime(2030, 6, 20, 11, 0, 0), new DateTime(2030, 7, 11, 11, 0, 0));
        GameServer.findHoliday = () => (start, end);
        var sums = new List<int>();
        // From noon on 19 June, a day before the holiday, to 14 July, three days after its end.
        // The sum must therefore begin at 0 and may stand still at the end.
        for (var day = -9; day <= 16; day++)
        {
            OnlineTimeManager.offset = TimeSpan.FromDays(day);
            sums.Add(Sum());
        }
        // A list that equals its own sorted copy never falls; equal neighbours are allowed.
        Assert.Equal(sums.Order(), sums);
        Assert.Equal(0, sums[0]);
        Assert.InRange(sums[^1], 21_900_000, 26_000_000);

        // Back to 28 June, in the middle of the holiday, where what the player sends is added to
        // the common sum.
        OnlineTimeManager.offset = default;
        var before = Sum();
        m_game.Send(41, 6, ServerManager.COMMUNITY_COLLECTION_GAME_MODE, true);
        Assert.InRange(Sum() - before, 6, 2000);
        Assert.Equal(200, m_game.Get(ServerManager.GAME_LEADERBOARDS_PLAYERS_COMMUNITY).count);
        Assert.Equal(100, m_game.Get(ServerManager.GAME_LEADERBOARDS_TEAMS_COMMUNITY).count);

        int Sum() => m_game.Get(ServerManager.GAME_LEADERBOARDS_SUM_COMMUNITY)["holiday_items_sum"].asInt;
    }

    [Fact]
    public void WhoPlaysALotIsRankedByTheWholeHoliday()
    {
        const int DAYS = 17, LEVELS = 40, ITEMS = 3;
        var start = JUNE.AddHours(-1);
        // The holiday lasts 21 days, so all 17 days of play and the reading after them fall inside
        // it.
        GameServer.findHoliday = () => (start, start.AddDays(DAYS + 4));
        for (var day = 0; day < DAYS; day++)
        {
            Play(0);
            Play(ServerManager.COMMUNITY_COLLECTION_GAME_MODE);
            ServerGame.Travel(TimeSpan.FromDays(1));
        }
        var own = m_game.Get(ServerManager.GAME_LEADERBOARDS_PLAYERS_COMMUNITY).First(static row => row["user_light_id"].asInt == TeamsManager.userLightId);
        // 17 days of 40 levels with 3 stars make 2040. Twice as much is sent, once in each mode,
        // so only one of the modes may count, and the same levels count anew each day.
        Assert.Equal(DAYS * LEVELS * ITEMS, own["score"].asInt);

        void Play(int mode)
        {
            // Levels 100 to 139, the same ones in each call.
            var levels = string.Join(", ", Enumerable.Range(100, LEVELS).Select(static level => $$"""  "{{level}}": {"level": {{level}}, "score": 1, "stars": {{ITEMS}} }  """));
            m_game.Get(ServerManager.SEND_DATA, $$"""{"gamemode": {{mode}}, "levels": { {{levels}} } }""");
        }
    }
}
