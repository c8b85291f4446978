namespace Tumblebox.Workshop;

/// <summary>Plays the sounds, and the music, by their names.</summary>
public sealed class SoundsPage : Component
{
    [Part("SoundList")] NameList m_sounds = null!;
    [Part("MusicList")] NameList m_music = null!;

    protected override void Start()
    {
        m_sounds.names = [.. JSONUtils.LoadResource("JSON/SoundEffects.json")["effects"].members.Select(static effect => effect.Key)];
        m_sounds.OnChosen += static name => SoundEffectManager.Play(name);
        m_music.names = [.. JSONUtils.LoadResource("JSON/Music.json")["tracks"].members.Select(static track => track.Key)];
        m_music.OnChosen += static name => MusicManager.CrossFade(name);
    }

    protected override void Disable()
    {
        SoundEffectManager.Stop();
        MusicManager.Stop();
    }
}
