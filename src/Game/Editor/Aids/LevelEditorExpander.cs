namespace Tumblebox;

/// <summary>A section that folds away below its title.</summary>
public sealed class LevelEditorExpander : Component
{
    public enum State { CONTRACTED, EXPANDING, EXPANDED, CONTRACTING }

    const float EXPANDING_DURATION = 0.15f;
    const float CONTRACTING_DURATION = 0.15f;

    /// <summary>Not quite flat: a rectangle without any height has no place for its children.</summary>
    const float FLAT = 0.001f;
    const float HALF_TURN = 180;
    const float FULL_TURN = 360;

    State m_state;
    float m_timer;

    public RectTransform? expandingTransform { get; set; }
    public Transform? arrow { get; set; }
    public Button? button { get; set; }
    public bool startExpanded { get; set; } = true;

    protected override void Wake()
    {
        SetState(startExpanded ? State.EXPANDED : State.CONTRACTED);
        if (button == null)
            return;
        button.RemoveAllListeners();
        button.AddListener(Toggle);
    }

    protected override void Update()
    {
        m_timer += Time.unscaledDelta;
        if (m_state == State.EXPANDING)
            Fold(FLAT, 1, HALF_TURN, FULL_TURN, EXPANDING_DURATION, State.EXPANDED);
        else if (m_state == State.CONTRACTING)
            Fold(1, FLAT, FULL_TURN, HALF_TURN, CONTRACTING_DURATION, State.CONTRACTED);
    }

    void Toggle()
    {
        if (m_state == State.CONTRACTED)
            SetState(State.EXPANDING);
        else if (m_state == State.EXPANDED)
            SetState(State.CONTRACTING);
    }

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        if (expandingTransform != null)
        {
            expandingTransform.sceneObject.SetActive(state != State.CONTRACTED);
            expandingTransform.localScale = new(1, state == State.EXPANDING ? FLAT : 1, 1);
        }
        Turn(state is State.CONTRACTED or State.EXPANDING ? HALF_TURN : 0);
    }

    void Fold(float scale, float toScale, float angle, float toAngle, float duration, State next)
    {
        if (expandingTransform != null)
            expandingTransform.localScale = new(1, Easing.Apply(scale, toScale, m_timer, duration, Easing.Type.OUT_QUADRATIC), 1);
        Turn(Easing.Apply(angle, toAngle, m_timer, duration, Easing.Type.OUT_QUADRATIC));
        if (m_timer >= duration)
            SetState(next);
    }

    void Turn(float angle)
    {
        if (arrow != null)
            arrow.localEulerAngles = new(0, 0, angle);
    }
}
