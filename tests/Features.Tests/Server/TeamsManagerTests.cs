/*
 * Feeds the static TeamsManager with prepared server answers and checks what it makes of the chat,
 * the team and the gifts of lives. The constructor serves the game's host with a handler that
 * notes each request in m_asked and replies with the next entry of m_answers, so answers have to
 * be queued in the order in which the game will ask. Time is simulated: a test starts a call, lets
 * m_game.host run and then looks at TeamsManager and Profile.
 */
namespace Tumblebox.Tests;

/// <summary>What the game makes of the server's answers about teams, whatever those are.</summary>
public sealed class TeamsManagerTests : IDisposable
{
    const int ME = 99;
    const int TEAM = 12;

    readonly ServerGame m_game = new();
    /// <summary>
    /// Once the queue is empty the handler replies 200 with an empty list, so a test queues just
    /// the answers that matter to it.
    /// </summary>
    readonly Queue<(int code, string data)> m_answers = new();
    readonly List<string> m_asked = [];

    public TeamsManagerTests()
    {
        (TeamsManager.teamId, TeamsManager.userLightId) = (TEAM, ME);
        HttpRequest.Serve(GameServer.HOST, request =>
        {
            // At most six parts are cut, so the last holds the whole tail after the fifth slash:
            // scheme, empty part, host and two path segments come before it. This tail is what
            // gets compared with constants such as ServerManager.STORAGE_READ.
            m_asked.Add(request.url.Split('/', 6)[^1]);
            var (code, data) = m_answers.Count > 0 ? m_answers.Dequeue() : (200, "[]");
            return new(code, System.Text.Encoding.UTF8.GetBytes(ServerGame.Pack($"{{\"data\": {data}}}")));
        });
    }

    /// <summary>
    /// The content goes in as raw JSON, so a text has to bring its own quotes while an ask passes
    /// an object. Without an updated time the line counts as unchanged since it was created.
    /// </summary>
    static string Line(string type, int owner, int id, long created, string content, long? updated = null) =>
        $$"""{"nick": "N{{owner}}", "msg_type": "{{type}}", "msg_content": {{content}}, "last_updated": {{updated ?? created}}, "created": {{created}}, "owner_light_id": {{owner}}, "req_id": {{id}}}""";

    /// <summary>
    /// Here can_response is false just for the player's own ask, since nobody helps themselves.
    /// </summary>
    static string Ask(int owner, int id, int received, long created, long? updated = null) =>
        Line("askfor", owner, id, created, $$"""{"req_id": {{id}}, "desired": 5, "received": {{received}}, "can_response": {{(owner == ME ? "false" : "true")}}}""", updated);

    static string Show(TeamChatReadEntryResponse line) => line.ask is { } ask ? $"{line.nick} {ask.received}/{ask.desired}" : $"{line.nick} {line.text}";

    /// <summary>
    /// Returns what this one answer did to the chat, in order, as "CREATE N7 hello" or "EDIT N8
    /// 2/5". The actions are cleared first, or those of an earlier read would be counted again.
    /// </summary>
    string[] Read(long since, params ReadOnlySpan<string> lines)
    {
        bool? success = null;
        m_answers.Enqueue((200, $"[{string.Join(',', lines)}]"));
        TeamsManager.actionsOnChat.Clear();
        TeamsManager.TeamChatRead(isRead => success = isRead, 100, since);
        Assert.True(m_game.host.RunUntil(() => success != null));
        Assert.True(success);
        return [.. TeamsManager.actionsOnChat.Select(static a => $"{a.action} {Show(a.entry)}")];
    }

    public void Dispose() => m_game.Dispose();

