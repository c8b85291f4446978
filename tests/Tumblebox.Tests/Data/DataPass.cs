namespace Tumblebox.Tests;

/// <summary>Looks through one kind of data for what would otherwise only show when a player gets there. Every class of this kind takes part.</summary>
public abstract class DataPass
{
    /// <summary>One line for each fault, with the file's name. What is logged as an error meanwhile counts as well.</summary>
    public abstract IEnumerable<string> FindFaults();

    /// <summary>Paths of the files below a folder, as the game asks for them.</summary>
    protected static IEnumerable<string> Find(string folder, string extension)
    {
        var root = Path.Combine(Folders.assets, folder);
        return Directory.Exists(root)
            ? Directory.GetFiles(root, "*" + extension, SearchOption.AllDirectories).Select(f => Path.ChangeExtension(Path.GetRelativePath(Folders.assets, f), null).Replace('\\', '/')).Order(StringComparer.Ordinal)
            : [];
    }

    /// <summary>Whether a resource is missing. Pictures, sounds and models are made by the workshop: where none were made, none is missed.</summary>
    protected static bool IsMissing(Type type, string path) =>
        !Resources.Exists(type, path) && Directory.Exists(Path.Combine(Folders.assets, path.Split('/')[0]));
}
