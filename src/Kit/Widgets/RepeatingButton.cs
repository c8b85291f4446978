namespace Tumblebox;

/// <summary>A button that goes on counting while it is held, faster and faster.</summary>
public sealed class RepeatingButton : Button
{
    /// <param name="count">The repeats that fell due since the last time.</param>
    public delegate void ButtonRepeatEvent(int count);

    bool m_pressed;
    double m_pressStartTime;
    double m_lastRepeat;

    public event ButtonRepeatEvent? OnRepeated;

    /// <summary>Repeats a second when the press begins.</summary>
    public float minimumRepeatRate { get; set; } = 1;

    /// <summary>Repeats a second once it has been held for the acceleration time.</summary>
    public float maximumRepeatRate { get; set; } = 5;
    public float accelerationTime { get; set; } = 1;

    public override void PointerDown(PointerEvent e)
    {
        base.PointerDown(e);
        if (!isUsable)
            return;
        m_pressed = true;
        m_pressStartTime = m_lastRepeat = Time.sinceStart;
        Repeat(1);
    }

    public override void PointerUp(PointerEvent e)
    {
        base.PointerUp(e);
        m_pressed = false;
    }

    public override void PointerExit(PointerEvent e)
    {
        base.PointerExit(e);
        m_pressed = false;
    }

    protected override void Disable()
    {
        base.Disable();
        m_pressed = false;
    }

    protected override void Update()
    {
        base.Update();
        if (!m_pressed || !isUsable)
            return;
        var now = Time.sinceStart;
        var rate = Maths.Lerp(minimumRepeatRate, maximumRepeatRate, accelerationTime > 0 ? (float)(now - m_pressStartTime) / accelerationTime : 1);
        var due = rate * (now - m_lastRepeat);
        if (due < 1)
            return;
        // What has already passed of the next one counts.
        m_lastRepeat = now - due % 1 / rate;
        Repeat((int)due);
    }

    void Repeat(int count) => Events.Raise(OnRepeated, handler => handler(count));
}
