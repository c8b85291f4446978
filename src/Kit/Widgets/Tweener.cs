namespace Tumblebox;

/// <summary>Takes one property of its object from a start to an end, in real time unless it is told otherwise.</summary>
public abstract class Tweener : Component
{
    public enum Mode
    {
        LINEAR,

        /// <summary>There and back.</summary>
        PING_PONG,
    }

    public enum State { INITIAL, INITIAL_DELAY, ANIMATING, REPEAT_DELAY, DONE }

    State m_state;
    float m_timer;

    public Mode mode { get; set; }
    public bool loop { get; set; }
    public Easing.Type easingType { get; set; } = Easing.Type.OUT_QUADRATIC;

    /// <summary>Goes on while the level stands still.</summary>
    public bool ignoreTimescale { get; set; } = true;
    public float initialDelay { get; set; }

    /// <summary>The pause between two runs.</summary>
    public float repeatDelay { get; set; }
    public float duration { get; set; } = 1;
    public bool playWhenEnabled { get; set; } = true;

    /// <summary>The progress that is shown until the first run, 0 to 1.</summary>
    public float initialValue { get; set; }

    /// <summary>Not in the pause between two runs.</summary>
    public bool playing => m_state is State.INITIAL_DELAY or State.ANIMATING;

    public void Play() => SetState(initialDelay > 0 ? State.INITIAL_DELAY : State.ANIMATING);

    /// <summary>Back to how it looks before the first run.</summary>
    public void Reset()
    {
        if (initialDelay > 0)
            RestoreOriginalValue();
        SetState(State.INITIAL);
    }

    /// <summary>The property stays as it is.</summary>
    public void Stop() => SetState(State.DONE);

    /// <summary>Shows a progress, 0 being the start and 1 the end.</summary>
    public abstract void Animate(float t);

    protected virtual void CacheOriginalValue() { }
    protected virtual void RestoreOriginalValue() { }

    protected override void Wake() => CacheOriginalValue();

    protected override void Enable()
    {
        if (playWhenEnabled)
            Play();
    }

    protected override void Update()
    {
        m_timer += ignoreTimescale ? Time.unscaledDelta : Time.delta;
        switch (m_state)
        {
            case State.INITIAL_DELAY when m_timer >= initialDelay:
            case State.REPEAT_DELAY when m_timer >= repeatDelay:
                SetState(State.ANIMATING);
                break;
            case State.ANIMATING:
                Run();
                break;
        }
    }

    void Run()
    {
        var pauses = !loop || repeatDelay > 0;
        if (pauses && m_timer >= duration)
        {
            Animate(mode == Mode.LINEAR ? 1 : 0);
            SetState(loop ? State.REPEAT_DELAY : State.DONE);
            return;
        }
        var progress = duration > 0 ? m_timer / duration : 1;
        // A run that has an end goes there and back within its duration, one that has none takes a duration each way.
        Animate(mode == Mode.LINEAR ? progress % 1 : Maths.PingPong(pauses ? progress * 2 : progress, 1));
    }

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        if (state is State.INITIAL or State.INITIAL_DELAY)
            Animate(initialValue);
        else if (state == State.ANIMATING)
            Animate(0);
    }
}
