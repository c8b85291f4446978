namespace Tumblebox.Tests;

/// <summary>The game's interface without the rest of the game, and with screens and popups of the test's own.</summary>
public abstract class ViewsFixture : IDisposable
{
    protected readonly HeadlessHost host = new();
    readonly TestFolders m_folders;

    protected ViewsFixture()
    {
        host.Start();
        m_folders = new();
        Folders.assets = null;
        ProbeScreen.diary.Clear();
    }

    public void Dispose()
    {
        Time.scale = 1;
        m_folders.Dispose();
    }

    protected static void StartInterface(string screens = "{}", string popups = "{}")
    {
        TestFolders.Write("JSON/UI/Screens.json", $$"""{"screens": {{screens}}}""");
        TestFolders.Write("JSON/UI/Popups.json", $$"""{"popups": {{popups}}}""");
        Resources.Load<Template>("Prefabs/UI/Interface")!.Create();
        foreach (var manager in Scene.FindAll<ManagerBase>().OrderBy(static m => m.initializationPriority))
            manager.Init();
    }
}
