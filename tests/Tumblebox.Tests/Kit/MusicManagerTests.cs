namespace Tumblebox.Tests;

public class MusicManagerTests : ViewsFixture
{
    public MusicManagerTests()
    {
        TestFolders.Write("JSON/Music.json", """{"tracks": {"a": "Test/a", "b": "Test/a", "c": "Test/a"}}""");
        TestFolders.WriteSound("Test/a.wav", 10);
        Profile.settings.audio.musicVolume = 0.8f;
        new SceneObject("Music").Add<MusicManager>().Init();
        // The level stands still; the music does not.
        Time.scale = 0;
    }

    static AudioSource Track(string name) => Scene.FindAll<AudioSource>().Single(s => s.name == name);

    static string playing => string.Concat(Scene.FindAll<AudioSource>().Where(static s => s.isPlaying).Select(static s => s.name));

    [Fact]
    public void OnePieceFadesIntoTheNext()
    {
        MusicManager.CrossFade("a", 1);
        Assert.Equal(0, Track("a").volume);
        host.RunSeconds(0.5);
        MusicManager.CrossFade("a", 1);
        host.RunSeconds(0.6);
        Assert.Equal(0.8f, Track("a").volume, 0.001f);

        MusicManager.CrossFade("b", 1);
        host.RunSeconds(0.5);
        Assert.Equal(0.8f, Track("a").volume + Track("b").volume, 0.001f);
        Assert.InRange(Track("b").volume, 0.35f, 0.45f);
        MusicManager.Pause();
        var frozen = Track("b").volume;
        host.RunSeconds(2);
        Assert.Equal((frozen, ""), (Track("b").volume, playing));
        MusicManager.Resume();
        Assert.Equal("ab", playing);

        // A third one: the first doesn't play on unheard.
        MusicManager.CrossFade("c", 1);
        Assert.Equal("bc", playing);
        host.RunSeconds(1.1);
        Assert.Equal("c", playing);
        MusicManager.CrossFade("unheard of", 0);
        host.RunFrames(1);
        Assert.Equal("", playing);
    }

    [Fact]
    public void AMuteLeavesThePlayersVolumeAlone()
    {
        MusicManager.CrossFade("a", 0);
        host.RunFrames(1);
        MusicManager.muted = true;
        Assert.Equal((0, 0.8f, 0.8f), (Track("a").volume, MusicManager.volume, Profile.settings.audio.musicVolume));
        MusicManager.CrossFade("b", 0);
        host.RunFrames(1);
        Assert.Equal(0, Track("b").volume);
        MusicManager.muted = false;
        Assert.Equal(0.8f, Track("b").volume);
        MusicManager.volume = -0.2f;
        Assert.Equal((0, 0), (Track("b").volume, Profile.settings.audio.musicVolume));
    }
}
