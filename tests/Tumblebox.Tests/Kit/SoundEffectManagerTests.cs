namespace Tumblebox.Tests;

public class SoundEffectManagerTests : ViewsFixture
{
    const string TABLE = """
        {
          "version": 1,
          "tags": {"rare": {"limit": 2}, "free": {"limit": 0}},
          "effects": {
            "beep": {"files": ["Test/beep"]},
            "rare": {"files": ["Test/beep"], "tags": ["rare", "free", "unheard of"]},
            "maybe": {"files": ["", "Test/beep"]},
            "lost": {"files": ["Test/nothing"], "tags": ["rare"]}
          }
        }
        """;

    public SoundEffectManagerTests()
    {
        TestFolders.Write("JSON/SoundEffects.json", TABLE);
        TestFolders.WriteSound("Test/beep.wav", 0.5f);
        new SceneObject("Sounds").Add<SoundEffectManager>().Init();
        Time.scale = 0;
    }

    static int playerCount => Scene.FindAll<SoundEffect>().Count;

    [Fact]
    public void OneTooManyIsRefusedAndNothingIsCutOff()
    {
        var ended = 0;
        var first = SoundEffectManager.Play("rare", callback: _ => ended++);
        var second = SoundEffectManager.Play("rare", callback: _ => ended++);
        Assert.Null(SoundEffectManager.Play("rare"));
        Assert.Null(SoundEffectManager.Play("lost"));
        Assert.True(first!.state == SoundEffect.State.PLAYING && second!.state == SoundEffect.State.PLAYING);

        first.Pause();
        Assert.Null(SoundEffectManager.Play("rare"));
        second.Stop();
        Assert.NotNull(SoundEffectManager.Play("rare"));
        host.RunSeconds(0.6);
        Assert.Equal(0, ended);
        first.Resume();
        host.RunSeconds(0.6);
        Assert.Equal(1, ended);
        Assert.NotNull(SoundEffectManager.Play("rare"));
        Assert.Empty(host.errors);
    }

    [Fact]
    public void PlayersAreAddedWhenAllAreBusyAndUsedAgain()
    {
        for (var round = 0; round < 3; round++)
        {
            for (var i = 0; i < 6; i++)
                Assert.NotNull(SoundEffectManager.Play("beep"));
            Assert.Equal(6, playerCount);
            host.RunSeconds(0.6);
        }
        Assert.InRange(Enumerable.Range(0, 200).Count(static _ => SoundEffectManager.Play("maybe") != null), 60, 140);
        Assert.Null(SoundEffectManager.Play("unheard of"));
        Assert.Equal((0.5f, 0), (SoundEffectManager.GetLength("beep"), SoundEffectManager.GetLength("")));
    }

    [Fact]
    public void FollowsWhatItIsAttachedToAndThePlayersVolume()
    {
        var source = new SceneObject("Toy").transform;
        var sound = SoundEffectManager.Play("beep", source, loop: true, is3DSound: false)!;
        source.position = new(1, 2, 3);
        host.RunSeconds(1);
        Assert.Equal(new Vector3(1, 2, 3), sound.transform.position);
        Assert.Equal(1, sound.Get<AudioSource>()!.spatialBlend);

        SoundEffectManager.volume = 1.5f;
        Assert.Equal((1, 1), (SoundEffectManager.volume, Profile.settings.audio.effectsVolume));
        var quiet = SoundEffectManager.Play("beep", volume: 0.5f)!;
        Assert.Equal(0.5f, quiet.volume);
        SoundEffectManager.volume = 0.4f;
        Assert.Equal((0.4f, 0.4f), (quiet.volume, sound.volume));

        SoundEffect.Clear(ref sound!);
        Assert.Null(sound);
    }
}
