namespace Tumblebox;

/// <summary>Plays one sound after the other. It belongs to <see cref="SoundEffectManager"/>: stop it, but never destroy it.</summary>
public sealed class SoundEffect : Component
{
    public enum State { STOPPED, PLAYING, PAUSED }

    public delegate void OnFinished(SoundEffect effect);

    const float NEAR = 1;
    const float FAR = 30;

    SoundEffectProperties m_properties = null!;
    AudioSource m_source = null!;
    Transform? m_attach;
    OnFinished? m_callback;

    public State state { get; private set; }

    public float volume
    {
        get => state == State.PAUSED ? 0 : m_source.volume;
        set
        {
            if (state != State.STOPPED)
                m_source.volume = value;
        }
    }

    /// <summary>Stops a sound that somebody kept, and forgets it.</summary>
    public static void Clear(ref SoundEffect? effect)
    {
        if (effect != null)
            effect.Stop();
        effect = null;
    }

    /// <summary>False when too many of its kind are to be heard, or when chance gave it nothing to play.</summary>
    internal bool Play(SoundEffectProperties? props, Vector3 pos, Transform? attach, bool loop, bool is3DSound = false, float volume = 1, float pitch = 1, OnFinished? callback = null)
    {
        if (props == null || state != State.STOPPED)
            return false;
        foreach (var tag in props.tags)
        {
            if (tag.isFull)
                return false;
        }
        if (props.clip is not { } clip)
            return false;
        foreach (var tag in props.tags)
            tag.Add();
        m_properties = props;
        m_attach = attach;
        m_callback = callback;
        transform.position = attach == null ? pos : attach.position;
        m_source.spatialBlend = is3DSound || attach != null ? 1 : 0;
        (m_source.clip, m_source.volume, m_source.loop, m_source.pitch) = (clip, volume, loop, pitch);
        m_source.Play();
        state = State.PLAYING;
        return true;
    }

    /// <summary>Whoever waits for the sound's end doesn't hear of it.</summary>
    public bool Stop()
    {
        if (state == State.STOPPED)
            return false;
        foreach (var tag in m_properties.tags)
            tag.Remove();
        m_source.Stop();
        state = State.STOPPED;
        return true;
    }

    public bool Pause()
    {
        if (state != State.PLAYING)
            return false;
        m_source.Pause();
        state = State.PAUSED;
        return true;
    }

    public bool Resume()
    {
        if (state != State.PAUSED)
            return false;
        m_source.Resume();
        state = State.PLAYING;
        return true;
    }

    protected override void Wake()
    {
        m_source = sceneObject.Add<AudioSource>();
        (m_source.nearDistance, m_source.farDistance) = (NEAR, FAR);
    }

    protected override void Update()
    {
        if (state != State.PLAYING)
            return;
        if (m_attach != null)
            transform.position = m_attach.position;
        if (m_source.isPlaying)
            return;
        try
        {
            m_callback?.Invoke(this);
        }
        finally
        {
            Stop();
        }
    }
}
