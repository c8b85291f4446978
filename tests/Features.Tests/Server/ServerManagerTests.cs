/*
 * Checks the client side of the talk with the game server: how a player gets and keeps an
 * identity, how answers reach their callbacks, and what request bodies look like. ServerGame boots
 * a player with a working server in the constructor, so every test begins with a token already
 * given. Identity tests change the profile or the server's book and restart; the transport tests
 * put their own handler in the server's place and compare what is heard or sent.
 */
namespace Tumblebox.Tests;

public sealed class ServerManagerTests : IDisposable
{
    readonly ServerGame m_game = new();

    public void Dispose() => m_game.Dispose();

    /// <summary>
    /// Serves the server's address from a function. The function gets what follows the last double
    /// slash of the url, not the bare endpoint, so callers still cut off the last segment.
    /// </summary>
    static HttpHost Replace(Func<string, HttpReply> answer) => HttpRequest.Serve(GameServer.HOST, request => answer(request.url.Split("//")[^1]));

    [Fact]
    public void TheFirstStartBringsAnIdentityAndARestartKeepsIt()
    {
        var (token, friend, user) = (Profile.server.token, Profile.server.friendlyId, TeamsManager.userLightId);
        Assert.Equal((32, 8, true), (token.Length, friend.Length, user != 0));
        // A restart drops what was in memory, so equal values afterwards must have been stored.
        m_game.Restart();
        Assert.Equal((token, friend, user), (Profile.server.token, Profile.server.friendlyId, TeamsManager.userLightId));

        // The server has lost its book: the player is a new one to it, and goes on.
        File.Delete(m_game.book);
        m_game.Restart();
        // A token the server no longer knows is replaced by a new one without an error being
        // reported.
        Assert.NotEqual(token, Profile.server.token);
        Assert.NotEqual(0, TeamsManager.userLightId);
        Assert.Empty(m_game.host.errors);
    }

    [Fact]
    public void WhoeverBeginsWithoutANetworkIsKnownSoonAfterItComes()
    {
        (Profile.server.token, Profile.teams.userLightId) = ("", 0);
        // Restart loads the profile from disk; without saving, the old token would come back.
        Profile.Save();
        m_game.Restart("""{"server": "OFFLINE"}""");
        Assert.Empty(Profile.server.token);
        ServiceSettings.Set("server", ServiceCondition.WORKING);
        // The test sends no request itself: the game has to ask again on its own within this time.
        m_game.host.RunSeconds(35);
        Assert.Equal((32, true), (Profile.server.token.Length, TeamsManager.userLightId != 0));
        Assert.Empty(m_game.host.errors);
    }

    [Fact]
    public void WhoeverComesBackFromTheCloudStaysWhoTheyAre()
    {
        var (token, user) = (Profile.server.token, TeamsManager.userLightId);
        // In the first round the old identity returns while the new token is still on its way. In
        // the second the new token has arrived first, and later answers about it may follow.
        // Neither may replace the restored player.
        foreach (var isNamed in new[] { false, true })
        {
            Profile.server.token = "";
            ServerManager.GetToken(true);
            // The new phone has a name already, and asks the teams who that is.
            Assert.True(!isNamed || m_game.host.RunUntil(static () => Profile.server.token.Length > 0));
            (Profile.server.token, TeamsManager.userLightId) = (token, user);
            // Time for late answers to arrive and do their harm, if they could.
            m_game.host.RunSeconds(1);
            Assert.Equal((token, user), (Profile.server.token, TeamsManager.userLightId));
        }

        // On another device they have left their team.
        (TeamsManager.teamId, TeamsManager.myTeamDetails) = (12, new() { team_id = 12 });
        TeamsManager.cachedTeamChatData.Add(new());
        // The server knows of no team for this player, so opening the app has to clear the id, the
        // details and the cached chat together.
        ServerManager.AppOpen();
        m_game.host.RunSeconds(1);
        Assert.Equal((0, 0, 0), (TeamsManager.teamId, TeamsManager.myTeamDetails.team_id, TeamsManager.cachedTeamChatData.Count));
    }

