using System.IO.Compression;
using System.Text;

namespace Tumblebox.Tests;

/// <summary>A player and the game's server, and nothing else of the game.</summary>
sealed class ServerGame : IDisposable
{
    readonly TestFolders m_folders = new();

    public readonly HeadlessHost host = new();

    /// <param name="start">A Wednesday by default: the team chest is open.</param>
    public ServerGame(DateTime? start = null)
    {
        host.dataFolder = m_folders.PathOf("player");
        host.clock = start ?? host.clock;
        Restart();
    }

    /// <summary>The file that must not be lost.</summary>
    public string book => m_folders.PathOf("player cloud/game-server.json");

    public void Dispose() => m_folders.Dispose();

    /// <summary>The same player comes back; whatever was in memory is gone, as after a kill.</summary>
    public void Restart(string services = "{}")
    {
        host.SetServices(services);
        host.Start(() =>
        {
            Folders.assets = null;
            LocalHosts.Start();
            Config.Load(Config.DEFAULT_PATH, true);
            Profile.Load();
            new SceneObject("Time").Add<OnlineTimeManager>();
            new SceneObject("Texts").Add<StringManager>();
            new SceneObject("Server").Add<ServerManager>();
            new SceneObject("Managers").Add<InitializationManager>().Init();
        });
        Assert.True(host.RunUntil(static () => InitializationManager.instance.done));
        host.RunSeconds(0.5);
        Assert.True(host.errors.Count == 0, string.Join("\n", host.errors));
    }

    public static string Pack(string json)
    {
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Fastest))
            gzip.Write(Encoding.UTF8.GetBytes(json));
        return Convert.ToBase64String(packed.ToArray());
    }

    /// <summary>Asks the server as the player, over the game's own client.</summary>
    public (int code, JsonNode data) Ask(string path, string json = "{}")
    {
        var body = JsonNode.Parse(json);
        if (!body.Has("token"))
            body["token"] = Profile.server.token;
        (int code, JsonNode data)? answer = null;
        ServerManager.AddRequest(path, body.ToString(), (code, text, _) => answer = (code, ServerManager.ReadData(text)), 4);
        Assert.True(host.RunUntil(() => answer != null, 6));
        return answer!.Value;
    }

    public JsonNode Get(string path, string json = "{}")
    {
        var (code, data) = Ask(path, json);
        Assert.True(ServerManager.IsSuccess(code), $"{path}: {code}");
        return data;
    }

    /// <summary>Takes the player and the server to another time.</summary>
    public static void Travel(TimeSpan span) => OnlineTimeManager.offset += span;

    /// <summary>Somebody who plays about so much joins the team that the list shows first.</summary>
    public int Join(int level = 40)
    {
        var team = Get(ServerManager.TEAM_LIST, $$"""{"offset": 0, "limit": 50, "lvl": {{level}}}""")[0]["team_id"].asInt;
        Get(ServerManager.JOIN_TEAM, $$"""{"team_id": {{team}}, "init_teams": {"nick": "Zappo", "level": {{level}}, "skip": 1 } }""");
        return team;
    }

    /// <summary>Won levels, and what else they brought: "gamemode" 900 are keys, 901 the holiday's things.</summary>
    public void Send(int level, int stars, int mode = 0, bool isContest = false) =>
        Get(ServerManager.SEND_DATA, $$"""{"gamemode": {{mode}}, "is_chest": {{(isContest ? 1 : 0)}}, "levels": {"{{level}}": {"level": {{level}}, "score": 1, "stars": {{stars}} } } }""");
}
