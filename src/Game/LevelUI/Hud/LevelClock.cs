namespace Tumblebox;

/// <summary>Minutes and seconds until a level is over, red when few are left.</summary>
public abstract class LevelClock : Component
{
    protected const float WARNING_ANIMATION_CYCLE_DURATION = 2;

    protected static readonly Color COLOR_NORMAL = Color.white;
    protected static readonly Color COLOR_WARNING = new Color32(255, 63, 56, 255);

    [Part] protected Label m_timerText = null!;
    [Part] protected SceneObject m_lowTimeEffect = null!;
    int m_shownSeconds = -1;

    protected void ShowTime(float time, bool isLow)
    {
        if ((int)time != m_shownSeconds)
        {
            m_shownSeconds = (int)time;
            m_timerText.text = $"{m_shownSeconds / 60}:{m_shownSeconds % 60:D2}";
        }
        m_lowTimeEffect.SetActive(isLow);
        m_timerText.color = isLow ? Pulse.Apply(COLOR_NORMAL, COLOR_WARNING, time, WARNING_ANIMATION_CYCLE_DURATION, Pulse.Type.SINE, Pulse.Mode.LOOP) : COLOR_NORMAL;
    }
}
