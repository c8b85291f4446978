namespace Tumblebox;

/// <summary>The level's clock. It counts up to time that was added, freezes over while time stands still, and rings when little is left.</summary>
public sealed class TimeCounter : LevelClock
{
    const float ANIMATION_SMOOTHING_DURATION = 0.3f;
    const float THAWING_DURATION = 0.35f;

    /// <summary>So long before the time runs on it stops snowing.</summary>
    const float SNOWLESS_DURATION = 3.5f;
    const float HEARTBEAT_SCALE = 1.16f;
    const string THAW = "Thaw";

    [Part] SceneObject m_extraTimeEffect = null!;
    [Part("ExtraTimeEffect/Text")] Label m_extraTimeText = null!;
    [Part] SceneObject m_freezeTimeEffect = null!;
    [Part("FreezeTimeEffect")] Animator m_freezeTimeAnimator = null!;
    [Part("FreezeTimeEffect/Snow")] Particles m_snow = null!;
    Level? m_level;
    bool m_lowTimeWarningEnabled;
    float m_lowTimeWarningThreshold;
    float m_freezeTimeLeft;

    /// <summary>Is in the level's time, but not shown yet.</summary>
    float m_timeAdded;
    float m_timeAnimationSmoothing;

    public void Init(Level level)
    {
        m_level = level;
        HideEffects();
    }

    protected override void Enable()
    {
        Level.OnStarted += OnLevelStarted;
        Level.OnResumed += OnLevelStarted;
        ExtraTime.OnActivated += OnExtraTimeActivated;
        FreezeTime.OnUsed += OnFreezeTimeUsed;
        FreezeTime.OnDone += OnFreezeTimeDone;
    }

    protected override void Disable()
    {
        Level.OnStarted -= OnLevelStarted;
        Level.OnResumed -= OnLevelStarted;
        ExtraTime.OnActivated -= OnExtraTimeActivated;
        FreezeTime.OnUsed -= OnFreezeTimeUsed;
        FreezeTime.OnDone -= OnFreezeTimeDone;
    }

    protected override void Update()
    {
        if (m_level == null)
            return;
        m_timeAdded = Maths.SmoothDamp(m_timeAdded, 0, ref m_timeAnimationSmoothing, ANIMATION_SMOOTHING_DURATION, Time.delta);
        var time = Math.Max(0, m_level.timeRemaining - m_timeAdded);
        var isLow = m_lowTimeWarningEnabled && time < m_lowTimeWarningThreshold;
        ShowTime(time, isLow);
        // Every second is felt.
        m_timerText.transform.localScale = new(isLow && time > 0 ? Pulse.Apply(1, HEARTBEAT_SCALE, 1 - time % 1, 1, Pulse.Type.BLIP_EARLY) : 1);
        if (m_freezeTimeEffect.activeSelf)
            Thaw();
    }

    void Thaw()
    {
        m_freezeTimeLeft -= Time.delta;
        if (m_freezeTimeLeft <= SNOWLESS_DURATION && m_snow.isEmitting)
            m_snow.Stop();
        if (m_freezeTimeLeft <= THAWING_DURATION && m_freezeTimeAnimator.state != THAW)
            m_freezeTimeAnimator.Play(THAW);
        if (m_freezeTimeLeft <= 0)
            m_freezeTimeEffect.SetActive(false);
    }

    void HideEffects()
    {
        m_extraTimeEffect.SetActive(false);
        m_freezeTimeEffect.SetActive(false);
        m_lowTimeEffect.SetActive(false);
        m_freezeTimeLeft = 0;
    }

    void OnLevelStarted(Level level)
    {
        m_lowTimeWarningEnabled = Config.GetValue("game.lowTimeWarning.enabled", false);
        m_lowTimeWarningThreshold = Config.GetValue("game.lowTimeWarning.threshold", 10f);
        HideEffects();
    }

    void OnExtraTimeActivated(float timeAdded)
    {
        m_timeAdded = timeAdded;
        m_extraTimeText.text = StringManager.FormatString("timeUpPopupTimeFormat", (int)timeAdded) ?? "";
        // Switched on anew it begins anew.
        m_extraTimeEffect.SetActive(false);
        m_extraTimeEffect.SetActive(true);
    }

    void OnFreezeTimeUsed()
    {
        m_freezeTimeLeft = Config.GetValue("game.boosts.freezeTime.duration", 0f);
        m_freezeTimeEffect.SetActive(true);
        m_snow.Play();
    }

    void OnFreezeTimeDone() => m_freezeTimeLeft = Math.Min(m_freezeTimeLeft, THAWING_DURATION);
}
