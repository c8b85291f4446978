/*
 * Gives interface tests a headless host whose start callback does nothing, and folders of their
 * own. A derived test first writes the files it needs and then calls StartInterface, which writes
 * the tables of screens and popups, creates the interface and initialises its managers. Dispose
 * gives the folders back.
 */
namespace Tumblebox.Tests;

/// <summary>The game's interface without the rest of the game, and with screens and popups of the test's own.</summary>
public abstract class ViewsFixture : IDisposable
{
    protected readonly HeadlessHost host = new();
    readonly TestFolders m_folders;

    protected ViewsFixture()
    {
        host.Start(static () => { });
        m_folders = new();
        Folders.assets = null;
        ProbeScreen.diary.Clear();
    }

    public void Dispose()
    {
        // The scale is static and would otherwise carry over into the next test.
        Time.scale = 1;
        m_folders.Dispose();
    }

    /// <summary>Takes the place of one of the game's own files.</summary>
    protected static void Write(string path, string text) => SafeFile.Write(Path.Combine(Folders.streaming, path), text);

    /// <summary>So many seconds of silence.</summary>
    protected static void WriteSound(string path, float seconds)
    {
        const int RATE = 8000;
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        // One byte per sample, so this is the number of samples and of bytes alike: 0.5 seconds
        // give 4000.
        var size = (int)(RATE * seconds);
        writer.Write("RIFF"u8);
        // A RIFF size counts what follows it: 36 bytes of headers and then the samples.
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
        var file = Path.Combine(Folders.streaming, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, stream.ToArray());
    }

    protected static void StartInterface(string screens = "{}", string popups = "{}")
    {
        Write("JSON/UI/Screens.json", $$"""{"screens": {{screens}}}""");
        Write("JSON/UI/Popups.json", $$"""{"popups": {{popups}}}""");
        Resources.Load<Template>("Prefabs/UI/Interface")!.Create();
        // FindAll's order isn't relied on: lower priorities are initialised first. By now both
        // tables are written, so Init can find them.
        foreach (var manager in Scene.FindAll<ManagerBase>().OrderBy(static m => m.initializationPriority))
            manager.Init();
    }
}
