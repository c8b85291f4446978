/*
 * Turns names relative to the assets folder into full paths and writes files there.
 */
namespace Tumblebox.Workshop;

/// <summary>The game's assets folder, found from wherever the workshop is started inside the repository.</summary>
static class Assets
{
    /// <summary>
    /// Climbs from the current folder until one holds the solution file. This happens once, at the
    /// first use, and a failure is remembered too.
    /// </summary>
    static readonly Lazy<string> ROOT = new(() =>
    {
        for (var folder = new DirectoryInfo(Environment.CurrentDirectory); folder != null; folder = folder.Parent)
            if (File.Exists(Path.Combine(folder.FullName, "Tumblebox.sln")))
                return Path.Combine(folder.FullName, "assets");
        throw new DirectoryNotFoundException("Start the workshop inside the repository.");
    });

    public static string PathOf(string name)
    {
        var path = Path.Combine(ROOT.Value, name);
        // Done for readers as well, so asking for a path can leave an empty folder behind.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        return path;
    }

    public static void Write(string name, string text) => File.WriteAllText(PathOf(name), text);

    public static void Write(string name, Action<Stream> write)
    {
        // Create empties an existing file at once, so its old content is gone even if the callback
        // throws.
        using var file = File.Create(PathOf(name));
        write(file);
    }
}
