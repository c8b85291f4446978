using Tumblebox.Tests;

namespace Tumblebox.Overnight;

/// <summary>Somebody who has used all that writes something down. Made once in a process, the same in each, and copied for whoever needs one.</summary>
static class SeasonedPlayer
{
    const string FOLDER = "player";

    static string? m_original;

    /// <summary>A folder with the player's own in it, named <see cref="FOLDER"/>, and what services keep beside that.</summary>
    public static string Copy() => Copy(m_original ??= Make());

    /// <summary>Somebody who was one of them once.</summary>
    public static string Copy(string root)
    {
        var copy = Directory.CreateTempSubdirectory("tumblebox-copy").FullName;
        foreach (var file in Directory.GetFiles(root, "*", SearchOption.AllDirectories))
        {
            var path = Path.Combine(copy, Path.GetRelativePath(root, file));
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.Copy(file, path);
        }
        return copy;
    }

    public static string GetFolder(string copy) => Path.Combine(copy, FOLDER);

    /// <summary>Whoever plays now is as far as in one of the states that designers look at.</summary>
    public static void Become(JsonNode state)
    {
        var profile = Profile.Serialize();
        profile.Merge(state["profile"]);
        Profile.Deserialize(profile);
    }

    static string Make()
    {
        var folder = Directory.CreateTempSubdirectory("tumblebox-seasoned").FullName;
        var host = new HeadlessHost { dataFolder = GetFolder(folder), dice = new Random(1) };
        host.SetServices("""{"purchases": "BUY", "country": "US"}""");
        host.StartAt(130, static () =>
        {
            Profile.player.coins = 20_000;
            Profile.server.nickname = "Ida";
        });
        Wait(static () => OnlineTimeManager.ready && Profile.server.token.Length > 0 && ScreenManager.currentScreenName == "mainScreen");
        var isInTeam = false;
        TeamsManager.SearchTeamList(teams => TeamsManager.JoinTeam(joined => isInTeam = joined, teams![0].team_id), 0);
        Wait(() => isInTeam);
        var hasAsked = false;
        TeamsManager.TeamChatAskFor(_ => hasAsked = true, 5);
        TeamsManager.TeamChatPost(static _ => { }, "Hello!");
        Wait(() => hasAsked);
        SupportDesk.HandlePush(new Dictionary<string, string> { ["message"] = "Is all well?" });
        StoreManager.Purchase("coinPack01", null);
        host.RunSeconds(1);
        new Visitor(host, new Random(1)).LookAround(150);
        host.Pause(true);
        // They appear after a minute. Nobody can tell how long all this takes.
        foreach (var file in Directory.GetFiles(folder, "*.copy", SearchOption.AllDirectories))
            File.Copy(file, Path.ChangeExtension(file, "older"), overwrite: true);
        return folder;

        void Wait(Func<bool> condition)
        {
            if (!host.RunUntil(condition, 60))
                throw new InvalidOperationException($"Nobody can be made to play: {string.Join("; ", host.errors)}");
        }
    }
}
