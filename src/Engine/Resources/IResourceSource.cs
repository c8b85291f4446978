namespace Tumblebox.Engine;

/// <summary>Files that are not in the game's own folders, such as downloaded ones.</summary>
public interface IResourceSource
{
    /// <summary>The file's content, or null when it isn't there. Asked on any thread.</summary>
    /// <param name="file">With its extension, such as "Textures/star.png".</param>
    byte[]? Read(string file);

    bool Has(string file);
}
