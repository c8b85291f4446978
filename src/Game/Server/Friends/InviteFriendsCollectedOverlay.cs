namespace Tumblebox;

/// <summary>A friend has come. What follows begins while it still fades.</summary>
public sealed class InviteFriendsCollectedOverlay : Component
{
    public enum State { HIDDEN, ANIMATING_IN }

    const string CLIP = "InviteFriendsCollectedOverlayIn";

    State m_state;
    float m_timer;
    Action? m_finishedCallback;

    [Part("this")] Animator m_animator = null!;

    public void Init() => SetState(State.HIDDEN);

    public void Animate(Action finishedCallback)
    {
        m_finishedCallback = finishedCallback;
        SetState(State.ANIMATING_IN);
        m_animator.Play("In");
    }

    protected override void Update()
    {
        m_timer += Time.unscaledDelta;
        if (m_timer >= m_animator.Length(CLIP))
            SetState(State.HIDDEN);
    }

    protected override void Paused(bool isPaused)
    {
        if (!isPaused || m_state == State.HIDDEN)
            return;
        SetState(State.HIDDEN);
        Finish();
    }

    void OnAnimatorStartToFadeOutEvent() => Finish();

    void Finish()
    {
        var callback = m_finishedCallback;
        m_finishedCallback = null;
        Events.Raise(callback);
    }

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        sceneObject.SetActive(state != State.HIDDEN);
    }
}
