namespace Tumblebox;

/// <summary>Frost over the board while time is frozen. It comes and goes by itself, on the level's own time.</summary>
public sealed class FreezeTimeOverlay : Component
{
    public enum State { HIDDEN, APPEARING, VISIBLE, DISAPPEARING }

    const float APPEARING_DURATION = 0.25f;
    const float DISAPPEARING_DURATION = 0.5f;

    [Part("this")] CanvasGroup m_canvasGroup = null!;
    State m_state;
    float m_timer;
    VisualEffect? m_visualEffect;
    SoundEffect? m_soundEffect;

    protected override void Wake() => SetState(State.HIDDEN);

    protected override void Enable()
    {
        Level.OnStarted += OnLevelStarted;
        Level.OnResumed += OnLevelStarted;
        Level.OnCleared += OnLevelCleared;
        FreezeTime.OnUsed += OnFreezeTimeUsed;
    }

    protected override void Disable()
    {
        Level.OnStarted -= OnLevelStarted;
        Level.OnResumed -= OnLevelStarted;
        Level.OnCleared -= OnLevelCleared;
        FreezeTime.OnUsed -= OnFreezeTimeUsed;
        Clear();
    }

    protected override void Update()
    {
        m_timer += Time.delta;
        switch (m_state)
        {
            case State.APPEARING when m_canvasGroup.Fade(0, 1, m_timer, APPEARING_DURATION, Easing.Type.OUT_QUADRATIC):
                SetState(State.VISIBLE);
                break;
            case State.VISIBLE when m_timer >= Config.GetValue("game.boosts.freezeTime.duration", 0f) - DISAPPEARING_DURATION:
                SetState(State.DISAPPEARING);
                break;
            case State.DISAPPEARING when m_canvasGroup.Fade(1, 0, m_timer, DISAPPEARING_DURATION, Easing.Type.OUT_QUADRATIC):
                SetState(State.HIDDEN);
                break;
        }
    }

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        m_canvasGroup.alpha = state is State.VISIBLE or State.DISAPPEARING ? 1 : 0;
        switch (state)
        {
            case State.APPEARING:
                SoundEffectManager.Play("freezeTimeStart");
                HapticsManager.Play(EHapticType.HEAVY_IMPACT);
                Snow();
                break;
            case State.VISIBLE:
                SoundEffect.Clear(ref m_soundEffect);
                m_soundEffect = SoundEffectManager.Play("freezeTimeLoop", loop: true);
                break;
            case State.DISAPPEARING:
                SoundEffect.Clear(ref m_soundEffect);
                SoundEffectManager.Play("freezeTimeEnd");
                if (m_visualEffect != null)
                    m_visualEffect.Stop();
                break;
        }
    }

    /// <summary>On just the part of the board that the frost covers.</summary>
    void Snow()
    {
        VisualEffect.Clear(ref m_visualEffect);
        var bounds = GetBounds();
        m_visualEffect = VisualEffectManager.Play("freezeTimeOverlay", bounds.center);
        if (m_visualEffect == null)
            return;
        foreach (var particles in m_visualEffect.GetAllInChildren<Particles>())
            particles.emissionScale = bounds.size with { Y = 1 };
    }

    Bounds GetBounds()
    {
        var area = Utils.GetWorldSpaceRect(rectTransform);
        var (a, b) = (FindGround(area.position), FindGround(new(area.xMax, area.yMax)));
        return Bounds.FromMinMax(Vector3.Min(a, b), Vector3.Max(a, b));
    }

    static Vector3 FindGround(Vector2 screenPoint)
    {
        var ray = Camera.main!.RayThrough(screenPoint);
        new Plane(Vector3.UnitY, Vector3.Zero).Raycast(ray, out var distance);
        return ray.GetPoint(distance);
    }

    /// <summary>It would snow on behind whatever comes next.</summary>
    void Clear()
    {
        VisualEffect.Clear(ref m_visualEffect);
        SoundEffect.Clear(ref m_soundEffect);
    }

    void OnLevelStarted(Level level)
    {
        Clear();
        SetState(State.HIDDEN);
    }

    void OnLevelCleared(Level level) => SetState(m_state == State.VISIBLE ? State.DISAPPEARING : State.HIDDEN);

    void OnFreezeTimeUsed() => SetState(State.APPEARING);
}
