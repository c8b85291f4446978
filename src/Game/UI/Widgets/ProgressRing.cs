namespace Tumblebox;

/// <summary>Progress that runs round, clockwise. While it grows, a spark rides on its end.</summary>
public sealed class ProgressRing : Component, IFillable
{
    const float WHOLE_TURN = 360;

    float m_amount;
    float m_from;
    float m_to;
    float m_timer;
    float m_duration;
    Action? m_arrived;

    public Picture fill { get; set; } = null!;

    /// <summary>Turned about the ring's middle; at rest it is at the top.</summary>
    public SceneObject? spark { get; set; }

    /// <summary>How full the picture is when there is nothing, and when there is all: something may lie over a part of the ring.</summary>
    public float least { get; set; }
    public float most { get; set; } = 1;

    public bool isRunning => m_duration > 0;

    /// <summary>0 to 1.</summary>
    public float fillAmount
    {
        get => m_amount;
        set
        {
            m_duration = 0;
            Show(value);
        }
    }

    /// <summary>Grows to an amount in so many seconds, whatever the level does meanwhile.</summary>
    public void Run(float to, float duration, Action? arrived = null)
    {
        (m_from, m_to, m_timer, m_duration, m_arrived) = (m_amount, Maths.Clamp01(to), 0, MathF.Max(duration, float.Epsilon), arrived);
        Show(m_amount);
    }

    protected override void Wake() => Show(m_amount);

    protected override void Update()
    {
        if (!isRunning)
            return;
        m_timer += Time.unscaledDelta;
        var isThere = m_timer >= m_duration;
        if (isThere)
            m_duration = 0;
        Show(isThere ? m_to : Easing.Apply(m_from, m_to, m_timer, m_duration, Easing.Type.IN_OUT_SINE));
        if (isThere)
            Events.Raise(m_arrived);
    }

    void Show(float amount)
    {
        m_amount = Maths.Clamp01(amount);
        if (fill == null)
            return;
        fill.fillAmount = Maths.Lerp(least, most, m_amount);
        if (spark == null)
            return;
        spark.SetActive(isRunning);
        spark.transform.localEulerAngles = new(0, 0, -WHOLE_TURN * fill.fillAmount);
    }
}
