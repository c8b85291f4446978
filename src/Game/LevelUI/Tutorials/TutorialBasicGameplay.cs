namespace Tumblebox;

/// <summary>
/// Leads a new player through the first level: one toy after the other goes into the drop target, and the clock waits. Only the first is
/// explained; for the others the hand comes when the player doesn't find them.
/// </summary>
public sealed class TutorialBasicGameplay : LevelTutorial
{
    public enum State { INITIAL, INITIAL_DELAY, IDLE, HAND_DRAGGING_ANIMATION, USER_DRAGGING, COLLECTING, COLLECTING_DELAY, DONE }

    const float TEXT_BOX_FADE_DURATION = 0.175f;
    const float INITIAL_DELAY_DURATION = 1;
    const float IDLE_DELAY = 5;
    const float COLLECTING_DELAY_DURATION = 1.5f;

    /// <summary>So near the far side the first toy would lie under the text.</summary>
    const float FAR_SIDE = 2.5f;

    static readonly Vector3 ITEM_OFFSET_FROM_COLLECTOR = new(2, 0.55f, 0);

    [Part] TutorialGuide m_guide = null!;
    [Part] CanvasGroup m_textBox = null!;
    State m_state;
    float m_textBoxAlphaTarget;
    float m_textBoxAlphaSmoothing;

    /// <summary>The card of the toy that is looked for, above the dark.</summary>
    LiftedPart? m_goalItemVisual;
    GoalItemVisual? m_explainedGoal;

    /// <summary>What to bring, one entry a toy.</summary>
    List<string> m_itemIDs = [];
    int m_itemIndex;

    public override bool active => m_state != State.DONE;

    protected override bool isInitial => m_state == State.INITIAL;

    protected override void Begin() => SetState(State.INITIAL);

    protected override void Finish() => SetState(State.DONE);

    protected override void Restore()
    {
        m_guide.HideHand();
        Darken(false);
        base.Restore();
    }

    protected override void RegisterEventHandlers()
    {
        Item.OnGrabbed += OnItemGrabbed;
        Item.OnReleased += OnItemReleased;
        Item.OnAttaching += OnItemAttaching;
        Item.OnCollected += OnItemCollected;
        Item.OnEjected += OnItemEjected;
    }

    protected override void ReleaseEventHandlers()
    {
        Item.OnGrabbed -= OnItemGrabbed;
        Item.OnReleased -= OnItemReleased;
        Item.OnAttaching -= OnItemAttaching;
        Item.OnCollected -= OnItemCollected;
        Item.OnEjected -= OnItemEjected;
    }

    protected override void Update()
    {
        base.Update();
        m_textBox.alpha = Maths.SmoothDamp(m_textBox.alpha, m_textBoxAlphaTarget, ref m_textBoxAlphaSmoothing, TEXT_BOX_FADE_DURATION, Time.unscaledDelta);
        m_goalItemVisual?.Follow();
        if (m_explainedGoal != null)
            m_textBox.transform.position = m_explainedGoal.transform.position;
        switch (m_state)
        {
            case State.INITIAL:
                SetState(State.INITIAL_DELAY);
                break;
            case State.INITIAL_DELAY when m_timer >= INITIAL_DELAY_DURATION:
                m_explainedGoal = Scene.Find<GoalItemVisual>();
                SoundEffectManager.Play("popupAppear");
                m_textBox.sceneObject.SetActive(true);
                m_textBoxAlphaTarget = 1;
                PlaceFirstItem();
                SetState(State.HAND_DRAGGING_ANIMATION);
                break;
            case State.IDLE when m_timer >= IDLE_DELAY:
                SetState(State.HAND_DRAGGING_ANIMATION);
                break;
            case State.HAND_DRAGGING_ANIMATION or State.USER_DRAGGING:
                ShowWay();
                break;
            case State.COLLECTING_DELAY when m_timer >= COLLECTING_DELAY_DURATION:
                SetState(State.IDLE);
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
                m_itemIndex = 0;
                m_textBox.alpha = m_textBoxAlphaTarget = m_textBoxAlphaSmoothing = 0;
                m_textBox.sceneObject.SetActive(false);
                SetActiveItem(null);
                break;
            case State.INITIAL_DELAY:
                RaiseOnStarted();
                m_itemIDs = [.. (level.goals.waves ?? []).SelectMany(static wave => wave.items).SelectMany(static goal => Enumerable.Repeat(goal.id, goal.total))];
                PlaceFirstItem();
                break;
            // The next card turns up meanwhile, and whoever has seen its toy takes it at once.
            case State.COLLECTING_DELAY:
            case State.IDLE:
                PickItem();
                break;
            case State.HAND_DRAGGING_ANIMATION:
                if (!PickItem())
                    break;
                ShowWay();
                m_guide.ShowHand();
                Darken(true);
                break;
            case State.USER_DRAGGING:
                m_guide.HideHand();
                break;
            case State.COLLECTING:
                m_guide.HideHand();
                Darken(false);
                break;
            case State.DONE:
                m_textBoxAlphaTarget = 0;
                Restore();
                RaiseOnEnded();
                break;
        }
    }

    /// <summary>Without the toy there is nothing to do any more, and nobody must be stuck in a lesson.</summary>
    bool PickItem()
    {
        SetActiveItem(m_itemIndex < m_itemIDs.Count ? FindItem(item => item.id == m_itemIDs[m_itemIndex]) : null);
        if (m_item == null)
            SetState(State.DONE);
        return m_item != null;
    }

    void PlaceFirstItem()
    {
        var item = m_itemIDs.Count == 0 ? null : FindItem(item => item.id == m_itemIDs[0]);
        if (item == null || item.transform.position.Z < level.board.bounds.max.Z - FAR_SIDE)
            return;
        var body = item.Get<Body>()!;
        body.kinematic = true;
        item.transform.position = level.board.collector.transform.position + ITEM_OFFSET_FROM_COLLECTOR;
        body.kinematic = false;
    }

    void ShowWay() => m_guide.Follow(GetPosition(m_item == null ? null : m_item.transform), GetPosition(level.board.collector.transform));

    void Darken(bool isDark)
    {
        m_guide.isLit = isDark;
        m_goalItemVisual?.Return();
        var card = isDark ? Scene.Find<GoalItemVisual>() : null;
        m_goalItemVisual = card == null ? null : new(card.transform, m_textBox.transform.parent!, m_textBox.transform.siblingIndex);
    }

    void OnItemGrabbed(Item item)
    {
        if (m_state is State.COLLECTING_DELAY or State.IDLE or State.HAND_DRAGGING_ANIMATION)
            SetState(State.USER_DRAGGING);
    }

    void OnItemReleased(Item item)
    {
        if (m_state == State.USER_DRAGGING)
            SetState(State.HAND_DRAGGING_ANIMATION);
    }

    void OnItemAttaching(Item item)
    {
        if (m_state is State.HAND_DRAGGING_ANIMATION or State.USER_DRAGGING)
            SetState(State.COLLECTING);
    }

    void OnItemCollected(Item item)
    {
        if (m_state != State.COLLECTING)
            return;
        m_textBoxAlphaTarget = 0;
        m_itemIndex++;
        SetState(m_itemIndex < m_itemIDs.Count ? State.COLLECTING_DELAY : State.DONE);
    }

    void OnItemEjected(Item item)
    {
        if (m_state == State.COLLECTING)
            SetState(State.HAND_DRAGGING_ANIMATION);
    }
}
