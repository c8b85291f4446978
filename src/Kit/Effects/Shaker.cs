namespace Tumblebox;

/// <summary>Shakes its object, less and less.</summary>
public sealed class Shaker : Component
{
    public enum State { IDLE, SHAKING }

    State m_state;
    float m_timer;
    Vector3 m_origin;

    /// <summary>How much of it goes along each axis.</summary>
    public Vector3 axis { get; set; } = new(1, 1, 0);

    /// <summary>How far it goes at first.</summary>
    public float magnitude { get; set; } = 100;
    public float duration { get; set; } = 0.25f;
    public bool ignoreTimescale { get; set; }

    /// <summary>Moves within the parent, not within the world.</summary>
    public bool local { get; set; } = true;

    Vector3 place
    {
        get => local ? transform.localPosition : transform.position;
        set
        {
            if (local)
                transform.localPosition = value;
            else
                transform.position = value;
        }
    }

    public void Shake()
    {
        // Shaken again while it shakes: it must not come to rest where it happens to be.
        if (m_state == State.IDLE)
            m_origin = place;
        m_state = State.SHAKING;
        m_timer = 0;
    }

    public void Reset()
    {
        if (m_state == State.SHAKING)
            place = m_origin;
        m_state = State.IDLE;
    }

    protected override void Update()
    {
        if (m_state != State.SHAKING)
            return;
        m_timer += ignoreTimescale ? Time.unscaledDelta : Time.delta;
        if (m_timer >= duration)
            Reset();
        else
            place = m_origin + Rng.insideSphere * axis * Easing.Apply(magnitude, 0, m_timer, duration);
    }
}
