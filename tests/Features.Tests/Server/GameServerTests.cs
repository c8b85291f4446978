namespace Tumblebox.Tests;

public sealed class GameServerTests : IDisposable
{
    readonly ServerGame m_game = new();

    public void Dispose() => m_game.Dispose();

    [Fact]
    public void ATeamIsFoundJoinedAndKeptOverAKill()
    {
        var rows = m_game.Get(ServerManager.TEAM_LIST, """{"offset": 0, "limit": 50, "lvl": 40}""");
        Assert.Equal(50, rows.count);
        Assert.All(rows, static row => Assert.True(row["required_level"].asInt <= 41 && row["members_total"].asInt < row["members_max"].asInt));
        var next = m_game.Get(ServerManager.TEAM_LIST, """{"offset": 50, "limit": 50, "lvl": 40}""");
        Assert.Empty(rows.Select(static row => row["team_id"].asInt).Intersect(next.Select(static row => row["team_id"].asInt)));

        var team = m_game.Join();
        m_game.Restart();
        Assert.Equal(team, TeamsManager.teamId);
        var own = m_game.Get(ServerManager.READ_TEAM, """{"team_id": 0}""");
        Assert.Equal(own["members_total"].asInt, own["members"].count);
        Assert.Contains(own["members"], static member => member["nick"].asString == "Ida" && member["lvl"].asInt == 40);

        m_game.Get(ServerManager.LEAVE_TEAM);
        Assert.Equal(ServerManager.NOT_IN_TEAM_ERROR_CODE, m_game.Ask(ServerManager.READ_TEAM, """{"team_id": 0}""").code);
        Assert.Empty(m_game.host.errors);
    }

    [Fact]
    public void TheChatIsReadOnceAndThenOnlyWhatIsNew()
    {
        m_game.Join();
        var all = m_game.Get(ServerManager.TEAM_CHAT_READ, """{"last_updated_greater": 0, "limit": 100}""");
        Assert.True(all.count > 60);
        Assert.Equal(all.Select(static row => row["created"].asLong).OrderDescending(), all.Select(static row => row["created"].asLong));
        Assert.Equal(all.count, all.Select(static row => row["req_id"].asInt).Distinct().Count());
        var mark = all.Max(static row => row["last_updated"].asLong);
        Assert.Equal(0, m_game.Get(ServerManager.TEAM_CHAT_READ, $$"""{"last_updated_greater": {{mark}}, "limit": 100}""").count);

        ServerGame.Travel(TimeSpan.FromSeconds(5));
        Assert.Equal(ServerManager.ACCEPTED_RESPONSE_CLIENT, m_game.Ask(ServerManager.TEAM_CHAT_POST, """{"msg_content": "Hello, are you real?"}""").code);
        var fresh = m_game.Get(ServerManager.TEAM_CHAT_READ, $$"""{"last_updated_greater": {{mark}}, "limit": 100}""");
        Assert.Equal("Hello, are you real?", fresh[0]["msg_content"].asString);
        ServerGame.Travel(TimeSpan.FromHours(5));
        Assert.Contains(m_game.Get(ServerManager.TEAM_CHAT_READ, $$"""{"last_updated_greater": {{mark}}, "limit": 100}"""),
            static row => row["msg_content"].asString.Contains("Ida", StringComparison.Ordinal));
    }

    [Fact]
    public void WhoAsksForLivesFindsThemInTheInboxOnce()
    {
        m_game.Join();
        Assert.Equal(ServerManager.ACCEPTED_RESPONSE_CLIENT, m_game.Ask(ServerManager.TEAM_CHAT_ASK_FOR, """{"desired": 5, "metadata": {"id": "gift"}}""").code);
        ServerGame.Travel(TimeSpan.FromHours(10));
        var gifts = m_game.Get(ServerManager.STORAGE_READ);
        Assert.InRange(gifts.count, 1, 5);
        m_game.Restart();
        ServerGame.Travel(TimeSpan.FromHours(10));
        Assert.Equal(gifts.ToString(), m_game.Get(ServerManager.STORAGE_READ).ToString());
        m_game.Get(ServerManager.STORAGE_ACCEPT, $$"""{"resp_id": "{{string.Join(',', gifts.Select(static gift => gift["resp_id"].asString))}}"}""");
        Assert.Equal(0, m_game.Get(ServerManager.STORAGE_READ).count);
    }
}
