namespace Tumblebox;

/// <summary>Progress that is shown at once, or grows to where it is while the player looks.</summary>
public abstract class RunningProgress : Component, IFillable
{
    float m_amount;
    float m_from;
    float m_to;
    float m_timer;
    float m_duration;
    Action? m_arrived;

    public bool isRunning => m_duration > 0;

    /// <summary>0 to 1.</summary>
    public float fillAmount
    {
        get => m_amount;
        set
        {
            m_duration = 0;
            Set(value);
        }
    }

    protected virtual Easing.Type easing => Easing.Type.IN_OUT_SINE;

    /// <summary>The time that has passed for it since the last frame.</summary>
    protected virtual float delta => Time.unscaledDelta;

    /// <summary>Grows to an amount in so many seconds.</summary>
    public void Run(float to, float duration, Action? arrived = null)
    {
        (m_from, m_to, m_timer, m_duration, m_arrived) = (m_amount, Maths.Clamp01(to), 0, MathF.Max(duration, float.Epsilon), arrived);
        Show(m_amount);
    }

    protected abstract void Show(float amount);

    protected override void Wake() => Show(m_amount);

    protected override void Update()
    {
        if (!isRunning)
            return;
        m_timer += delta;
        var isThere = m_timer >= m_duration;
        if (isThere)
            m_duration = 0;
        Set(isThere ? m_to : Easing.Apply(m_from, m_to, m_timer, m_duration, easing));
        if (isThere)
            Events.Raise(m_arrived);
    }

    void Set(float amount)
    {
        m_amount = Maths.Clamp01(amount);
        Show(m_amount);
    }
}
