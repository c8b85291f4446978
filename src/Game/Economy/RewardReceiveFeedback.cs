namespace Tumblebox;

/// <summary>Shows over something that was just bought what the player got for it.</summary>
public sealed class RewardReceiveFeedback : Component
{
    public enum State { HIDDEN, ANIMATING }

    const int MAX_REWARDS = 8;
    const string TEMPLATE_PATH = "Prefabs/UI/Elements/RewardReceiveFeedback";

    [Part("this")] Animator m_mainAnimator = null!;
    [Part("RewardElement")] RewardElement[] m_elements = null!;

    State m_state;
    bool m_forceNotAnimating;
    float m_normalizedTimeToBackEarlier;
    Action? m_endCallback;
    Action? m_earlierAnimationCallback;

    /// <summary>Over as soon as the earlier callback has been called, although something can still be seen.</summary>
    public bool isAnimating => m_state == State.ANIMATING && !m_forceNotAnimating;

    public static RewardReceiveFeedback Create(Transform parent)
    {
        var feedback = ResourcesManager.Load<Template>(TEMPLATE_PATH)!.Create(parent).Get<RewardReceiveFeedback>()!;
        (feedback.transform.localScale, feedback.transform.localPosition) = (Vector3.One, Vector3.Zero);
        feedback.SetState(State.HIDDEN);
        return feedback;
    }

    /// <param name="normalizedTimeToBackEarlier">When the earlier callback is called; 1 is the end.</param>
    public void Animate(Reward[] rewards, Action? endCallback, Action? earlierCallback = null, float normalizedTimeToBackEarlier = 1)
    {
        SetState(State.ANIMATING);
        (m_endCallback, m_earlierAnimationCallback, m_normalizedTimeToBackEarlier) = (endCallback, earlierCallback, normalizedTimeToBackEarlier);
        m_forceNotAnimating = false;
        var count = Math.Min(rewards.Length, MAX_REWARDS);
        for (var i = 0; i < count; i++)
            m_elements[i].Init(rewards[i], hideCaption: true, hideSymbols: true);
        m_mainAnimator.Play($"RewardReceiveFeedbackPrize{Math.Max(count, 1):D2}");
        transform.SetAsLastSibling();
    }

    public void EndAnimation()
    {
        SetState(State.HIDDEN);
        Events.Raise(m_endCallback);
    }

    protected override void Enable() => AnimatorEventDispatcher.OnEvent += OnRewardShows;
    protected override void Disable() => AnimatorEventDispatcher.OnEvent -= OnRewardShows;

    protected override void Update()
    {
        if (m_earlierAnimationCallback != null && m_mainAnimator.time >= m_normalizedTimeToBackEarlier)
        {
            var callback = m_earlierAnimationCallback;
            m_earlierAnimationCallback = null;
            m_forceNotAnimating = true;
            Events.Raise(callback);
        }
        if (m_state == State.ANIMATING && m_mainAnimator.time >= 1)
            EndAnimation();
    }

    protected override void Paused(bool isPaused)
    {
        if (isPaused && m_state == State.ANIMATING)
            EndAnimation();
    }

    void OnRewardShows(Animator animator)
    {
        if (animator == m_mainAnimator)
            SoundEffectManager.Play("rewardFeedbackBoostShows");
    }

    void SetState(State state)
    {
        m_state = state;
        sceneObject.SetActive(state == State.ANIMATING);
    }
}
