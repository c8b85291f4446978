namespace Tumblebox.Tests;

public class ScreenManagerTests : ViewsFixture
{
    const string SCREENS = """
        {
          "home": {"prefab": "Test/Screen", "create": "show"},
          "event": {"prefab": "Test/Screen", "create": "on show", "destroy": "hide"},
          "early": {"prefab": "Test/Screen"},
          "broken": {"prefab": "Test/Nothing", "create": "show"}
        }
        """;

    public ScreenManagerTests()
    {
        TestFolders.Write("Test/Screen.xml", "<Canvas><ProbeScreen/></Canvas>");
        StartInterface(SCREENS);
    }

    static List<string> Tell(Action what)
    {
        ProbeScreen.diary.Clear();
        what();
        return [.. ProbeScreen.diary];
    }

    [Fact]
    public void OneScreenAtATimeAndTheWayBack()
    {
        Assert.NotNull(ScreenManager.GetScreen("early"));
        Assert.Null(ScreenManager.GetScreen("home"));
        Assert.Equal("", ScreenManager.currentScreenName);

        Assert.Equal(["home made", "home hidden", "home shown 0"], Tell(static () => ScreenManager.SetScreen("home")));
        Assert.Equal(["event made", "event hidden", "home hidden", "event shown 7"], Tell(static () => ScreenManager.SetScreen("event", "number", 7)));
        Assert.Equal(["event"], Scene.FindAll<Screen>().Select(static s => s.name));
        Assert.Equal(["event hidden", "event shown 8"], Tell(static () => ScreenManager.SetScreen("event", "number", 8)));

        // The same screen twice: going back destroys it, and makes it anew.
        Assert.Equal(["event hidden", "event made", "event hidden", "event shown 0"], Tell(static () => Assert.True(ScreenManager.Back())));
        Assert.Equal(["event hidden", "home shown 0"], Tell(static () => Assert.True(ScreenManager.Back())));
        Assert.Null(ScreenManager.GetScreen("event"));
        Assert.False(ScreenManager.Back());
        Assert.Equal("home", ScreenManager.currentScreenName);

        ScreenManager.SetScreen("event", resetNavigation: true);
        Assert.False(ScreenManager.canNavigateBack);
        Assert.NotNull(ScreenManager.GetScreen("home"));
        ScreenManager.Close();
        Assert.Equal("", ScreenManager.currentScreenName);
        Assert.Empty(Scene.FindAll<Screen>());
        Assert.Empty(host.errors);
    }

    [Fact]
    public void AScreenMayKeepThePlayer()
    {
        ScreenManager.SetScreen("home");
        ScreenManager.SetScreen("event");
        ((ProbeScreen)ScreenManager.GetCurrentScreen()!).staysWhenLeft = true;
        Assert.True(ScreenManager.Back());
        Assert.Equal("event", ScreenManager.currentScreenName);
    }

    [Fact]
    public void ABrokenTemplateLeavesTheOldScreen()
    {
        ScreenManager.SetScreen("home");
        Assert.Empty(Tell(static () => ScreenManager.SetScreen("broken")));
        ScreenManager.SetScreen("unheard of");
        Assert.Equal("home", ScreenManager.currentScreenName);
        Assert.True(ScreenManager.GetCurrentScreen()!.sceneObject.activeInHierarchy);
        Assert.Collection(host.errors, static e => Assert.Contains("Test/Nothing", e), static e => Assert.Contains("unheard of", e));
    }

    [Fact]
    public void MemoryStaysLevelOverAHundredChanges()
    {
        ScreenManager.SetScreen("home");
        Grow();
        // The runtime's own memory comes and goes, the more so on a busy machine; a leak grows every time.
        Assert.Contains(Enumerable.Range(0, 10), _ => Grow() < 50_000);

        long Grow()
        {
            var before = GC.GetTotalMemory(true);
            for (var i = 0; i < 100; i++)
            {
                ScreenManager.SetScreen("event");
                host.RunFrames(2);
                ScreenManager.Back();
                host.RunFrames(2);
                ProbeScreen.diary.Clear();
            }
            return GC.GetTotalMemory(true) - before;
        }
    }
}
