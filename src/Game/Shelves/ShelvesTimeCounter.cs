namespace Tumblebox;

/// <summary>The clock of the shelves game. It turns red and rings when little time is left.</summary>
public sealed class ShelvesTimeCounter : Component
{
    const float WARNING_ANIMATION_CYCLE_DURATION = 2;

    static readonly Color COLOR_NORMAL = Color.white;
    static readonly Color COLOR_WARNING = new Color32(255, 63, 56, 255);

    [Part] Label m_timerText = null!;

    /// <summary>The lesson is over: now the time counts.</summary>
    [Part] SceneObject m_tutorialTimeEffect = null!;
    [Part] SceneObject m_lowTimeEffect = null!;
    ShelvesLevel? m_level;
    float m_lowTimeWarningThreshold;
    int m_shownSeconds = -1;

    /// <summary>Once, when little time is left.</summary>
    public event Action? OnLowTime;

    public void Init(ShelvesLevel level)
    {
        m_level = level;
        HideEffects();
    }

    protected override void Enable()
    {
        ShelvesLevel.OnStarted += OnLevelStarted;
        ShelvesTutorialGameplay.OnEnded += OnTutorialEnded;
    }

    protected override void Disable()
    {
        ShelvesLevel.OnStarted -= OnLevelStarted;
        ShelvesTutorialGameplay.OnEnded -= OnTutorialEnded;
    }

    protected override void Update()
    {
        if (m_level == null)
            return;
        var time = m_level.timeRemaining;
        if ((int)time != m_shownSeconds)
        {
            m_shownSeconds = (int)time;
            m_timerText.text = $"{m_shownSeconds / 60}:{m_shownSeconds % 60:D2}";
        }
        var isLow = time < m_lowTimeWarningThreshold;
        if (isLow && !m_lowTimeEffect.activeSelf)
            Events.Raise(OnLowTime);
        m_lowTimeEffect.SetActive(isLow);
        m_timerText.color = isLow ? Pulse.Apply(COLOR_NORMAL, COLOR_WARNING, time, WARNING_ANIMATION_CYCLE_DURATION, Pulse.Type.SINE, Pulse.Mode.LOOP) : COLOR_NORMAL;
    }

    void HideEffects()
    {
        m_tutorialTimeEffect.SetActive(false);
        m_lowTimeEffect.SetActive(false);
    }

    void OnLevelStarted(ShelvesLevel level)
    {
        m_lowTimeWarningThreshold = Config.GetValue("miniGames.timeLowTimeWarningDuration", 10f);
        HideEffects();
    }

    void OnTutorialEnded(ShelvesTutorialGameplay tutorial) => m_tutorialTimeEffect.SetActive(true);
}
