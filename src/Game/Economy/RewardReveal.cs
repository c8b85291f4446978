namespace Tumblebox;

/// <summary>
/// A prize over the whole screen: it comes in, waits for a tap, is given to the player and goes. Its machine begins with the arrival, whose
/// moment "OnAnimatorReadyToClaimEvent" lets a tap go on early.
/// </summary>
public abstract class RewardReveal : Component
{
    /// <summary>Each kind of reveal has a template there.</summary>
    public const string PATH = "Prefabs/UI/Rewards/";

    public enum State { HIDDEN, ANIMATING_IN, ANIMATING_IDLE, ANIMATING_REWARDS, DONE, ANIMATING_OUT }

    [Part("this")] protected Animator m_mainAnimator = null!;
    [Part("this")] CanvasGroup m_canvasGroup = null!;

    protected Reward[] m_currRewards = [];
    protected State m_state;
    protected bool m_readyToClaim;
    protected float m_animationTime;
    protected float m_outAnimationTime;

    float m_timer;
    string m_rewardType = "";
    string m_transactionName = "";
    Dictionary<string, object?>? m_addedParameters;
    ProfileOpenRewards.Prize? m_openPrize;
    Action<string>? m_endCallback;
    Action? m_afterClaimCallback;
    bool m_isToSave;

    public bool IsShowing => m_state != State.HIDDEN;

    /// <summary>Most of them are large and seldom seen: they are made when there is something to reveal.</summary>
    /// <param name="name">Its template's.</param>
    public static T Create<T>(Transform parent, string name) where T : RewardReveal
    {
        var reveal = ResourcesManager.Load<Template>(PATH + name)!.Create(parent).Get<T>()!;
        reveal.Init();
        return reveal;
    }

    /// <summary>Once, before the first reveal.</summary>
    public virtual void Init()
    {
        foreach (var button in GetAllInChildren<Button>(inactive: true))
            button.AddListener(OnButtonClicked);
        SetState(State.HIDDEN);
    }

    /// <summary>Called with the prize, before the answer. It stays for later reveals.</summary>
    public void SetCBAfterClaim(Action? callback) => m_afterClaimCallback = callback;

    /// <summary>A tap, wherever it lands.</summary>
    public virtual void OnButtonClicked()
    {
        if (m_state == State.ANIMATING_IDLE || m_state == State.ANIMATING_IN && m_readyToClaim)
            ClaimAndEnd(noAnimation: false);
    }

    /// <param name="isGivenUp">Its event doesn't know of it any more: should the game be killed, the next start gives it.</param>
    protected void Begin(string rewardType, Action<string>? endCallback, Reward[]? rewards, string transactionName,
        Dictionary<string, object?>? addedParameters, bool isGivenUp)
    {
        (m_rewardType, m_endCallback, m_transactionName, m_addedParameters) = (rewardType, endCallback, transactionName, addedParameters);
        m_currRewards = rewards ?? [];
        m_readyToClaim = false;
        m_openPrize = null;
        SetState(State.ANIMATING_IN);
        if (m_currRewards.Length == 0)
        {
            // There is nothing to see. The answer comes a frame later all the same: callers note down first that they wait for it.
            Log.Warning($"{this}: there are no rewards for \"{rewardType}\".");
            m_outAnimationTime = m_canvasGroup.alpha = 0;
            SetState(State.ANIMATING_OUT);
            return;
        }
        if (isGivenUp)
            m_openPrize = Profile.openRewards.Show(m_currRewards, transactionName);
        m_isToSave = isGivenUp;
    }

    /// <summary>Each frame while it is seen.</summary>
    /// <param name="time">Seconds since the last change of state.</param>
    protected virtual void Advance(float time)
    {
        if (m_state == State.ANIMATING_IN && time >= m_animationTime)
            SetState(State.ANIMATING_IDLE);
    }

    protected virtual void OnStateEntered() { }

    protected void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        if (state == State.ANIMATING_IN)
            m_canvasGroup.alpha = 1;
        sceneObject.SetActive(state != State.HIDDEN);
        OnStateEntered();
        m_animationTime = m_mainAnimator.stateLength;
    }

    protected override void Enable()
    {
        App.OnQuit += Finish;
        SessionManager.OnBegun += Finish;
    }

    protected override void Disable()
    {
        App.OnQuit -= Finish;
        SessionManager.OnBegun -= Finish;
    }

    protected override void Update()
    {
        m_timer += Time.unscaledDelta;
        // Not before: some events give the prize up in the frame in which it is shown.
        if (m_isToSave)
            Profile.Save();
        m_isToSave = false;
        if (Input.isTouchBegun)
            OnButtonClicked();
        if (m_state != State.ANIMATING_OUT)
            Advance(m_timer);
        else if (m_canvasGroup.Fade(1, 0, m_timer, m_outAnimationTime))
            End();
    }

    protected override void Paused(bool isPaused)
    {
        if (isPaused && m_state is (State.ANIMATING_IN or State.ANIMATING_IDLE or State.ANIMATING_REWARDS))
            ClaimAndEnd(noAnimation: true);
    }

    protected void OnAnimatorReadyToClaimEvent() => m_readyToClaim = true;

    protected void ClaimAndEnd(bool noAnimation)
    {
        if (noAnimation)
            End();
        else
            SetState(State.ANIMATING_OUT);
    }

    /// <summary>
    /// The prize, and what its event notes down about it, reach the disk together or not at all. Others save while the reveal fades: nothing is given before
    /// it is gone.
    /// </summary>
    void End() => Profile.SaveTogether(() =>
    {
        if (m_currRewards.Length > 0)
        {
            // Otherwise the player has been given it already: it was taken for one that nobody shows.
            if (m_openPrize == null || Profile.openRewards.prizes.Remove(m_openPrize))
                FeedbackManager.Claim(m_currRewards, m_transactionName, m_addedParameters);
            Events.Raise(m_afterClaimCallback);
        }
        SetState(State.HIDDEN);
        Events.Raise(m_endCallback, m_rewardType);
    });

    /// <summary>The game is left for good, or was for hours.</summary>
    void Finish()
    {
        if (m_state != State.HIDDEN)
            End();
    }
}
