namespace Tumblebox;

/// <summary>A button that unfolds a panel of toggles. Only one is open at a time.</summary>
public class ToggleDropdown : Component
{
    public enum State { INITIAL, CLOSED, OPENING, OPEN, CLOSING }

    const float OPENING_DURATION = 0.25f;
    const float CLOSING_DURATION = 0.25f;
    const float HALF_TURN = 180;

    /// <summary>Not quite flat: a rectangle without any height has no place for its children.</summary>
    static readonly Vector3 PANEL_SCALE_CLOSED = new(1, 0.0001f, 1);
    static readonly Vector3 PANEL_SCALE_OPEN = Vector3.One;

    readonly Dictionary<string, Toggle> m_toggles = [];
    State m_state;
    float m_timer;

    public static event Action<ToggleDropdown>? OnOpened;
    public static event Action<ToggleDropdown>? OnClosed;

    public Button button { get; set; } = null!;

    /// <summary>Turned over while the panel is open.</summary>
    public RectTransform arrow { get; set; } = null!;
    public RectTransform panel { get; set; } = null!;

    /// <summary>Sets one of the panel's toggles without hearing of it.</summary>
    public void SetToggle(string name, bool value)
    {
        if (m_toggles.TryGetValue(name, out var toggle))
            toggle.SetSilently(value);
    }

    /// <summary>The last chance to set the toggles before the panel is seen.</summary>
    protected virtual void Refresh() { }

    protected virtual void OnToggleChanged(string name, bool isOn) { }

    protected override void Wake()
    {
        foreach (var toggle in GetAllInChildren<Toggle>(inactive: true))
        {
            var name = toggle.name;
            m_toggles[name] = toggle;
            toggle.OnChanged += isOn => OnToggleChanged(name, isOn);
        }
        button.AddListener(OnButtonClicked);
        SetState(State.INITIAL);
    }

    protected override void Enable() => OnOpened += OnOtherOpened;

    protected override void Disable() => OnOpened -= OnOtherOpened;

    protected override void Update()
    {
        m_timer += Time.unscaledDelta;
        switch (m_state)
        {
            case State.INITIAL:
                Refresh();
                SetState(State.CLOSED);
                break;
            case State.OPENING:
                Unfold(PANEL_SCALE_CLOSED, PANEL_SCALE_OPEN, 0, HALF_TURN, OPENING_DURATION, State.OPEN);
                break;
            // The button closes it by itself; closed already, it would open again when the finger lets go.
            case State.OPEN when Input.isTouchBegun && !panel.Contains(Input.touchPosition) && !button.rectTransform.Contains(Input.touchPosition):
                SetState(State.CLOSING);
                break;
            case State.CLOSING:
                Unfold(PANEL_SCALE_OPEN, PANEL_SCALE_CLOSED, -HALF_TURN, 0, CLOSING_DURATION, State.CLOSED);
                break;
        }
    }

    void Unfold(Vector3 from, Vector3 to, float angle, float toAngle, float duration, State next)
    {
        panel.localScale = Easing.Apply(from, to, m_timer, duration, Easing.Type.OUT_CUBIC);
        Turn(Maths.Lerp(angle, toAngle, m_timer / duration));
        if (m_timer >= duration)
            SetState(next);
    }

    void OnButtonClicked()
    {
        if (m_state == State.CLOSED)
            SetState(State.OPENING);
        else if (m_state == State.OPEN)
            SetState(State.CLOSING);
    }

    void OnOtherOpened(ToggleDropdown dropdown)
    {
        if (dropdown != this)
            SetState(State.CLOSED);
    }

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        switch (state)
        {
            case State.INITIAL or State.CLOSED:
                Turn(0);
                panel.sceneObject.SetActive(false);
                break;
            case State.OPENING:
                Refresh();
                panel.localScale = PANEL_SCALE_CLOSED;
                panel.sceneObject.SetActive(true);
                Events.Raise(OnOpened, this);
                break;
            case State.OPEN:
                panel.localScale = PANEL_SCALE_OPEN;
                Turn(HALF_TURN);
                break;
            case State.CLOSING:
                Events.Raise(OnClosed, this);
                break;
        }
    }

    void Turn(float angle) => arrow.localEulerAngles = new(0, 0, angle);
}
