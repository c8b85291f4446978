namespace Tumblebox.Tests;

/// <summary>Empty folders for one test, in place of the player's and the game's own.</summary>
public sealed class TestFolders : IDisposable
{
    readonly string m_root = Directory.CreateTempSubdirectory("tumblebox").FullName;

    public TestFolders()
    {
        Folders.persistent = Path.Combine(m_root, "player");
        Folders.streaming = Path.Combine(m_root, "written");
        Folders.assets = Path.Combine(m_root, "assets");
    }

    public string PathOf(string name) => Path.Combine(m_root, name);

    public void WriteAsset(string path, string text) => SafeFile.Write(Path.Combine(Folders.assets, path), text);

    public void Dispose()
    {
        Folders.assets = null;
        Folders.persistent = null;
        Folders.streaming = null;
        Directory.Delete(m_root, true);
    }
}
