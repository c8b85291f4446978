namespace Tumblebox.Tests;

public class PreferencesTests
{
    [Fact]
    public void Preferences_come_back_and_damaged_ones_are_forgotten()
    {
        using var folders = new TestFolders();
        StaticState.Reset();
        Folders.persistent = folders.PathOf("player");
        Preferences.Set("volume", 0.25f);
        Preferences.Set("token", "abc");
        Preferences.Delete("volume");
        App.RaisePaused(true);

        Restart();
        Assert.Equal("abc", Preferences.GetString("token"));
        Assert.Equal(0.5f, Preferences.GetFloat("volume", 0.5f));

        File.WriteAllText(folders.PathOf("player/preferences.json"), "{\"tok");
        Restart();
        Assert.False(Preferences.Has("token"));

        void Restart()
        {
            StaticState.Reset();
            Folders.persistent = folders.PathOf("player");
        }
    }
}