    [Fact]
    public void WhoeverFailsAtAnAnswerDoesNotGetItAgain()
    {
        var heard = new List<string>();
        ServerManager.AddRequest(ServerManager.AFFILIATE_ME, "{}", (_, _, _) =>
        {
            heard.Add("paid");
            throw new InvalidOperationException("broken");
        }, 4);
        ServerManager.AddRequest(ServerManager.AFFILIATE_ME, "{}", (code, _, _) => heard.Add($"{code}"), 4);
        // The first callback throws after it was heard. It must not be called again, the request
        // behind it must still be answered, and the count of active requests must return to 0, or
        // later requests could be held up.
        m_game.host.RunSeconds(1);
        Assert.Equal(["paid", "401"], heard);
        Assert.Single(m_game.host.errors);
        Assert.Equal(0, Scene.Find<AsyncWebRequestManager>()!.activeRequests);
    }

    [Fact]
    public void AnswersComeBackUnpackedOrNotAtAll()
    {
        var text = $"{{\"data\": {{\"name\": \"{string.Concat(Enumerable.Repeat("Löwenzahn 🦆 ", 2000))}\"}}}}";
        // Answers are expected as base64 of gzip. The torn one is cut at 400 characters, a
        // multiple of four, so it is still valid base64 but an incomplete archive. The endless one
        // unpacks to 1 << 25 spaces, 32 MiB.
        Replace(path => HttpReply.Ok(path.Split('/')[^1] switch
        {
            "packed" => ServerGame.Pack(text),
            "torn" => ServerGame.Pack(text)[..400],
            "plain" => text,
            "endless" => ServerGame.Pack(new string(' ', 1 << 25)),
            _ => "",
        }));
        var heard = new List<(int, string?)>();
        foreach (var path in (string[])["packed", "torn", "plain", "endless", "empty"])
            ServerManager.AddRequest(path, "{}", (code, answer, _) => heard.Add((code, answer)), 4);
        m_game.host.RunSeconds(1);
        // The code stays 200 even where the text could not be unpacked, so a callback has to check
        // for null and not rely on the code alone.
        Assert.Equal([(200, text), (200, null), (200, null), (200, null), (200, null)], heard);
    }

    /// <summary>
    /// The model decides between the two Android names: the same kind of description gives FIREOS
    /// for an Amazon device. A system that matches nothing becomes UNKNOWN.
    /// </summary>
    [Theory]
    [InlineData("Android OS 13 / API-33", "Pixel", "ANDROID")]
    [InlineData("Android OS 9 / API-28", "Amazon KFMAWI", "FIREOS")]
    [InlineData("Microsoft Windows 10.0.19045", "", "WINDOWS")]
    [InlineData("Mac OS 14.5.0", "", "OSX")]
    [InlineData("Linux 6.1.0-18-amd64", "", "LINUX")]
    [InlineData("Haiku", "", "UNKNOWN")]
    public void TheServerHearsWhatTheGameRunsOn(string description, string model, string name) => Assert.Equal(name, ServerManager.GetOperatingSystem(description, model));

    [Fact]
    public void ALevelIsTheSameNumberToEverybody()
    {
        var bodies = new List<string>();
        HttpRequest.Serve(GameServer.HOST, request =>
        {
            // The token differs from run to run, so it is replaced by a fixed letter to make the
            // bodies comparable.
            bodies.Add(request.ReadBody().Replace(Profile.server.token, "T"));
            return HttpReply.Ok("");
        });
        Profile.progress.level = 12;
        // The three flags choose the mode: none gives 0, the first 900, the second stays at 0 but
        // sets is_chest, the third 901. No time is run before the comparison, so the handler must
        // hear each body during the call.
        ServerManager.SendData(12, 840, 3, false, false, false);
        ServerManager.SendData(12, 840, 2, true, false, false);
        ServerManager.SendData(12, 840, 3, false, true, false);
        ServerManager.SendData(12, 1, 5, false, false, true);
        Assert.Equal(
        [
            """{"token":"T","lastsync":"Z","totallevel":1,"gamemode":0,"is_chest":0,"levels":{"12":{"level":12,"score":840,"stars":3,"highest_lvl":1}}}""",
            """{"token":"T","lastsync":"Z","totallevel":1,"gamemode":900,"is_chest":1,"levels":{"12":{"level":12,"score":840,"stars":2,"highest_lvl":1}}}""",
            """{"token":"T","lastsync":"Z","totallevel":1,"gamemode":0,"is_chest":1,"levels":{"12":{"level":12,"score":840,"stars":3,"highest_lvl":1}}}""",
            """{"token":"T","lastsync":"Z","totallevel":1,"gamemode":901,"is_chest":1,"levels":{"12":{"level":12,"score":1,"stars":5,"highest_lvl":1}}}""",
        ], bodies);
    }
}
