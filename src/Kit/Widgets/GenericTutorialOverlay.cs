namespace Tumblebox;

/// <summary>Explains a feature: plays its introduction, waits for a tap and fades away.</summary>
public class GenericTutorialOverlay : Component
{
    public enum State { HIDDEN, ANIMATING_IN, ANIMATING_IDLE, ANIMATING_OUT }

    const string ANIMATION = "TutorialOverlay";

    State m_state;
    float m_timer;
    Animator m_mainAnimator = null!;
    CanvasGroup m_canvasGroup = null!;
    Action? m_finishedCallback;
    bool m_readyToContinue;

    public float outAnimationTime { get; set; } = 0.5f;

    public void Init()
    {
        m_mainAnimator = Get<Animator>()!;
        m_canvasGroup = Get<CanvasGroup>()!;
        foreach (var button in GetAllInChildren<Button>(inactive: true))
            button.AddListener(OnTapped);
        SetState(State.HIDDEN);
    }

    public void Animate(Action? finishedCallback)
    {
        RefreshImages();
        m_finishedCallback = finishedCallback;
        m_readyToContinue = false;
        SetState(State.ANIMATING_IN);
    }

    public void ClaimAndEnd(bool isImmediate)
    {
        if (isImmediate)
            Finish();
        else
            SetState(State.ANIMATING_OUT);
    }

    /// <summary>A moment of the introduction: the player has seen enough to go on.</summary>
    public void OnAnimatorReadyToContinueEvent() => m_readyToContinue = true;

    /// <summary>What it shows may have changed since the last time.</summary>
    protected virtual void RefreshImages() { }

    protected override void Update()
    {
        m_timer += Time.unscaledDelta;
        if (Input.IsPressed(Key.ESCAPE))
        {
            Input.Consume(Key.ESCAPE);
            OnTapped();
        }
        if (m_state == State.ANIMATING_IN && m_mainAnimator.time >= 1)
            SetState(State.ANIMATING_IDLE);
        if (m_state == State.ANIMATING_OUT && m_canvasGroup.Fade(1, 0, m_timer, outAnimationTime))
            Finish();
    }

    /// <summary>It goes with what it explains: when that is seen again, it would lie over it unseen and take the first tap.</summary>
    protected override void Disable() => SetState(State.HIDDEN);

    protected override void Paused(bool isPaused)
    {
        if (isPaused && m_state is State.ANIMATING_IN or State.ANIMATING_IDLE)
            Finish();
    }

    void OnTapped()
    {
        if (m_state == State.ANIMATING_IDLE)
            SetState(State.ANIMATING_OUT);
        else if (m_state == State.ANIMATING_IN && m_readyToContinue)
            SetState(State.ANIMATING_IDLE);
    }

    void Finish()
    {
        SetState(State.HIDDEN);
        Events.Raise(m_finishedCallback);
    }

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        sceneObject.SetActive(state != State.HIDDEN);
        if (state is not (State.ANIMATING_IN or State.ANIMATING_IDLE))
            return;
        var isNew = state == State.ANIMATING_IN;
        if (isNew)
            m_canvasGroup.alpha = 1;
        m_mainAnimator.speed = isNew ? 1 : 0;
        m_mainAnimator.Play(ANIMATION, isNew ? 0 : 1);
    }
}
