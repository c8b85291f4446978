namespace Tumblebox;

/// <summary>
/// The card of one thing to find: its portrait, and how many are missing. It is dealt face down, turned, glides to its place in the row, and leaves
/// when all are found.
/// </summary>
public sealed class GoalItemVisual : Component
{
    public enum State
    {
        ENTERING_DELAY,
        ENTERING_FLYING,
        FACE_DOWN,
        FLIPPING_DELAY,
        FLIPPING_BACK,
        FLIPPING_FRONT,
        IDLE,
        ANIMATING_COUNTER,
        EXITING_DELAY,
        EXITING,
        HIDDEN,
    }

    const string PATH = "Prefabs/UI/Elements/GoalItemVisual";
    const float SNAPPING_DURATION = 0.05f;
    const float COUNTER_ANIMATION_SCALE = 1.2f;
    const float EXITED_SCALE = 0.001f;

    static readonly Vector3 FLIPPING_ANIMATION_SCALE = new(0.001f, 1, 1);

    [Part] Transform m_offset = null!;
    [Part] Transform m_back = null!;
    [Part] Transform m_front = null!;
    [Part] Animator m_face = null!;
    [Part] Picture m_itemImage = null!;
    [Part] SceneObject m_counter = null!;
    [Part] Label m_counterText = null!;
    [Part] SceneObject m_checkmark = null!;
    [Part("this")] CanvasGroup m_canvasGroup = null!;
    State m_state = State.HIDDEN;
    float m_timer;
    GoalItem? m_item;
    float m_animationDelay;
    Vector2 m_animationStartPos;
    Action<GoalItemVisual>? m_animationCallback;
    Action<GoalItemVisual> m_completedCallback = null!;
    Vector2 m_snappingVelocity;

    public Vector2 position
    {
        get => rectTransform.anchoredPosition;
        set
        {
            rectTransform.anchoredPosition = targetPosition = value;
            m_snappingVelocity = Vector2.Zero;
        }
    }

    /// <summary>Where it glides while it lies face up.</summary>
    public Vector2 targetPosition { get; set; }

    public bool animating => m_state is not (State.FACE_DOWN or State.IDLE or State.HIDDEN);

    /// <summary>All were found, and it is still seen: nobody takes its place yet.</summary>
    public bool leaving => m_state != State.HIDDEN && remaining < 1;

    int remaining => m_item?.remaining ?? 0;

    /// <param name="completedCallback">Hears that the card is gone because all were found.</param>
    public static GoalItemVisual Create(Transform parent, Action<GoalItemVisual> completedCallback)
    {
        var card = ResourcesManager.Load<Template>(PATH)!.Create(parent).Get<GoalItemVisual>()!;
        card.name = "GoalItem";
        card.m_completedCallback = completedCallback;
        return card;
    }

    /// <summary>It isn't seen before it is shown or dealt.</summary>
    public void Load(GoalItem goal)
    {
        m_item = goal;
        m_itemImage.sprite = ItemManager.GetProperties(goal.id) is { } entry ? ResourcesManager.Load<Sprite>(entry.portrait) : null;
        m_itemImage.enabled = m_itemImage.sprite != null;
        SetState(State.HIDDEN);
    }

    /// <summary>At once, face up, if something is missing. One that was dealt lies there already.</summary>
    public void Show()
    {
        if (m_state == State.HIDDEN && remaining > 0)
            SetState(State.IDLE);
    }

    /// <summary>Flies in from the deck, face down.</summary>
    /// <param name="from">In the same space as its own position; it flies at its own height.</param>
    /// <param name="callback">Hears when it leaves the deck.</param>
    public void Enter(Vector2 from, float delay, Action<GoalItemVisual>? callback = null)
    {
        m_animationStartPos = new(from.X - position.X, 0);
        m_animationDelay = delay;
        m_animationCallback = callback;
        SetState(delay > 0 ? State.ENTERING_DELAY : State.ENTERING_FLYING);
    }

    public void Flip(float delay)
    {
        m_animationDelay = delay;
        SetState(delay > 0 ? State.FLIPPING_DELAY : State.FLIPPING_BACK);
    }

    protected override void Enable() => Level.OnItemFound += OnItemFound;

    protected override void Disable() => Level.OnItemFound -= OnItemFound;

