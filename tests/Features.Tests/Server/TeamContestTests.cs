/*
 * Checks the server's rules for team events by asking it directly, without home or its popups.
 * Each test joins or founds a team, sends won levels, moves the clock with GoTo and reads the JSON
 * that comes back. The chest and the battle share the member status, and the event's unix_time
 * later serves as the key to its history. Restarts in between show what the server has stored and
 * what the client still has to deliver.
 */
namespace Tumblebox.Tests;

/// <summary>A week with a team: the chest from Monday, the battle from Friday.</summary>
public sealed class TeamContestTests : IDisposable
{
    /// <summary>
    /// Day numbers in GoTo count from this hour, 13:00 UTC: 2.5 is Thursday 01:00 and 4 is Friday
    /// 13:00.
    /// </summary>
    static readonly DateTime MONDAY = new(2030, 5, 20, 13, 0, 0, DateTimeKind.Utc);

    readonly ServerGame m_game = new(MONDAY);

    public void Dispose() => m_game.Dispose();

    /// <summary>
    /// Goes to a fixed moment of the week, whatever the clock shows now; calling it twice with the
    /// same number does not add up.
    /// </summary>
    static void GoTo(double days) => ServerClock.GoTo(MONDAY.AddDays(days));

    /// <summary>
    /// Single throws if the player is missing from the members or is listed twice.
    /// </summary>
    static JsonNode FindPlayer(JsonNode chest) => chest["members"].Single(static member => member["is_my_user"].asBool);

    [Fact]
    public void ThePlayersKeysAndSwordsCountAndAreStillThereAWeekLater()
    {
        m_game.Join();
        var before = m_game.Get(ServerManager.TEAM_CHEST_STATUS);
        for (var i = 0; i < 20; i++)
            m_game.Send(41 + i, 3, ServerManager.TEAM_CHEST_GAME_MODE, true);
        var chest = m_game.Get(ServerManager.TEAM_CHEST_STATUS);
        // 20 levels with 3 stars each make 60 keys.
        Assert.Equal((60, true), (FindPlayer(chest)["stars"].asInt, FindPlayer(chest)["is_participating"].asBool));
        // The team's sum grows by the player's 60, and by at most 15 from the others in the
        // meantime.
        Assert.InRange(chest["chest_collected"].asInt, before["chest_collected"].asInt + 60, before["chest_collected"].asInt + 75);
        Assert.Equal(chest["members"].Select(static member => member["stars"].asInt).OrderDescending(), chest["members"].Select(static member => member["stars"].asInt));
        // The goal divides evenly by three, as one third of it opens each chest.
        Assert.Equal(0, chest["chest_goal"].asInt % 3);
        // Asked with Ask, because Get fails the test on a code that is no success, and here that
        // code is the expected answer.
        Assert.Equal(ServerManager.NO_BATTLE, m_game.Ask(ServerManager.TEAM_BATTLE_STATUS).code);

        GoTo(3.5);
        // On Friday at 01:00 the status still belongs to the same chest.
        Assert.Equal(chest["unix_time"].asLong, m_game.Get(ServerManager.TEAM_CHEST_STATUS)["unix_time"].asLong);

        GoTo(4);
        m_game.Send(62, 3, isContest: true);
        m_game.Send(63, 2, isContest: true);
        var members = m_game.Get(ServerManager.TEAM_CHEST_STATUS);
        // During the battle the same request reports swords: 3 + 2 = 5. The special value in
        // chest_goal tells the client that these members belong to a battle and not to a chest.
        Assert.Equal((ServerManager.TEAM_BATTLE_INDICATOR, 5), (members["chest_goal"].asLong, FindPlayer(members)["stars"].asInt));
        var battle = m_game.Get(ServerManager.TEAM_BATTLE_STATUS);
        Assert.Equal((20, members["unix_time"].asLong), (battle["teams"].count, battle["unix_time"].asLong));
        // The members' sum and the own team's entry in the battle come from two requests and must
        // agree.
        Assert.Equal(members["chest_collected"].asInt, battle["teams"].Single(static team => team["is_my_team"].asBool)["battle_collected"].asInt);

        GoTo(10);
        m_game.Restart();
        // The restart sets up a new clock manager, so the jump is made again.
        GoTo(10);
        var history = $$"""{"unix_time": {{chest["unix_time"].asLong}}, "team_id": {{TeamsManager.teamId}}}""";
        Assert.Equal(60, FindPlayer(m_game.Get(ServerManager.TEAM_CHEST_HISTORY, history))["stars"].asInt);
        history = $$"""{"unix_time": {{battle["unix_time"].asLong}}, "team_id": {{TeamsManager.teamId}}}""";
        Assert.Equal(5, FindPlayer(m_game.Get(ServerManager.TEAM_CHEST_HISTORY, history))["stars"].asInt);
        Assert.Equal(20, m_game.Get(ServerManager.TEAM_BATTLE_HISTORY, history)["teams"].count);
        Assert.Empty(m_game.host.errors);
    }

