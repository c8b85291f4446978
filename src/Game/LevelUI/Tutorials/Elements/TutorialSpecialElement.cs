namespace Tumblebox;

/// <summary>Teaches what one special thing does: the hand drags it where it belongs until the player does.</summary>
/// <param name="type">What it is, unless the lesson knows better.</param>
public abstract class TutorialSpecialElement(Item.Type type) : ElementTutorial
{
    public enum HandAnimation
    {
        NONE,

        /// <summary>Until the player has taken it for the first time.</summary>
        FIRST_INTERACTION,
        ALWAYS,
    }

    public enum State
    {
        INITIAL,
        INITIAL_DELAY,
        FADING_IN,
        FADING_IN_DELAY,
        HAND_DRAGGING_ANIMATION,
        USER_DRAGGING,
        WAITING_FOR_ACTION,
        FADING_OUT,
        DONE,
    }

    const float MESSAGE_FADING_SPEED = 8;

    State m_state;

    /// <summary>There was nothing to teach.</summary>
    bool m_failed;

    public HandAnimation handAnimationMode { get; set; } = HandAnimation.ALWAYS;
    public bool hideMessageWhileDragging { get; set; }

    public override bool active => m_state != State.DONE;

    protected override bool isInitial => m_state == State.INITIAL;

    /// <summary>It is one move of the level like any other, only with a hand that shows it.</summary>
    protected override bool stopsClock => false;

    /// <summary>It can be taken. Whoever plays the level once more doesn't wait for the hand.</summary>
    bool isWaiting => m_state is > State.INITIAL_DELAY and < State.FADING_OUT;

    /// <summary>The player has done it.</summary>
    public void OnInteraction()
    {
        if (isWaiting)
            SetState(State.FADING_OUT);
    }

    /// <summary>What would disturb the lesson stands still until <see cref="HandleEnd"/>.</summary>
    protected virtual void HandleStart() { }
    protected virtual void HandleEnd() { }

    /// <summary>What to teach; the first in the heap.</summary>
    protected virtual Item? FindItem() => FindItem(item => item.type == type);

    protected virtual Vector3 GetHandAnimationTargetPosition() => level.board.collector.transform.position;

    protected virtual void OnItemGrabbed(Item item)
    {
        // The signs are there before the hand.
        m_guide.HideHand();
        if (m_state == State.HAND_DRAGGING_ANIMATION)
            SetState(State.USER_DRAGGING);
    }

    protected virtual void OnItemReleased(Item item)
    {
        if (m_state == State.USER_DRAGGING)
            SetState(handAnimationMode == HandAnimation.ALWAYS ? State.HAND_DRAGGING_ANIMATION : State.WAITING_FOR_ACTION);
    }

    protected virtual void OnItemAttaching(Item item)
    {
        if (!isWaiting)
            return;
        FreeItems();
        SetState(State.FADING_OUT);
    }

    protected virtual void OnItemDestroyed(Item item)
    {
        if (item == m_item && m_state < State.FADING_OUT)
            SetState(State.FADING_OUT);
    }

    /// <summary>Stops all of a kind in the heap, or lets them go on.</summary>
    protected void Pause<T>(bool isPaused) where T : class, IPauseable
    {
        foreach (var item in level.board.items ?? [])
        {
            if (item != null && item.Get<T>() is { } element)
                element.paused = isPaused;
        }
    }

    /// <summary>What the player is asked to find first.</summary>
    protected string FindFirstGoal() => level.goals.waves?.FirstOrDefault()?.items.FirstOrDefault()?.id ?? "";

    protected override void RegisterEventHandlers()
    {
        Item.OnGrabbed += OnItemGrabbed;
        Item.OnReleased += OnItemReleased;
        Item.OnAttaching += OnItemAttaching;
        Item.OnDestroyed += OnItemDestroyed;
    }

    protected override void ReleaseEventHandlers()
    {
        Item.OnGrabbed -= OnItemGrabbed;
        Item.OnReleased -= OnItemReleased;
        Item.OnAttaching -= OnItemAttaching;
        Item.OnDestroyed -= OnItemDestroyed;
    }

    protected override void Begin() => SetState(State.INITIAL);

    protected override void Finish() => SetState(State.DONE);

    protected override void Restore()
    {
        base.Restore();
        HandleEnd();
    }

    protected override void Update()
    {
        base.Update();
        if (m_state is > State.INITIAL_DELAY and < State.FADING_OUT)
            m_guide.Follow(GetPosition(m_item == null ? null : m_item.transform), GetPosition(GetHandAnimationTargetPosition()));
        switch (m_state)
        {
            case State.INITIAL:
                SetActiveItem(null);
                m_item = FindItem();
                PlaceItem(m_item, itemPosition);
                SetState(State.INITIAL_DELAY);
                break;
            case State.INITIAL_DELAY when m_timer >= DELAY_DURATION:
                m_failed = m_item == null;
                SetState(m_failed ? State.DONE : State.FADING_IN);
                break;
            case State.FADING_IN when Fade(0, 1):
                SetState(State.FADING_IN_DELAY);
                break;
            case State.FADING_IN_DELAY:
                VerifyItemSelectable(m_item);
                if (isHandDue)
                    SetState(handAnimationMode == HandAnimation.NONE ? State.WAITING_FOR_ACTION : State.HAND_DRAGGING_ANIMATION);
                break;
            case State.HAND_DRAGGING_ANIMATION:
                FadeMessage(1);
                WatchItem();
                if (IsSkipped())
                    SetState(State.FADING_OUT);
                break;
            case State.USER_DRAGGING when hideMessageWhileDragging:
                FadeMessage(-1);
                break;
            case State.WAITING_FOR_ACTION when IsSkipped():
                SetState(State.FADING_OUT);
                break;
            case State.FADING_OUT when Fade(1, 0):
                SetState(State.DONE);
                break;
        }
    }

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        switch (state)
        {
            case State.INITIAL:
                m_failed = false;
                m_messageCanvasGroup.alpha = 1;
                ShowNothing();
                break;
            case State.INITIAL_DELAY:
                HandleStart();
                RaiseOnStarted();
                HelpToHit();
                break;
            case State.FADING_IN:
                SetActiveItem(m_item);
                ShowMessage();
                break;
            case State.HAND_DRAGGING_ANIMATION:
                m_guide.ShowHand();
                break;
            case State.USER_DRAGGING or State.FADING_OUT:
                m_guide.HideHand();
                break;
            case State.DONE:
                Restore();
                RaiseOnEnded(!m_failed);
                break;
        }
    }

    void FadeMessage(float direction) =>
        m_messageCanvasGroup.alpha = Maths.Clamp01(m_messageCanvasGroup.alpha + direction * MESSAGE_FADING_SPEED * Time.unscaledDelta);
}
