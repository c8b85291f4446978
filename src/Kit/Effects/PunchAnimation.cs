namespace Tumblebox;

/// <summary>A short swelling that says: here, something changed.</summary>
public sealed class PunchAnimation : Component
{
    public enum State { IDLE, DELAY, GROWING, SHRINKING }

    const float GROWING_DURATION = 0.1f;
    const float SHRINKING_DURATION = 0.45f;

    State m_state;
    float m_timer;
    float m_delayDurartion;

    /// <summary>How large it gets.</summary>
    public float peak { get; set; } = 1.15f;

    public bool animating => m_state != State.IDLE;

    public void Animate(float delay = 0)
    {
        m_delayDurartion = delay;
        SetState(delay > 0 ? State.DELAY : State.GROWING);
    }

    public void Stop() => SetState(State.IDLE);

    protected override void Update()
    {
        m_timer += Time.delta;
        switch (m_state)
        {
            case State.DELAY when m_timer >= m_delayDurartion:
                SetState(State.GROWING);
                break;
            case State.GROWING:
                Follow(1, peak, GROWING_DURATION, Easing.Type.OUT_CUBIC, State.SHRINKING);
                break;
            case State.SHRINKING:
                Follow(peak, 1, SHRINKING_DURATION, Easing.Type.IN_CUBIC, State.IDLE);
                break;
        }
    }

    void Follow(float from, float to, float duration, Easing.Type easing, State next)
    {
        transform.localScale = new(Easing.Apply(from, to, m_timer, duration, easing));
        if (m_timer >= duration)
            SetState(next);
    }

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        transform.localScale = new(state == State.SHRINKING ? peak : 1);
    }
}