    [Fact]
    public void TheChatKeepsItsLinesAndLearnsWhatIsNew()
    {
        // The one ask has 1 of 5 lives and comes from somebody else, so the number of asks waiting
        // for help becomes 1.
        Assert.Equal(["CREATE N7 hello", "CREATE N8 1/5", "CREATE N0 join"], Read(0, Line("chat_text", 7, 1, 3000, "\"hello\""), Ask(8, 2, 1, 2000), Line("text", 0, 3, 1000, "\"join\"")));
        Assert.Equal(1, TeamsManager.requestedLivesFromTeamValue);

        // The player's own words stand there already, and a life was given to the ask further below.
        var own = new TeamChatReadEntryResponse { nick = "me", msg_type = TeamChatReadEntryResponse.MESSAGE, owner_light_id = ME, req_id = TeamChatReadEntryResponse.NOT_SENT_BACK, text = "hi" };
        TeamsManager.cachedTeamChatData.Insert(0, own);
        // Four lines come back but three actions: the sticker yields none. The player's line, now
        // with req_id 4, is matched to the one that stands there already and gives EDIT instead of
        // CREATE. The ask was created at 2000, before the 3000 asked for, and is found by its
        // update at 4800.
        Assert.Equal(["CREATE N7 so late?", "EDIT N99 hi", "EDIT N8 2/5"],
            Read(3000, Line("sticker", 7, 6, 5000, "\"?\""), Line("chat_text", 7, 5, 4500, "\"so late?\""), Line("chat_text", ME, 4, 4000, "\"hi\""), Ask(8, 2, 2, 2000, 4800)));
        // The new line goes below the player's own one, which keeps its place on top.
        Assert.Equal(["N99 hi", "N7 so late?", "N7 hello", "N8 2/5", "N0 join"], TeamsManager.cachedTeamChatData.Select(Show));
        // The entry has to stay the same object, not be replaced by the server's copy, so that
        // whoever holds it sees the change.
        Assert.Same(own, TeamsManager.cachedTeamChatData[0]);

        // Two answers were on their way at once.
        Assert.Equal(["EDIT N7 so late?", "EDIT N8 2/5"], Read(1000, Line("chat_text", 7, 5, 4500, "\"so late?\""), Ask(8, 2, 2, 2000, 4800)));

        // All hearts are full.
        bool? success = null;
        m_answers.Enqueue((200, $"[{Ask(9, 7, 0, 6000)}]"));
        TeamsManager.actionsOnChat.Clear();
        TeamsManager.TeamChatReadOnlyAsks(isRead => success = isRead);
        Assert.True(m_game.host.RunUntil(() => success != null));
        // The answer lists N9's ask alone, so N8's is over and leaves with a DELETE. The number is
        // 1 again because N9 now waits in its place.
        Assert.Equal(("DELETE N8 2/5", 1), ($"{TeamsManager.actionsOnChat.Single().action} {Show(TeamsManager.actionsOnChat[0].entry)}", TeamsManager.requestedLivesFromTeamValue));

        // The ask that was counted then comes into the chat now.
        TeamsManager.cachedTeamChatData.Remove(TeamsManager.actionsOnChat[0].entry);
        Read(5000, Ask(9, 7, 0, 6000));
        // It stays 1 and doesn't become 2: an ask known from the shorter read isn't counted again
        // when its line arrives.
        Assert.Equal(1, TeamsManager.requestedLivesFromTeamValue);
    }

    /// <summary>
    /// The read asks for 100 lines and is sent 300; what goes beyond the limit has to be dropped by
    /// the game itself.
    /// </summary>
    [Fact]
    public void AServerThatSaysMoreThanItWasAskedIsNotListenedTo() =>
        Assert.Equal(100, Read(0, [.. Enumerable.Range(1, 300).Select(static i => Line("chat_text", 7, i, i, "\"hello\""))]).Length);

