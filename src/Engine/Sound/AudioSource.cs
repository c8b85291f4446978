using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>
/// Plays one clip at a time. Without a sound device everything goes on, only silently: how long a clip plays is counted in the
/// game's own time.
/// </summary>
public sealed class AudioSource : Component
{
    enum State
    {
        STOPPED,
        PLAYING,
        PAUSED,
    }

    State m_state;
    Voice? m_voice;
    double m_seconds;

    public AudioClip? clip { get; set; }
    public float volume { get; set; } = 1;
    public float pitch { get; set; } = 1;
    public bool loop { get; set; }

    /// <summary>Read from the file as it plays: for long pieces.</summary>
    public bool isMusic { get; set; }

    /// <summary>0 sounds the same everywhere, 1 grows quieter with the distance between <see cref="nearDistance"/> and <see cref="farDistance"/>.</summary>
    public float spatialBlend { get; set; }
    public float nearDistance { get; set; } = 1;
    public float farDistance { get; set; } = 30;
    public bool isPlaying => m_state == State.PLAYING;

    /// <summary>From the beginning, whatever it did before.</summary>
    public void Play()
    {
        Stop();
        if (clip == null || !isActiveAndEnabled)
            return;
        m_state = State.PLAYING;
        // The frame that begins it lies before it, and may have been a long one.
        m_seconds = -Time.unscaledDelta * pitch;
        Sounds.Add(this);
        Begin();
    }

    void Begin()
    {
        if (!Sounds.hasDevice || !clip!.isWhole)
            return;
        var isStream = isMusic || loop;
        if (m_voice?.clip != clip || m_voice.isStream != isStream)
        {
            m_voice?.Release();
            m_voice = Voice.Create(clip, isStream);
        }
        m_voice.Set(volume * FindNearness(), pitch);
        m_voice.Play();
    }

    public void Stop()
    {
        if (m_state == State.STOPPED)
            return;
        m_state = State.STOPPED;
        m_voice?.Stop();
    }

    public void Pause()
    {
        if (m_state != State.PLAYING)
            return;
        m_state = State.PAUSED;
        m_voice?.Pause();
    }

    public void Resume()
    {
        if (m_state != State.PAUSED)
            return;
        m_state = State.PLAYING;
        m_voice?.Resume();
        Sounds.Add(this);
    }

    protected internal override void Disable()
    {
        Stop();
        m_voice?.Release();
        m_voice = null;
    }

    /// <summary>False when it need not be asked again.</summary>
    internal bool Advance()
    {
        if (m_state != State.PLAYING)
            return false;
        m_seconds += Time.unscaledDelta * pitch;
        if (!loop && m_seconds >= clip!.length)
        {
            m_state = State.STOPPED;
            // The device is a little behind: a short sound ends there by itself.
            if (m_voice is { isStream: true })
                m_voice.Stop();
            return false;
        }
        // The device may have opened only after the music had begun.
        if (loop && m_voice == null)
            Begin();
        m_voice?.Set(volume * FindNearness(), pitch);
        m_voice?.Feed(loop);
        return true;
    }

    float FindNearness()
    {
        if (spatialBlend <= 0 || Camera.main == null)
            return 1;
        var distance = Vector3.Distance(transform.position, Camera.main.transform.position);
        var nearness = 1 - Maths.Clamp01((distance - nearDistance) / MathF.Max(0.001f, farDistance - nearDistance));
        return Maths.Lerp(1, nearness, spatialBlend);
    }
}
