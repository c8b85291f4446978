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

    /// <summary>Takes the place of one of the game's own files, also where the others stay.</summary>
    public static void Write(string path, string text) => SafeFile.Write(Path.Combine(Folders.streaming, path), text);

    /// <summary>So many seconds of silence.</summary>
    public static void WriteSound(string path, float seconds)
    {
        const int RATE = 8000;
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        var size = (int)(RATE * seconds);
        writer.Write("RIFF"u8);
        writer.Write(36 + size);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(RATE);
        writer.Write(RATE);
        writer.Write((short)1);
        writer.Write((short)8);
        writer.Write("data"u8);
        writer.Write(size);
        writer.Write(new byte[size]);
        SafeFile.Write(Path.Combine(Folders.streaming, path), stream.ToArray());
    }

    public void Dispose()
    {
        Folders.assets = null;
        Folders.persistent = null;
        Folders.streaming = null;
        Directory.Delete(m_root, true);
    }
}