    /// <summary>What the server wouldn't take comes later, unless it may have arrived, or would count for the next chest.</summary>
    [Theory]
    [InlineData(ServiceCondition.FAILING, 0.1, 3)]
    [InlineData(ServiceCondition.OFFLINE, 0.1, 3)]
    [InlineData(ServiceCondition.SLOW, 0.1, 3)]
    [InlineData(ServiceCondition.FAILING, 7, 0)]
    public void KeysReachTheChestOnce(ServiceCondition condition, double days, int keys)
    {
        m_game.Join();
        // A team_id of 0 asks for the player's own team. Join spoke to the server alone, so the
        // client's manager has to be told the id.
        TeamsManager.teamId = m_game.Get(ServerManager.READ_TEAM, """{"team_id": 0}""")["team_id"].asInt;
        // The client has to know the running chest before the connection goes bad, so that it can
        // tell later which one the keys were for.
        TeamChestManager.TeamChestStatus(null, false);
        m_game.host.RunSeconds(0.5);
        ServiceSettings.Set("server", condition);
        TeamChestManager.SendData(41, 1, 3);
        m_game.host.RunSeconds(10);
        // Restarting with the default services also ends the disturbance. The keys survive only if
        // they were stored.
        m_game.Restart();
        GoTo(days);
        // The first round gives the keys time to arrive, the second shows that they are not sent
        // again: 3 stays 3.
        for (var i = 0; i < 2; i++)
        {
            m_game.host.RunSeconds(35);
            Assert.Equal(keys, FindPlayer(m_game.Get(ServerManager.TEAM_CHEST_STATUS))["stars"].asInt);
        }
        // Keys that came too late are dropped, not kept waiting, so the queue is empty in every
        // case.
        Assert.Empty(Profile.server.unsentResults);
        Assert.Empty(m_game.host.errors);
    }

    [Fact]
    public void WhoJoinsOnTheLastDayOnlyWatches()
    {
        GoTo(2.5);
        m_game.Join();
        // On Thursday at 01:00 the chest is still running, but a newcomer no longer takes part in
        // it.
        Assert.False(FindPlayer(m_game.Get(ServerManager.TEAM_CHEST_STATUS))["is_participating"].asBool);
    }

    [Fact]
    public void APlayersOwnTeamFillsOverTheWeeksAndHearsItsFounder()
    {
        var founded = m_game.Get(ServerManager.CREATE_TEAM,
            """{"team_name": "Duck Patrol", "description": "Quack.", "badge": 7, "required_level": 35, "init_teams": {"nick": "Zappo", "level": 40}}""");
        Assert.Equal((1, "Duck Patrol"), (Read()["members"].count, Read()["team_name"].asString));
        // The search accepts the beginning of a name and ignores case.
        Assert.Equal(founded["team_id"].asInt, m_game.Get(ServerManager.TEAM_SEARCH, """{"search_term": "duck pat", "limit": 50}""")[0]["team_id"].asInt);
        for (var day = 1; day < 6; day++)
        {
            // Nobody needs lives before having joined.
            GoTo(day);
            var chat = m_game.Get(ServerManager.TEAM_CHAT_READ, """{"limit": 100}""");
            // For each request for lives, no text from the same nick may be newer than the
            // request.
            Assert.All(chat.Where(static row => row["msg_type"].asString == "askfor"), ask => Assert.DoesNotContain(chat,
                row => row["msg_type"].asString == "text" && row["nick"].asString == ask["nick"].asString && row["created"].asLong > ask["created"].asLong));
        }
        GoTo(14);
        var members = Read()["members"];
        Assert.InRange(members.count, 8, 25);
        Assert.NotEqual(0, m_game.Get(ServerManager.TEAM_CHAT_READ, """{"limit": 100}""").count);

        var other = members.First(static member => member["nick"].asString != "Zappo")["uid"].asInt;
        m_game.Get(ServerManager.TEAM_KICK, $$"""{"uid": {{other}}}""");
        m_game.Get(ServerManager.UPDATE_TEAM, """{"description": "Quack, quack.", "badge": 8, "required_level": 50}""");
        // The removal and the new settings have to be in the server's stored book to outlast this.
        m_game.Restart();
        GoTo(14.1);
        Assert.DoesNotContain(Read()["members"], member => member["uid"].asInt == other);
        Assert.Equal(("Quack, quack.", 8, 50), (Read()["description"].asString, Read()["badge"].asInt, Read()["required_level"].asInt));

        // Whoever was put out isn't back as soon as the founder looks away, let alone leads the team.
        var team = founded["team_id"].asInt;
        m_game.Get(ServerManager.LEAVE_TEAM);
        // Asked by id, since 0 no longer leads to this team once the founder has left.
        var left = m_game.Get(ServerManager.READ_TEAM, $$"""{"team_id": {{team}}}""");
        Assert.NotEqual(other, left["owner_light_id"].asInt);
        Assert.DoesNotContain(left["members"], member => member["uid"].asInt == other);
        // The team has required level 50 since the update, so the founder returns with 60 and not
        // with the 40 of the beginning.
        m_game.Get(ServerManager.JOIN_TEAM, $$"""{"team_id": {{team}}, "init_teams": {"nick": "Zappo", "level": 60} }""");
        Assert.DoesNotContain(Read()["members"], member => member["uid"].asInt == other);

        // Somebody else takes the place, and stays.
        foreach (var day in (double[])[18.5, 120, 500])
        {
            GoTo(day);
            Assert.DoesNotContain(Read()["members"], member => member["uid"].asInt == other);
            // The successor's uid is the old one plus 1,000,000, so 345 would be followed by
            // 1,000,345. By day 500 that member may have gone too; the one who was put out must
            // still be absent.
            if (day < 500)
                Assert.Contains(Read()["members"], member => member["uid"].asInt == other + 1_000_000);
        }
        Assert.Empty(m_game.host.errors);

        // Asks the server anew at each call, and needs the player to be in a team.
        JsonNode Read() => m_game.Get(ServerManager.READ_TEAM, """{"team_id": 0}""");
    }
}
