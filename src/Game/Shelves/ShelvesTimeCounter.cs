namespace Tumblebox;

/// <summary>The clock of the shelves game. It turns red and rings when little time is left.</summary>
public sealed class ShelvesTimeCounter : LevelClock
{
    /// <summary>The lesson is over: now the time counts.</summary>
    [Part] SceneObject m_tutorialTimeEffect = null!;
    ShelvesLevel? m_level;
    float m_lowTimeWarningThreshold;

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
        var isLow = time < m_lowTimeWarningThreshold;
        if (isLow && !m_lowTimeEffect.activeSelf)
            Events.Raise(OnLowTime);
        ShowTime(time, isLow);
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
