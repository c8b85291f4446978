namespace Tumblebox;

/// <summary>Something of a lesson that comes after a while and goes again, whether or not the level stands still.</summary>
public abstract class TutorialAppearance : Component
{
    public enum State { HIDDEN, DELAY, APPEARING, SHOWING, DISAPPEARING }

    const float DISAPPEARING_DURATION = 0.25f;

    protected State m_state;

    /// <summary>Real seconds in the state.</summary>
    protected float m_timer;
    protected CanvasGroup m_canvasGroup = null!;
    float m_delayDuration;

    protected abstract float appearingDuration { get; }

    public virtual void Init()
    {
        m_canvasGroup = Get<CanvasGroup>()!;
        SetState(State.HIDDEN);
    }

    public void Hide() => SetState(State.DISAPPEARING);

    protected void Show(float delay)
    {
        m_delayDuration = delay;
        SetState(delay > 0 ? State.DELAY : State.APPEARING);
    }

    protected virtual void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        m_canvasGroup.alpha = state is State.SHOWING or State.DISAPPEARING ? 1 : 0;
    }

    protected override void Update()
    {
        m_timer += Time.unscaledDelta;
        switch (m_state)
        {
            case State.DELAY when m_timer >= m_delayDuration:
                SetState(State.APPEARING);
                break;
            case State.APPEARING when m_canvasGroup.Fade(0, 1, m_timer, appearingDuration):
                SetState(State.SHOWING);
                break;
            case State.DISAPPEARING when m_canvasGroup.Fade(1, 0, m_timer, DISAPPEARING_DURATION):
                SetState(State.HIDDEN);
                break;
        }
    }
}