    [Fact]
    public void WhatAnotherTeamSaidIsNotHeardInTheNext()
    {
        bool? success = null;
        m_answers.Enqueue((200, $"[{Line("chat_text", 7, 1, 3000, "\"hello\"")}]"));
        TeamsManager.TeamChatRead(isRead => success = isRead, 100, 0);
        // The team changes while the answer is still on its way, so what comes back belongs to
        // team 12 while the player is in 13. The read has to report failure and leave the chat
        // empty.
        TeamsManager.teamId = TEAM + 1;
        Assert.True(m_game.host.RunUntil(() => success != null));
        Assert.Equal((false, 0), (success, TeamsManager.cachedTeamChatData.Count));
    }

    [Fact]
    public void ALateAnswerTakesNobodyOutOfTheTeamThatTheyHaveJoinedSince()
    {
        TeamsManager.teamId = 0;
        var server = HttpRequest.Serve(GameServer.HOST, static request =>
            HttpReply.Ok(ServerGame.Pack(request.url.EndsWith(ServerManager.APP_OPEN, StringComparison.Ordinal)
                ? $$"""{"data": {"teams": {"user_light_id": {{ME}}, "team_id": 0 } } }""" : $$"""{"data": {"team_id": {{TEAM}}, "user_light_id": {{ME}} } }""")));
        // The login is sent with two seconds of latency and the join with a tenth, so the older
        // answer, which says team 0, comes in after the newer one, which says 12.
        server.latency = 2;
        ServerManager.LogIn();
        server.latency = 0.1;
        TeamsManager.JoinTeam(static _ => { }, TEAM);
        m_game.host.RunSeconds(3);
        Assert.Equal(TEAM, TeamsManager.teamId);
    }

    [Fact]
    public void WhoIsInNoTeamAnyMoreHearsItOnce()
    {
        var left = 0;
        TeamsManager.OnLeaved += () =>
        {
            left++;
            // Reading the team again from within the event is what could go round in circles: the
            // next answer says once more that there is no team.
            TeamsManager.ReadTeam(null, 0);
        };
        // Five answers are more than the two reads need, so a loop would show in the counts of
        // events and requests.
        for (var i = 0; i < 5; i++)
            m_answers.Enqueue((ServerManager.NOT_IN_TEAM_ERROR_CODE, "null"));
        Profile.teams.joinTeamTime = m_game.host.clock;
        TeamsManager.ReadTeam(null, 0);
        m_game.host.RunSeconds(2);
        Assert.Equal((1, 0, default, 2), (left, TeamsManager.teamId, Profile.teams.joinTeamTime, m_asked.Count));

        var hasLeft = false;
        TeamsManager.teamId = TEAM;
        // The next queued answer is again that the player is in no team. For somebody who wants to
        // leave, that counts as success.
        TeamsManager.LeaveTeam(isOut => hasLeft = isOut);
        m_game.host.RunSeconds(1);
        Assert.True(hasLeft);
    }

    [Fact]
    public void EachGiftIsALifeOnceAndNoneIsTakenThatFindsNoRoom()
    {
        Profile.progress.level = 40;
        // Thirteen vouchers leave room for two more, so Ann's and Ben's gifts fit and Cleo's
        // doesn't.
        Profile.lives.vouchers = [.. Enumerable.Range(0, 13).Select(static _ => new LifeVoucher(LifeVoucher.SourceType.REWARD, 1))];
        const string GIFTS = """[{"resp_id": 1, "nick": "Ann", "metadata": {"id": "gift"}}, {"resp_id": 2, "nick": "Ben", "metadata": {"id": "gift"}}, {"resp_id": 5, "nick": "Eve"}, {"resp_id": 3, "nick": "Cleo", "metadata": {"id": "gift"}}]""";
        m_answers.Enqueue((500, "null"));
        m_answers.Enqueue((200, GIFTS));
        m_answers.Enqueue((200, "null"));
        new SceneObject("Teams").Add<TeamsManager>().Init();
        // No read is called here: the component does it by itself. The first one fails with 500,
        // and 62 seconds are enough for the next, about a minute later.
        m_game.host.RunSeconds(62);
        Assert.Equal([ServerManager.STORAGE_READ, ServerManager.STORAGE_READ, ServerManager.STORAGE_ACCEPT], m_asked);
        Assert.Equal(["Ann", "Ben"], Profile.lives.vouchers.Skip(13).Select(static v => v.sourceData));

        // The server didn't hear that they had arrived.
        Profile.lives.vouchers.Clear();
        TeamsManager.TeamChatAskFor(static _ => { }, 5);
        m_answers.Enqueue((200, GIFTS));
        m_game.host.RunSeconds(61);
        // The same gifts come again and the emptied bank has room, yet no voucher is added. What
        // has been received is known by the ids in storageLivesRespId, not by the vouchers.
        Assert.Equal((0, 3), (Profile.lives.vouchers.Count, Profile.teams.storageLivesRespId.Count));
        Assert.Empty(m_game.host.errors);
    }

    /// <summary>The game would stand still while it writes the profile for each of them.</summary>
    [Fact]
    public void ManyGiftsAreNotedDownAtOnce()
    {
        Profile.progress.level = 40;
        m_answers.Enqueue((200, $"[{string.Join(',', Enumerable.Range(1, 300).Select(static i => $$"""{"resp_id": {{i}}, "metadata": {"id": "gift"} }"""))}]"));
        new SceneObject("Teams").Add<TeamsManager>().Init();
        var saves = 0;
        Profile.OnPostSave += _ => saves++;
        m_game.host.RunSeconds(1);
        // 300 ids are noted with a single save, so the saving belongs after the loop over the
        // gifts and not inside it.
        Assert.Equal((300, 1), (Profile.teams.storageLivesRespId.Count, saves));
    }

    [Fact]
    public void AGiftThatArrivesWhileAMakerTriesOutALevelComesAgain()
    {
        Profile.progress.level = 40;
        Profile.lives.vouchers.Clear();
        for (var i = 0; i < 2; i++)
            m_answers.Enqueue((200, """[{"resp_id": 1, "nick": "Ann", "metadata": {"id": "gift"}}]"""));
        new SceneObject("Teams").Add<TeamsManager>().Init();
        // Stops when the request has been made, so that the profile is lent before the answer is
        // dealt with.
        Assert.True(m_game.host.RunUntil(() => m_asked.Count == 1));
        Profile.Lend();
        m_game.host.RunSeconds(1);
        Profile.GiveBack();
        Assert.Empty(Profile.lives.vouchers);
        m_game.host.RunSeconds(62);
        // The second, identical answer brings the life. Had the id been kept as received during
        // the loan, Ann's gift would be lost.
        Assert.Equal("Ann", Assert.Single(Profile.lives.vouchers).sourceData);
    }
}
