namespace Tumblebox;

/// <summary>The level's clock.</summary>
public sealed class TimeCounter : Component
{
    const float WARNING_ANIMATION_CYCLE_DURATION = 2;
    const float HEARTBEAT_SCALE = 1.16f;

    static readonly Color COLOR_WARNING = new Color32(255, 63, 56, 255);

    Level? m_level;
    Label m_timerText = null!;
    SceneObject m_alarm = null!;
    int m_shownSeconds = -1;

    public void Init(Level level)
    {
        m_level = level;
        Utils.BindComponent(ref m_timerText, "TimerText", transform);
        Utils.BindSceneObject(ref m_alarm, "Alarm", transform);
    }

    protected override void Update()
    {
        if (m_level == null)
            return;
        var time = Math.Max(0, m_level.timeRemaining);
        if ((int)time != m_shownSeconds)
        {
            m_shownSeconds = (int)time;
            m_timerText.text = TimeUtils.FormatTimeSpanShort(TimeSpan.FromSeconds(m_shownSeconds));
        }
        var isLow = Config.GetValue("game.lowTimeWarning.enabled", false) && time < Config.GetValue("game.lowTimeWarning.threshold", 10f);
        m_timerText.color = isLow ? Pulse.Apply(Color.white, COLOR_WARNING, time, WARNING_ANIMATION_CYCLE_DURATION, Pulse.Type.SINE, Pulse.Mode.LOOP) : Color.white;
        m_alarm.SetActive(isLow);
        // Every second is felt.
        m_timerText.transform.localScale = new(isLow && time > 0 ? Pulse.Apply(1, HEARTBEAT_SCALE, 1 - time % 1, 1, Pulse.Type.BLIP_EARLY) : 1);
    }
}
