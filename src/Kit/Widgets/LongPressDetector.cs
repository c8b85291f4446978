namespace Tumblebox;

/// <summary>Hears of fingers that stay.</summary>
public sealed class LongPressDetector : Component, IPointerDown, IPointerUp, IPointerCross
{
    bool m_isPointerDown;
    bool m_longPressTriggered;
    double m_timePressStarted;

    /// <summary>Once a press.</summary>
    public event Action? OnLongPress;

    /// <summary>In seconds.</summary>
    public float detectionThreshold { get; set; } = 1;

    void IPointerDown.PointerDown(PointerEvent e)
    {
        m_timePressStarted = Time.unscaledNow;
        m_isPointerDown = true;
        m_longPressTriggered = false;
    }

    void IPointerUp.PointerUp(PointerEvent e) => m_isPointerDown = false;
    void IPointerCross.PointerEnter(PointerEvent e) { }
    void IPointerCross.PointerExit(PointerEvent e) => m_isPointerDown = false;

    protected override void Disable() => m_isPointerDown = false;

    protected override void Update()
    {
        if (!m_isPointerDown || m_longPressTriggered || Time.unscaledNow - m_timePressStarted <= detectionThreshold)
            return;
        m_longPressTriggered = true;
        Events.Raise(OnLongPress);
    }
}
