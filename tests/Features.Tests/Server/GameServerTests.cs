/*
 * Sends requests with JSON bodies to the game's server and checks the world it simulates: teams,
 * chat, gifts of lives, invited friends, deletion and error codes. Join puts the player into a
 * team, Get returns the data of an answer and Ask its code. Travel moves the clock, which is how
 * the other members get time to act. Restart shows what survives in the saved book. Requests about
 * the player's own team need Join or CREATE_TEAM first, and each test has a ServerGame of its own.
 */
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
        // A request for level 40 may bring teams that require up to 41, but none that is full.
        Assert.All(rows, static row => Assert.True(row["required_level"].asInt <= 41 && row["members_total"].asInt < row["members_max"].asInt));
        var next = m_game.Get(ServerManager.TEAM_LIST, """{"offset": 50, "limit": 50, "lvl": 40}""");
        // The second page starts at offset 50, where the first one ended. An empty intersection
        // shows that the order of the list holds between two requests.
        Assert.Empty(rows.Select(static row => row["team_id"].asInt).Intersect(next.Select(static row => row["team_id"].asInt)));

        var team = m_game.Join();
        // Whoever didn't hear the answer tries again.
        Assert.Equal(team, m_game.Join());
        m_game.Restart();
        Assert.Equal(team, TeamsManager.teamId);
        // Team id 0 stands for the player's own team, which is why the same request gives the
        // not-in-team code after leaving.
        var own = m_game.Get(ServerManager.READ_TEAM, """{"team_id": 0}""");
        Assert.Equal(own["members_total"].asInt, own["members"].count);
        Assert.Contains(own["members"], static member => member["nick"].asString == "Zappo" && member["lvl"].asInt == 40);

        m_game.Get(ServerManager.LEAVE_TEAM);
        Assert.Equal(ServerManager.NOT_IN_TEAM_ERROR_CODE, m_game.Ask(ServerManager.READ_TEAM, """{"team_id": 0}""").code);
        Assert.Empty(m_game.host.errors);
    }

    [Fact]
    public void TheFirstTeamsCanBeToldApart()
    {
        // Every month it is others that suit the player.
        for (var month = 0; month < 12; month++)
        {
            var rows = m_game.Get(ServerManager.TEAM_LIST, """{"offset": 0, "limit": 8, "lvl": 40}""");
            // The names are split into words, so two teams among the first six may not share even
            // one word: "Red Foxes" and "Red Bears" would fail. Badges must differ among all eight
            // rows.
            Assert.Distinct(rows.Take(6).SelectMany(static row => row["team_name"].asString.Split(' ')));
            Assert.Distinct(rows.Select(static row => row["badge"].asInt));
            ServerGame.Travel(TimeSpan.FromDays(30));
        }
    }

    [Fact]
    public void NobodyInTheTeamHasThePlayersName()
    {
        m_game.Join();
        for (var i = 0; i < 5; i++)
        {
            // The player takes the name of the member at position i, read before the request is
            // sent. Afterwards the list must equal itself without duplicates, so the clash has to
            // be resolved whichever member is hit.
            m_game.Get(ServerManager.UPDATE_LIGHT_USER, $$"""{"nick": "{{Read()[i]}}"}""");
            Assert.Equal(Read().Distinct(), Read());
        }

        string[] Read() => [.. m_game.Get(ServerManager.READ_TEAM, """{"team_id": 0}""")["members"].Select(static member => member["nick"].asString)];
    }

    [Fact]
    public void TheChatIsReadOnceAndThenOnlyWhatIsNew()
    {
        m_game.Join();
        var all = m_game.Get(ServerManager.TEAM_CHAT_READ, """{"last_updated_greater": 0, "limit": 100}""");
        Assert.True(all.count > 60);
        // Rows come newest first, which is what lets fresh[0] below be the message just posted.
        Assert.Equal(all.Select(static row => row["created"].asLong).OrderDescending(), all.Select(static row => row["created"].asLong));
        Assert.Equal(all.count, all.Select(static row => row["req_id"].asInt).Distinct().Count());
        var mark = all.Max(static row => row["last_updated"].asLong);
        // The comparison is strict: a row whose last_updated equals the mark isn't sent again, so
        // a client can pass on the highest value it has seen.
        Assert.Equal(0, m_game.Get(ServerManager.TEAM_CHAT_READ, $$"""{"last_updated_greater": {{mark}}, "limit": 100}""").count);

        ServerGame.Travel(TimeSpan.FromSeconds(5));
        Assert.Equal(ServerManager.ACCEPTED_RESPONSE_CLIENT, m_game.Ask(ServerManager.TEAM_CHAT_POST, """{"msg_content": "Hello, are you real?"}""").code);
        var fresh = m_game.Get(ServerManager.TEAM_CHAT_READ, $$"""{"last_updated_greater": {{mark}}, "limit": 100}""");
        Assert.Equal("Hello, are you real?", fresh[0]["msg_content"].asString);
        // Nobody stays longer for an answer.
        ServerGame.Travel(TimeSpan.FromSeconds(25));
        // The player's own message doesn't contain the name Zappo, so a match must come from
        // another line.
        Assert.Contains(m_game.Get(ServerManager.TEAM_CHAT_READ, $$"""{"last_updated_greater": {{mark}}, "limit": 100}"""),
            static row => row["msg_content"].asString.Contains("Zappo"));
    }

    /// <summary>
    /// A repeated message is dropped only if the earlier one went unanswered. The slow request
    /// gives code 0 but is stored; the same text sent again is accepted and the count stays 1. That
    /// answer was heard, so a third "Ha" is a new message and the count becomes 2.
    /// </summary>
    [Fact]
    public void WhatIsSaidAgainBecauseNoAnswerCameIsThereOnce()
    {
        m_game.Join();
        ServiceSettings.Set("server", ServiceCondition.SLOW);
        Assert.Equal(0, Say());
        ServiceSettings.Set("server", ServiceCondition.WORKING);
        // Tuple elements are evaluated from left to right, so Count sees the chat after Say.
        Assert.Equal((ServerManager.ACCEPTED_RESPONSE_CLIENT, 1), (Say(), Count()));
        Assert.Equal((ServerManager.ACCEPTED_RESPONSE_CLIENT, 2), (Say(), Count()));

        int Say() => m_game.Ask(ServerManager.TEAM_CHAT_POST, """{"msg_content": "Ha"}""").code;
        int Count() => m_game.Get(ServerManager.TEAM_CHAT_READ, """{"limit": 100}""").Count(static row => row["msg_content"].asString == "Ha");
    }

    /// <summary>
    /// A question outranks a greeting: the English text with "Hello" and "keys" must be answered
    /// from "to:keys". The German one has a greeting and a problem, and is answered as a greeting.
    /// </summary>
    [Theory]
    [InlineData("en", "How do I get more lives?", "to:life")]
    [InlineData("en", "Hello, where do the keys go?", "to:keys")]
    [InlineData("fr", "Comment avoir plus de vies ?", "to:life")]
    [InlineData("de", "Hi, ich stecke im Level fest", "to:hello")]
    public void TheTeamAnswersWhatItIsAsked(string language, string text, string topic)
    {
        StringManager.LoadLanguage(language);
        m_game.Join();
        m_game.Ask(ServerManager.TEAM_CHAT_POST, $$"""{"msg_content": "{{text}}"}""");
        ServerGame.Travel(TimeSpan.FromMinutes(1));
        // Entry 1 of a topic holds its possible answers, with {0} where the player's name goes.
        // Exactly one chat row may match any of them, so two members giving an answer from the
        // same topic would fail.
        var answers = JSONUtils.LoadResource($"JSON/Services/World/{language}.json")[topic][1].Select(static line => line.asString.Replace("{0}", "Zappo"));
        Assert.Single(m_game.Get(ServerManager.TEAM_CHAT_READ, """{"limit": 100}"""), row => answers.Contains(row["msg_content"].asString));
    }

    [Theory]
    [InlineData("Hello", "de")]
    [InlineData("How do I help?", "fr")]
    public void WhatTheTeamAnsweredIsThereInTheReadersLanguage(string text, string language)
    {
        m_game.Join();
        m_game.Ask(ServerManager.TEAM_CHAT_POST, $$"""{"msg_content": "{{text}}"}""");
        ServerGame.Travel(TimeSpan.FromMinutes(1));
        // Read before the restart and the change of language, so that the same rows can be
        // compared by key afterwards.
        var before = Read();
        m_game.Restart();
        ServerGame.Travel(TimeSpan.FromMinutes(1));
        StringManager.LoadLanguage(language);
        var after = Read();
        Assert.InRange(before.Count, 3, 4);
        Assert.Equal(before.Keys, after.Keys);
        // For the player's own line both sides are true: the text stays as it was typed. For the
        // others the left side is false, so their text must have changed with the language.
        Assert.All(before, line => Assert.Equal(line.Value == text, line.Value == after[line.Key]));

        Dictionary<(int id, string nick), string> Read() => m_game.Get(ServerManager.TEAM_CHAT_READ, """{"limit": 100}""")
            .Where(row => row["req_id"].asInt < 1000 && row["msg_type"].asString == "chat_text").ToDictionary(static row => (row["req_id"].asInt, row["nick"].asString), static row => row["msg_content"].asString);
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
        // Comparing the whole inbox as text shows that neither the restart nor ten more hours add,
        // drop or change a gift.
        Assert.Equal(gifts.ToString(), m_game.Get(ServerManager.STORAGE_READ).ToString());
        // All gifts are accepted in one request, their ids joined by commas.
        m_game.Get(ServerManager.STORAGE_ACCEPT, $$"""{"resp_id": "{{string.Join(',', gifts.Select(static gift => gift["resp_id"].asString))}}"}""");
        Assert.Equal(0, m_game.Get(ServerManager.STORAGE_READ).count);
    }

    [Fact]
    public void WhoGotTooFewLivesAsksAgain()
    {
        const string ASK = """{"desired": 5, "metadata": {"id": "gift"}}""";
        // The answer carries the player's user_light_id, needed below to tell the player's
        // requests from those of other members.
        var user = m_game.Get(ServerManager.CREATE_TEAM, """{"team_name": "New Here", "badge": 1, "init_teams": {"nick": "Zappo", "level": 40, "skip": 1 } }""")["user_light_id"].asInt;
        m_game.Get(ServerManager.TEAM_CHAT_ASK_FOR, ASK);
        ServerGame.Travel(TimeSpan.FromHours(5));
        m_game.Get(ServerManager.TEAM_CHAT_ASK_FOR, ASK);
        // Two requests five hours apart must leave one row in the chat, not two.
        Assert.Single(m_game.Get(ServerManager.TEAM_CHAT_READ, """{"limit": 100}"""), row => row["msg_type"].asString == "askfor" && row["owner_light_id"].asInt == user);
    }

    [Fact]
    public void TheTeamPraisesRoundLevelsAndThanksForLives()
    {
        m_game.Join();
        m_game.Send(50, 3);
        // The row's msg_content is an object here, not text as in chat rows; its req_id names the
        // request to answer.
        var ask = m_game.Get(ServerManager.TEAM_CHAT_READ, """{"limit": 100}""").First(static row => row["msg_type"].asString == "askfor")["msg_content"];
        Assert.True(ask["can_response"].asBool);
        Assert.Equal(202, m_game.Ask(ServerManager.TEAM_CHAT_GIVE, $$"""{"req_id": {{ask["req_id"].asInt}}}""").code);
        // Giving a second time to the same request must be accepted like the first.
        Assert.Equal(202, m_game.Ask(ServerManager.TEAM_CHAT_GIVE, $$"""{"req_id": {{ask["req_id"].asInt}}}""").code);
        ServerGame.Travel(TimeSpan.FromHours(20));
        // Splitting at blanks and punctuation finds 50 as a word of its own: "Level 50!" counts,
        // "150" doesn't.
        var lines = m_game.Get(ServerManager.TEAM_CHAT_READ, """{"limit": 100}""").Where(static row => row["msg_type"].asString == "chat_text")
            .Select(static row => row["msg_content"].asString).Where(static line => line.Contains("Zappo") || line.Split(' ', '!', '.').Contains("50")).ToList();
        // A welcome, a word about level 50, and one about the life.
        Assert.InRange(lines.Count, 3, 4);
    }

    [Fact]
    public void ANewcomerIsHeardAndNeededWithinMinutes()
    {
        m_game.Join();
        var joined = (long)(OnlineTimeManager.utcNow - DateTime.UnixEpoch).TotalMilliseconds;
        m_game.Ask(ServerManager.TEAM_CHAT_POST, """{"msg_content": "I sorted a whole shelf"}""");
        ServerGame.Travel(TimeSpan.FromMinutes(15));
        // The five seconds leave out the chat from before joining and the player's own post, so
        // the chat line found next was written by somebody else.
        var news = m_game.Get(ServerManager.TEAM_CHAT_READ, """{"limit": 100}""").Where(row => row["created"].asLong > joined + 5000).ToList();
        Assert.Contains(news, static row => row["msg_type"].asString == "chat_text");
        Assert.Contains(news, static row => row["msg_type"].asString == "askfor" && row["msg_content"]["can_response"].asBool);
    }

    [Fact]
    public void LivesCountInTheTeamWhereTheyWereGiven()
    {
        m_game.Join();
        var ask = m_game.Get(ServerManager.TEAM_CHAT_READ, """{"limit": 100}""").First(static row => row["msg_type"].asString == "askfor")["msg_content"];
        m_game.Get(ServerManager.TEAM_CHAT_GIVE, $$"""{"req_id": {{ask["req_id"].asInt}}}""");
        m_game.Get(ServerManager.TEAM_CHAT_ASK_FOR, """{"desired": 5, "metadata": {"id": "gift"}}""");
        // Taken after the request but before time passes, so that every gift that arrives raises a
        // giver's count above this state.
        var before = GetHelps();
        ServerGame.Travel(TimeSpan.FromHours(1));
        var (after, givers) = (GetHelps(), m_game.Get(ServerManager.STORAGE_READ).Select(static gift => gift["nick"].asString).ToList());
        Assert.NotEmpty(givers);
        Assert.All(givers, nick => Assert.True(after[nick] > before[nick]));
        // The player gave one life and asked for five; only the giving counts.
        Assert.Equal(1, after["Zappo"]);

        m_game.Get(ServerManager.CREATE_TEAM, """{"team_name": "New Here", "badge": 1, "init_teams": {"nick": "Zappo", "level": 40, "skip": 1 } }""");
        // The count belongs to the membership, not to the player: in the new team it begins at 0
        // again.
        Assert.Equal(0, GetHelps()["Zappo"]);

        // Nicks serve as keys, so this relies on no two members of a team having the same name.
        Dictionary<string, int> GetHelps() => m_game.Get(ServerManager.READ_TEAM, """{"team_id": 0}""")["members"]
            .ToDictionary(static member => member["nick"].asString, static member => member["helps"].asInt);
    }

    [Fact]
    public void ForEachLinkThatWentOutAFriendComesAfterDays()
    {
        var affiliate = m_game.Get(ServerManager.AFFILIATE_ME)["affiliate_id"].asString;
        ServerGame.Travel(TimeSpan.FromDays(30));
        Assert.Equal(0, Count());
        // Each link brings its friend within the four days travelled at the end of the round. The
        // count is 0, 1 and 2 inside the loop and 3 after it, although AwaitFriend was called six
        // times.
        for (var link = 0; link < 3; link++)
        {
            // Twice on one day is once.
            GameServer.AwaitFriend(affiliate);
            GameServer.AwaitFriend(affiliate);
            Assert.Equal(link, Count());
            ServerGame.Travel(TimeSpan.FromDays(4));
        }
        // An unknown id must not add a friend, not even after a restart and fifty days.
        GameServer.AwaitFriend("somebody else");
        m_game.Restart();
        ServerGame.Travel(TimeSpan.FromDays(50));
        Assert.Equal(3, Count());

        int Count() => m_game.Get(ServerManager.APP_OPEN)["total_affiliated_by"].asInt;
    }

    [Fact]
    public void DatesAndTeamsThatCanNotBeStopNobody()
    {
        m_game.Join();
        m_game.Get(ServerManager.TEAM_CHAT_POST, """{"msg_content": "Hello", "skip": 1}""");
        // The saved book is damaged on purpose: times at both ends of the range of long, and a
        // team list with a number, an empty object and one team with odd values. It must be
        // written before Restart, which has to cope with it.
        var book = JsonNode.Parse(File.ReadAllText(m_game.book));
        foreach (var line in book["players"][0]["lines"])
            line["time"] = long.MaxValue;
        book["players"][0]["joined"] = long.MinValue;
        book["teams"] = JsonNode.Parse("""[5, {}, {"id": 1008, "owner": 3, "created": -7, "strength": 1e30, "name": "Quack"}]""");
        SafeFile.Write(m_game.book, book.ToString());
        m_game.Restart();
        Assert.True(m_game.Get(ServerManager.TEAM_CHAT_READ, """{"limit": 100}""").isArray);
        // The two unusable entries are skipped while the one with a name is kept, and the search
        // ignores case.
        Assert.Equal(["Quack"], m_game.Get(ServerManager.TEAM_SEARCH, """{"search_term": "quack", "limit": 50}""").Select(static team => team["team_name"].asString));
        Assert.Empty(m_game.host.errors);
    }

    [Fact]
    public void NothingStaysOfAPlayerWhoWantsToBeForgotten()
    {
        m_game.Join();
        // Shows that the name was in the book, so that its absence at the end proves something.
        // The token must not be there even before the deletion.
        Assert.Contains("Zappo", File.ReadAllText(m_game.book));
        Assert.DoesNotContain(Profile.server.token, File.ReadAllText(m_game.book));
        m_game.Get(ServerManager.DELETE_ACCOUNT);
        Assert.Equal(ServerManager.UNAUTHORIZED_TOKEN_RESPONSE, m_game.Ask(ServerManager.APP_OPEN).code);
        Assert.DoesNotContain("Zappo", File.ReadAllText(m_game.book));
    }

    /// <summary>
    /// Code 0 means that no answer arrived, be it offline or too slow. The last row sets nothing,
    /// so its 404 comes from the unknown path alone.
    /// </summary>
    [Theory]
    [InlineData("""{"serverAnswer": "BAD_TOKEN"}""", ServerManager.STORAGE_READ, 401)]
    [InlineData("""{"serverAnswer": "NOT_IN_TEAM"}""", ServerManager.TEAM_CHAT_READ, 466)]
    [InlineData("""{"serverAnswer": "NO_CHEST"}""", ServerManager.TEAM_CHEST_STATUS, 469)]
    [InlineData("""{"serverAnswer": "NO_BATTLE"}""", ServerManager.TEAM_BATTLE_STATUS, 232)]
    [InlineData("""{"server": "OFFLINE"}""", ServerManager.STORAGE_READ, 0)]
    [InlineData("""{"server": "FAILING"}""", ServerManager.STORAGE_READ, 500)]
    [InlineData("""{"server": "SLOW"}""", ServerManager.STORAGE_READ, 0)]
    [InlineData("{}", "user/no_such_thing", 404)]
    public void TestersHearWhatTheyWishFor(string services, string path, int code)
    {
        // Joining comes before the restart, while the server still works normally; the wished-for
        // condition applies from then on.
        m_game.Join();
        m_game.Restart(services);
        Assert.Equal(code, m_game.Ask(path).code);
    }

    [Theory]
    [InlineData("en")]
    [InlineData("de")]
    [InlineData("fr")]
    [InlineData("es")]
    [InlineData("pt")]
    [InlineData("it")]
    [InlineData("tr")]
    [InlineData("ru")]
    public void AMonthOfChatHardlyRepeatsItself(string language)
    {
        StringManager.LoadLanguage(language);
        Censorship.instance.Load();
        m_game.Join();
        var lines = new SortedDictionary<long, string>();
        for (var i = 0; i < 5; i++)
        {
            ServerGame.Travel(TimeSpan.FromDays(6));
            // Five reads six days apart cover the month. Rows are keyed by their creation time, so
            // a line that two reads both return is counted once.
            foreach (var row in m_game.Get(ServerManager.TEAM_CHAT_READ, """{"limit": 100}""").Where(static row => row["msg_type"].asString == "chat_text"))
                lines[row["created"].asLong] = row["msg_content"].asString;
        }
        Assert.True(lines.Count > 200);
        // With 200 lines, at most 30 may be repeats.
        Assert.InRange(lines.Values.Distinct().Count() / (double)lines.Count, 0.85, 1);
        // A brace would be a placeholder nobody filled, a double blank the gap left by an empty
        // word.
        Assert.DoesNotContain(lines.Values, static line => line.Contains('{') || line.Contains("  "));
        // From Friday to Monday there are swords, and nothing that a key would fit.
        string[] keys = [.. JSONUtils.LoadResource($"JSON/Services/World/{language}.json")["to:keys"][0].Select(static word => word.asString)];
        // Each line is judged by its own time: it is kept if the weekly start worked out from that
        // time isn't later. A key word counts even inside a longer word, whatever its case.
        Assert.DoesNotContain(lines.Where(static line => TimeUtils.GetWeeklyStart(Clock.FromMilliseconds(line.Key), DayOfWeek.Friday, 11, TimeSpan.FromDays(3)) <= Clock.FromMilliseconds(line.Key)),
            line => keys.Any(word => line.Value.Contains(word, StringComparison.OrdinalIgnoreCase)));
        Assert.All(lines.Values, static line => Assert.True(Censorship.instance.IsValidText(line), line));
        Assert.Empty(m_game.host.errors);
    }
}
