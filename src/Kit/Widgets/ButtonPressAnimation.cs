namespace Tumblebox;

/// <summary>Gives way under the finger.</summary>
public sealed class ButtonPressAnimation : Component, IPointerDown, IPointerUp, IPointerCross
{
    public enum State { IDLE, PRESSING, PRESSED, RELEASING }

    State m_state;
    float m_timer;
    Vector3 m_originalScale = Vector3.One;
    Vector3 m_velocity;
    Pressable? m_button;
    bool m_simulating;

    /// <summary>What gets smaller; the own object when not given.</summary>
    public Transform? target { get; set; }

    /// <summary>How small it gets.</summary>
    public float pressedScale { get; set; } = 0.95f;

    /// <summary>Seconds each way.</summary>
    public float duration { get; set; } = 0.035f;

    public bool animating => m_state != State.IDLE;

    /// <summary>As if a finger tapped it.</summary>
    public void Simulate()
    {
        m_simulating = true;
        SetState(State.PRESSING);
    }

    void IPointerDown.PointerDown(PointerEvent e)
    {
        if (m_button != null && !m_button.isUsable || m_state != State.IDLE)
            return;
        m_originalScale = target!.localScale;
        SetState(State.PRESSING);
    }

    void IPointerUp.PointerUp(PointerEvent e) => Release();
    void IPointerCross.PointerEnter(PointerEvent e) { }
    void IPointerCross.PointerExit(PointerEvent e) => Release();

    protected override void Wake()
    {
        if (target == null)
            target = transform;
        m_button = Get<Pressable>();
    }

    protected override void Enable()
    {
        m_originalScale = target!.localScale;
        SetState(State.IDLE);
    }

    protected override void Disable() => target!.localScale = m_originalScale;

    protected override void Update()
    {
        m_timer += Time.unscaledDelta;
        switch (m_state)
        {
            case State.PRESSING when Follow(m_originalScale * pressedScale):
                SetState(State.PRESSED);
                break;
            case State.PRESSED when m_simulating:
                SetState(State.RELEASING);
                break;
            case State.RELEASING when Follow(m_originalScale):
                SetState(State.IDLE);
                break;
        }
    }

    /// <summary>While the level stands still it gets there at one go.</summary>
    /// <returns>Whether it is there.</returns>
    bool Follow(Vector3 scale)
    {
        var isThere = m_timer >= duration;
        target!.localScale = isThere ? scale : Maths.SmoothDamp(target.localScale, scale, ref m_velocity, duration, Time.delta);
        return isThere;
    }

    void Release()
    {
        // A finger that was never on it has nothing to let go.
        if (!m_simulating && m_state is State.PRESSING or State.PRESSED)
            SetState(State.RELEASING);
    }

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        if (state == State.IDLE)
            (m_velocity, m_simulating) = (default, false);
    }
}
