namespace Tumblebox.Tests;

public class PreferencesTests
{
    [Fact]
    public void PreferencesComeBackAlsoFromASpoiltFile()
    {
        using var folders = new TestFolders();
        var host = new HeadlessHost { dataFolder = folders.PathOf("player") };
        host.Start();
        Preferences.Set("volume", 0.25f);
        Preferences.Set("token", "abc");
        Preferences.Delete("volume");
        host.Pause(true);

        host.Start();
        Assert.Equal("abc", Preferences.GetString("token"));
        Assert.Equal(0.5f, Preferences.GetFloat("volume", 0.5f));

        // One that is spoilt is mended from its copy, and so the copy can be spoilt next.
        foreach (var name in new[] { "preferences.json", "preferences.json.copy" })
        {
            File.WriteAllText(folders.PathOf("player/" + name), "{\"tok");
            host.Start();
            Assert.Equal("abc", Preferences.GetString("token"));
        }
        File.WriteAllText(folders.PathOf("player/preferences.json"), "[]");
        host.Start();
        Assert.False(Preferences.Has("token"));

        host.dataFolder = null;
        host.Start();
        Assert.Empty(Directory.GetFileSystemEntries(Folders.persistent));
    }

    [Fact]
    public void WhatTheDiskDoesNotTakeIsSavedLater()
    {
        using var folders = new TestFolders();
        var inTheWay = folders.PathOf("player/preferences.json.new");
        Directory.CreateDirectory(inTheWay);
        var host = new HeadlessHost { dataFolder = folders.PathOf("player") };
        host.Start();
        Preferences.Set("token", "abc");
        Preferences.Save();
        Assert.Equal("abc", Preferences.GetString("token"));

        Directory.Delete(inTheWay);
        Preferences.Save();
        Assert.Contains("abc", File.ReadAllText(folders.PathOf("player/preferences.json")));
    }

    [Fact]
    public void AFileThatAnotherProgramHoldsIsNotWrittenOver()
    {
        using var folders = new TestFolders();
        var path = folders.PathOf("player/preferences.json");
        // It stands in for one that is spoilt, but knows less than one that is held.
        SafeFile.Write(path + ".older", """{"token": "old"}""");
        File.SetLastWriteTimeUtc(path + ".older", DateTime.UtcNow.AddMinutes(-5));
        SafeFile.Write(path, """{"token": "abc"}""");
        var host = new HeadlessHost { dataFolder = folders.PathOf("player") };
        using (File.Open(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            host.Start();
            Preferences.Set("volume", 1);
        }
        host.Pause(true);

        host.Start();
        Assert.Equal("abc", Preferences.GetString("token"));
    }
}