    protected override void Update()
    {
        m_timer += Time.delta;
        var isOver = m_timer >= GetDuration(m_state);
        switch (m_state)
        {
            case State.ENTERING_DELAY when m_timer >= m_animationDelay:
                SetState(State.ENTERING_FLYING);
                break;
            case State.ENTERING_FLYING:
                m_offset.localPosition = Ease(new(m_animationStartPos, 0), Vector3.Zero, Easing.Type.OUT_CUBIC);
                if (isOver)
                    SetState(State.FACE_DOWN);
                break;
            case State.FLIPPING_DELAY when m_timer >= m_animationDelay:
                SetState(State.FLIPPING_BACK);
                break;
            case State.FLIPPING_BACK:
                m_back.localScale = Ease(Vector3.One, FLIPPING_ANIMATION_SCALE, Easing.Type.IN_OUT_QUADRATIC);
                if (isOver)
                    SetState(State.FLIPPING_FRONT);
                break;
            case State.FLIPPING_FRONT:
                m_front.localScale = Ease(FLIPPING_ANIMATION_SCALE, Vector3.One, Easing.Type.IN_OUT_QUADRATIC);
                if (isOver)
                    SetState(State.IDLE);
                break;
            case State.IDLE:
                Glide();
                if (remaining < 1)
                    SetState(State.ANIMATING_COUNTER);
                break;
            case State.ANIMATING_COUNTER:
                Glide();
                PunchCounter();
                if (isOver)
                    SetState(remaining < 1 ? State.EXITING_DELAY : State.IDLE);
                break;
            case State.EXITING_DELAY:
                Glide();
                if (isOver)
                    SetState(State.EXITING);
                break;
            case State.EXITING:
                transform.localScale = Ease(Vector3.One, new(EXITED_SCALE), Easing.Type.OUT_QUADRATIC);
                m_canvasGroup.alpha = Easing.Apply(1, 0, m_timer, GetDuration(m_state), Easing.Type.IN_CUBIC);
                if (!isOver)
                    break;
                SetState(State.HIDDEN);
                m_completedCallback(this);
                break;
        }
    }

    /// <summary>In seconds; 0 for what ends by something else than time.</summary>
    static float GetDuration(State state) => state switch
    {
        State.ENTERING_FLYING or State.EXITING => 0.15f,
        State.FLIPPING_BACK or State.FLIPPING_FRONT => 0.1f,
        State.ANIMATING_COUNTER => 0.5f,
        State.EXITING_DELAY => 0.2f,
        _ => 0,
    };

    Vector3 Ease(Vector3 from, Vector3 to, Easing.Type type) => Easing.Apply(from, to, m_timer, GetDuration(m_state), type);

    void Glide()
    {
        if (position != targetPosition)
            rectTransform.anchoredPosition = Maths.SmoothDamp(position, targetPosition, ref m_snappingVelocity, SNAPPING_DURATION, Time.delta);
    }

    void PunchCounter() => m_counterText.transform.localScale = m_checkmark.transform.localScale =
        new(Pulse.Apply(1, COUNTER_ANIMATION_SCALE, m_timer, GetDuration(m_state), Pulse.Type.BLIP_EARLY));

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        switch (state)
        {
            case State.ENTERING_FLYING:
                transform.localScale = m_back.localScale = Vector3.One;
                m_offset.localPosition = new(m_animationStartPos, 0);
                Turn(isFaceUp: false);
                m_canvasGroup.alpha = 1;
                m_animationCallback?.Invoke(this);
                break;
            case State.FACE_DOWN:
                m_offset.localPosition = Vector3.Zero;
                break;
            case State.FLIPPING_FRONT:
                m_front.localScale = FLIPPING_ANIMATION_SCALE;
                Turn(isFaceUp: true);
                m_counterText.text = $"{remaining}";
                m_counter.SetActive(true);
                m_checkmark.SetActive(false);
                break;
            case State.IDLE:
                transform.localScale = m_front.localScale = m_counterText.transform.localScale = m_checkmark.transform.localScale = Vector3.One;
                m_offset.localPosition = Vector3.Zero;
                Turn(isFaceUp: true);
                RefreshCounter();
                m_canvasGroup.alpha = 1;
                break;
            case State.ANIMATING_COUNTER:
                RefreshCounter();
                m_face.Play("Counted");
                break;
            case State.HIDDEN:
                m_canvasGroup.alpha = 0;
                break;
        }
    }

    void Turn(bool isFaceUp)
    {
        m_back.sceneObject.SetActive(!isFaceUp);
        m_front.sceneObject.SetActive(isFaceUp);
    }

    void RefreshCounter()
    {
        m_counterText.text = $"{remaining}";
        m_counter.SetActive(remaining > 0);
        m_checkmark.SetActive(remaining < 1);
    }

    /// <summary>While it is being dealt it only counts; two that come fast are counted one by one.</summary>
    void OnItemFound(Item item)
    {
        if (item.id == m_item?.id && m_state is State.IDLE or State.ANIMATING_COUNTER)
            SetState(State.ANIMATING_COUNTER);
    }
}
