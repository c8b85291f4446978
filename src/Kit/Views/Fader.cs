namespace Tumblebox;

/// <summary>The colour that covers everything while one screen gives way to another.</summary>
public sealed class Fader : Component
{
    public enum State { HIDDEN, FADING_IN, SHOWING, FADING_OUT }

    const float LONGEST_STEP = 1 / 30f;
    static readonly Color DEFAULT_COLOR = Color.black;

    static Fader? m_instance;

    State m_state;
    float m_timer;
    CanvasGroup m_canvasGroup = null!;
    Graphic m_overlay = null!;
    float m_duration;
    Action? m_callback;

    public static bool animating => state is State.FADING_IN or State.FADING_OUT;

    /// <summary>It covers the screen, or is about to.</summary>
    public static bool showing => state is State.SHOWING or State.FADING_OUT;

    public static Color color
    {
        get => m_instance == null ? DEFAULT_COLOR : m_instance.m_overlay.color;
        set
        {
            if (m_instance != null)
                m_instance.m_overlay.color = value;
        }
    }

    static State state => m_instance == null ? State.HIDDEN : m_instance.m_state;

    /// <summary>Covers the screen. In no time at all it covers nothing and only calls back.</summary>
    public static void FadeOut(float duration, Action? callback = null) => Fade(State.FADING_OUT, duration, callback);

    /// <summary>Uncovers the screen.</summary>
    public static void FadeIn(float duration, Action? callback = null) => Fade(State.FADING_IN, duration, callback);

    public static void Show() => Set(State.SHOWING);
    public static void Hide() => Set(State.HIDDEN);

    protected override void Wake()
    {
        m_canvasGroup = Get<CanvasGroup>()!;
        m_overlay = GetInChildren<Graphic>(inactive: true)!;
        m_overlay.color = DEFAULT_COLOR;
        m_instance = this;
        SetState(State.HIDDEN);
    }

    protected override void Update()
    {
        // One long frame, as when a screen is made, must not eat the whole fade.
        m_timer += Math.Min(Time.unscaledDelta, LONGEST_STEP);
        if (m_state == State.FADING_OUT)
            m_canvasGroup.alpha = Easing.Apply(0, 1, m_timer, m_duration, Easing.Type.OUT_CUBIC);
        else if (m_state == State.FADING_IN)
            m_canvasGroup.alpha = Easing.Apply(1, 0, m_timer, m_duration, Easing.Type.IN_CUBIC);
        else
            return;
        if (m_timer < m_duration)
            return;
        var end = m_state == State.FADING_OUT ? State.SHOWING : State.HIDDEN;
        Events.Raise(m_callback);
        SetState(end);
    }

    static void Fade(State state, float duration, Action? callback)
    {
        if (duration <= 0 || m_instance == null)
        {
            callback?.Invoke();
            Hide();
            return;
        }
        m_instance.m_duration = duration;
        m_instance.m_callback = callback;
        m_instance.SetState(state);
    }

    static void Set(State state)
    {
        if (m_instance != null)
            m_instance.SetState(state);
    }

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        m_canvasGroup.alpha = state is State.FADING_IN or State.SHOWING ? 1 : 0;
        sceneObject.SetActive(state != State.HIDDEN);
    }
}
