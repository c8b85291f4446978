namespace Tumblebox;

/// <summary>One instance of an effect. It belongs to <see cref="VisualEffectManager"/>, which uses it again: stop or clear it, but never destroy it.</summary>
public sealed class VisualEffect : Component
{
    public enum State { INITIAL, READY, PLAYING }

    /// <summary>Paths that begin with it name particles; all others are templates.</summary>
    public const string PARTICLES_FOLDER = "Effects/";

    List<Animator> m_animations = [];
    List<Particles> m_particles = [];
    State m_state;
    Transform? m_attach;
    bool m_attached;
    Vector3 m_scale;
    Action<VisualEffect>? m_callback;

    public bool ready => m_state == State.READY;
    public bool playing => m_state == State.PLAYING;

    /// <summary>Ends an effect that somebody kept, and forgets it.</summary>
    public static void Clear(ref VisualEffect? effect)
    {
        if (effect != null)
            effect.Clear();
        effect = null;
    }

    /// <summary>Emits no more; what has been emitted lives on.</summary>
    public void Stop()
    {
        foreach (var particles in m_particles)
            particles.Stop(false);
    }

    /// <summary>Gone at once. Whoever waits for its end doesn't hear of it.</summary>
    public void Clear()
    {
        if (playing)
            SetState(State.READY);
    }

    internal void Init(string visualPath)
    {
        // Most effects are nothing but particles and need no template around them.
        if (visualPath.StartsWith(PARTICLES_FOLDER, StringComparison.Ordinal))
            sceneObject.Add<Particles>().effect = visualPath[PARTICLES_FOLDER.Length..];
        else if (ResourcesManager.Load<Template>(visualPath) is { } template)
            template.Create(transform);
        else
            Log.Warning($"[VisualEffect] There is no template '{visualPath}'. Paths have no extension and don't start with '/'.");
        m_animations = sceneObject.GetAllInChildren<Animator>(inactive: true);
        m_particles = sceneObject.GetAllInChildren<Particles>(inactive: true);
        name = visualPath;
        SetState(State.READY);
    }

    internal void Play(Vector3 pos, Quaternion rotation, Vector3 scale, Transform? attach, Action<VisualEffect>? callback)
    {
        if (!ready)
            return;
        m_scale = scale == Vector3.Zero ? Vector3.One : scale;
        m_attach = attach;
        m_attached = attach != null;
        m_callback = callback;
        if (m_attached)
        {
            Follow();
        }
        else
        {
            transform.SetPose(pos, rotation);
            transform.localScale = m_scale;
        }
        SetState(State.PLAYING);
    }

    protected override void LateUpdate()
    {
        if (!playing)
            return;
        if (m_attached && (m_attach == null || !m_attach.sceneObject.activeInHierarchy))
        {
            SetState(State.READY);
            return;
        }
        if ((m_particles.Count > 0 || m_animations.Count > 0) && IsOver())
        {
            Events.Raise(m_callback, this);
            SetState(State.READY);
            return;
        }
        if (m_attached)
            Follow();
    }

    bool IsOver()
    {
        foreach (var particles in m_particles)
        {
            if (particles.IsAlive(false))
                return false;
        }
        foreach (var animation in m_animations)
        {
            if (animation.isPlaying)
                return false;
        }
        return true;
    }

    void Follow()
    {
        transform.SetPose(m_attach!.position, m_attach.rotation);
        transform.localScale = m_attach.localScale * m_scale;
    }

    void SetState(State state)
    {
        m_state = state;
        if (state == State.PLAYING)
        {
            // Animations begin by themselves when their object is switched on.
            sceneObject.SetActive(true);
            foreach (var particles in m_particles)
                particles.Play(false);
            return;
        }
        m_attach = null;
        m_attached = false;
        m_callback = null;
        foreach (var particles in m_particles)
            particles.Stop(false, clear: true);
        sceneObject.SetActive(false);
        transform.SetPose(Vector3.Zero, Quaternion.Identity);
        transform.localScale = Vector3.One;
    }
}
