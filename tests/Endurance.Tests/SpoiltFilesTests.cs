using Tumblebox.Overnight;

namespace Tumblebox.Endurance;

/// <summary>
/// While the game is away another program holds, empties or spoils one of the files that services keep. Nothing is missing afterwards, and nobody is a stranger.
/// </summary>
public sealed class SpoiltFilesTests
{
    /// <summary>The game's own file has manners of its own; one is written by testers, and one only tells how the day went.</summary>
    static readonly string[] OTHERS = ["profile.dat", "services.json", "events.log"];

    [Fact]
    public void NoServiceMissesAFile()
    {
        var expected = Visit("", static _ => null);
        Assert.InRange(expected.Count, 8, 20);
        var faults = new List<string>();
        foreach (var file in expected.Keys)
        {
            foreach (var (name, harm) in new (string, Func<string, IDisposable?>)[] { ("held", Hold), ("emptied", Empty), ("spoilt", Spoil) })
            {
                var found = Visit(file, harm);
                faults.AddRange(expected.Where(one => found.GetValueOrDefault(one.Key) != one.Value).Select(one => $"{file} was {name}: {one.Key} is another one."));
            }
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    /// <summary>What lies in the files of the player and of the services after a start.</summary>
    static Dictionary<string, string> Visit(string file, Func<string, IDisposable?> harm)
    {
        var root = SeasonedPlayer.Copy();
        try
        {
            var host = new HeadlessHost { dataFolder = SeasonedPlayer.GetFolder(root) };
            using (harm(Path.Combine(root, file)))
            {
                host.Start(GameStart.Run);
                Assert.True(host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen"));
                host.RunSeconds(2);
            }
            host.Pause(true);
            return Directory.GetFiles(root, "*", SearchOption.AllDirectories).Where(IsOwn).ToDictionary(path => Path.GetRelativePath(root, path), static path => Convert.ToBase64String(File.ReadAllBytes(path)));
        }
        finally
        {
            Directory.Delete(root, true);
        }
    }

    /// <summary>Copies go by the name of what they stand in for.</summary>
    static bool IsOwn(string path) => Path.GetFileName(path) is var name && name.Count(static c => c == '.') < 2 && !OTHERS.Contains(name);

    static FileStream Hold(string path) => new(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None);

    static IDisposable? Empty(string path)
    {
        File.WriteAllBytes(path, []);
        return null;
    }

    static IDisposable? Spoil(string path)
    {
        var content = File.ReadAllBytes(path);
        Array.Clear(content, content.Length / 2, content.Length - (content.Length / 2));
        File.WriteAllBytes(path, content);
        return null;
    }
}
