namespace Tumblebox;

/// <summary>Plays one piece of music at a time and fades from one to the next, also while the level stands still.</summary>
public sealed class MusicManager : ManagerBase
{
    const string PATH = "JSON/Music.json";
    const float CROSS_FADE_DURATION = 1.5f;

    static Dictionary<string, AudioSource>? m_tracks;
    static AudioSource? m_currentTrack;
    static AudioSource? m_previousTrack;
    static float m_crossFadeTimer;
    static float m_crossFadeDuration;
    static bool m_crossFadeActive;
    static bool m_crossFadePaused;
    static float m_masterVolume;
    static float m_masterVolumeModifier;
    static bool m_isMuted;

    public static MusicManager instance => Current<MusicManager>();

    /// <summary>The player's setting, 0 to 1.</summary>
    public static float volume
    {
        get => m_masterVolume;
        set
        {
            settings.musicVolume = m_masterVolume = Maths.Clamp01(value);
            ApplyVolume();
        }
    }

    /// <summary>Silence for as long as something else wants to be heard. The player's own setting stays what it is.</summary>
    public static bool muted
    {
        get => m_isMuted;
        set
        {
            m_isMuted = value;
            ApplyVolume();
        }
    }

    static ProfileSettings.Audio settings => Profile.Get<ProfileSettings>().audio;
    static float fullVolume => m_isMuted ? 0 : m_masterVolume * m_masterVolumeModifier;
    static Dictionary<string, AudioSource> tracks => m_tracks ??= [];

    public override void Init()
    {
        foreach (var (id, path) in JSONUtils.LoadResource(PATH)["tracks"].members)
        {
            var track = new SceneObject(id, transform).Add<AudioSource>();
            (track.clip, track.loop, track.isMusic) = (ResourcesManager.Load<AudioClip>(path.asString), true, true);
            tracks.Add(id, track);
        }
        m_masterVolumeModifier = Maths.Clamp01(Config.GetValue("settings.musicVolumeModifier", 1f));
        volume = settings.musicVolume;
        m_initialized = true;
    }

    /// <summary>Fades to another piece, or to silence when there is none of that name.</summary>
    public static void CrossFade(string? id, float duration = CROSS_FADE_DURATION)
    {
        var track = FindTrack(id);
        if (track == m_currentTrack)
            return;
        // A third piece comes in before the first has gone: it would play on for ever.
        StopTrack(m_previousTrack);
        (m_previousTrack, m_currentTrack) = (m_currentTrack, track);
        (m_crossFadeTimer, m_crossFadeDuration, m_crossFadeActive, m_crossFadePaused) = (0, duration, true, false);
        if (track == null)
            return;
        track.volume = 0;
        track.Play();
    }

    /// <summary>Changes to another piece at once.</summary>
    public static void Play(string? id)
    {
        var track = FindTrack(id);
        if (track == m_currentTrack)
            return;
        StopTrack(m_currentTrack);
        m_currentTrack = track;
        if (track == null)
            return;
        // It may have been faded out before.
        track.volume = fullVolume;
        track.Play();
    }

    public static void Stop()
    {
        foreach (var track in tracks.Values)
        {
            track.volume = 0;
            track.Stop();
        }
        m_currentTrack = m_previousTrack = null;
        m_crossFadeActive = false;
    }

    public static void Pause()
    {
        if (m_currentTrack != null)
            m_currentTrack.Pause();
        if (!m_crossFadeActive || m_previousTrack == null)
            return;
        m_previousTrack.Pause();
        m_crossFadePaused = true;
    }

    public static void Resume()
    {
        if (m_currentTrack != null)
            m_currentTrack.Resume();
        if (!m_crossFadeActive || m_previousTrack == null)
            return;
        m_previousTrack.Resume();
        m_crossFadePaused = false;
    }

    protected override void Wake()
    {
        if (instance != this)
            Log.Warning("Multiple instances of MusicManager found");
    }

    protected override void Update()
    {
        if (!m_crossFadeActive || m_crossFadePaused)
            return;
        m_crossFadeTimer += Time.unscaledDelta;
        ApplyFade();
        if (m_crossFadeTimer < m_crossFadeDuration)
            return;
        StopTrack(m_previousTrack);
        m_previousTrack = null;
        m_crossFadeActive = false;
    }

    static AudioSource? FindTrack(string? id)
    {
        if (string.IsNullOrEmpty(id))
            return null;
        if (!tracks.TryGetValue(id, out var track))
            Log.ErrorOnce($"There is no music \"{id}\".");
        return track;
    }

    static void StopTrack(AudioSource? track)
    {
        if (track != null)
            track.Stop();
    }

    static void ApplyVolume()
    {
        foreach (var track in tracks.Values)
            track.volume = fullVolume;
        if (m_crossFadeActive)
            ApplyFade();
    }

    static void ApplyFade()
    {
        var share = Easing.Apply(0, 1, m_crossFadeTimer, m_crossFadeDuration);
        if (m_currentTrack != null)
            m_currentTrack.volume = fullVolume * share;
        if (m_previousTrack != null)
            m_previousTrack.volume = fullVolume * (1 - share);
    }
}
