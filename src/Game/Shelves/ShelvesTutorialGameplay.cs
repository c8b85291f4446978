namespace Tumblebox;

/// <summary>
/// Leads the player's hand through the first match: the lone toy, then the free place beside its likes. Meanwhile the clock stands still and everything else
/// is locked.
/// </summary>
public sealed class ShelvesTutorialGameplay : Component
{
    public enum State
    {
        INITIAL,
        INITIAL_DELAY,
        IDLE,
        TAPPING_ANIMATION_DELAY,
        TAPPING_ANIMATION,
        USER_DRAGGING,
        GOALS_MESSAGE_PRE_DELAY,
        GOALS_MESSAGE,
        GOALS_MESSAGE_POST_DELAY,
        DONE,
    }

    const string PATH = "Prefabs/MiniGames/Shelves/ShelvesTutorialGameplay";
    const float TEXT_BOX_FADE_DURATION = 0.175f;
    const float INITIAL_DELAY_DURATION = 1;
    const float TAPPING_DELAY_DURATION = 0.5f;
    const float GOALS_MESSAGE_PRE_DELAY_DURATION = 0.75f;
    const float FADED = 0.01f;

    [Part] Transform m_handAnimation = null!;
    [Part] CanvasGroup m_textBoxBottom = null!;
    State m_state;
    float m_timer;
    ShelvesLevel m_level = null!;
    ShelvesShelfSlot[] m_targetSlots = [];

    /// <summary>Which of them is to be tapped now.</summary>
    int m_itemIndex;
    float m_textBoxBottomAlphaTarget;
    float m_textBoxBottomAlphaSmoothing;

    public static event Action<ShelvesTutorialGameplay>? OnStarted;
    public static event Action<ShelvesTutorialGameplay>? OnEnded;

    public State state => m_state;
    public bool active => m_state != State.DONE;

    public static ShelvesTutorialGameplay Load(Transform parent, ShelvesLevel level)
    {
        var tutorial = ResourcesManager.Load<Template>(PATH)!.Create(parent).Get<ShelvesTutorialGameplay>()!;
        tutorial.Init(level);
        return tutorial;
    }

    public void Init(ShelvesLevel level)
    {
        m_level = level;
        SetState(State.INITIAL);
    }

    protected override void Enable()
    {
        ShelvesLevel.OnVictory += OnVictory;
        ShelvesItem.OnSelected += OnSelected;
        ShelvesShelf.OnMatchStarted += OnMatchStarted;
        ShelvesShelf.OnClicked += OnShelfClicked;
    }

    protected override void Disable()
    {
        ShelvesLevel.OnVictory -= OnVictory;
        ShelvesItem.OnSelected -= OnSelected;
        ShelvesShelf.OnMatchStarted -= OnMatchStarted;
        ShelvesShelf.OnClicked -= OnShelfClicked;
    }

    protected override void Update()
    {
        m_timer += Time.unscaledDelta;
        m_textBoxBottom.alpha = Maths.SmoothDamp(m_textBoxBottom.alpha, m_textBoxBottomAlphaTarget, ref m_textBoxBottomAlphaSmoothing, TEXT_BOX_FADE_DURATION, Time.unscaledDelta);
        switch (m_state)
        {
            case State.INITIAL:
                SetState(State.INITIAL_DELAY);
                break;
            case State.INITIAL_DELAY when m_timer >= INITIAL_DELAY_DURATION:
            case State.TAPPING_ANIMATION_DELAY when m_timer >= TAPPING_DELAY_DURATION:
                SetState(State.TAPPING_ANIMATION);
                break;
            case State.TAPPING_ANIMATION:
                PointAtTarget();
                break;
            case State.GOALS_MESSAGE_PRE_DELAY when m_timer >= GOALS_MESSAGE_PRE_DELAY_DURATION:
                SetState(State.GOALS_MESSAGE);
                break;
            case State.GOALS_MESSAGE_POST_DELAY when m_textBoxBottom.alpha < FADED:
                SetState(State.DONE);
                break;
        }
    }

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        m_handAnimation.sceneObject.SetActive(state == State.TAPPING_ANIMATION);
        m_textBoxBottomAlphaTarget = state == State.GOALS_MESSAGE ? 1 : 0;
        switch (state)
        {
            case State.INITIAL:
                m_level.timerTicking = false;
                m_textBoxBottom.alpha = 0;
                break;
            case State.INITIAL_DELAY:
                m_level.board.SetSlotsInteractable(false);
                m_targetSlots = m_level.board.GetTutorialSlots();
                Events.Raise(OnStarted, this);
                break;
            case State.TAPPING_ANIMATION_DELAY:
                Unlock();
                break;
            case State.TAPPING_ANIMATION:
                Unlock();
                PointAtTarget();
                break;
            case State.GOALS_MESSAGE_PRE_DELAY:
                m_level.board.SetSlotsInteractable(true);
                break;
            case State.DONE:
                m_level.timerTicking = true;
                m_level.board.SetSlotsInteractable(true);
                Complete();
                break;
        }
    }

    /// <summary>Whoever drags the toy on at once needs no hand for the place.</summary>
    void Unlock()
    {
        m_level.board.SetSlotsInteractable(false);
        m_targetSlots[m_itemIndex].interactable = true;
    }

    void PointAtTarget()
    {
        var target = m_targetSlots[m_itemIndex].transform.position;
        m_handAnimation.position = new(target.X, target.Y, 0);
    }

    void Complete()
    {
        var completed = Profile.miniGames.tutorialsCompleted;
        if (!completed.Contains(ShelvesLevel.GAME_ID))
            completed.Add(ShelvesLevel.GAME_ID);
        Profile.Save();
        Events.Raise(OnEnded, this);
    }

    void GoOn()
    {
        if (m_state is State.TAPPING_ANIMATION_DELAY or State.TAPPING_ANIMATION)
            SetState(++m_itemIndex < m_targetSlots.Length ? State.TAPPING_ANIMATION_DELAY : State.GOALS_MESSAGE_PRE_DELAY);
    }

    void OnSelected(ShelvesItem item) => GoOn();

    void OnMatchStarted(ShelvesShelf shelf, ShelvesItem[] items) => GoOn();

    void OnShelfClicked(ShelvesShelf shelf, ShelvesShelfSlot pointerSlot, ShelvesShelfSlot? closestSlotWithItem, ShelvesShelfSlot? closestEmptySlot)
    {
        if (m_state == State.GOALS_MESSAGE)
            SetState(State.GOALS_MESSAGE_POST_DELAY);
    }

    void OnVictory(ShelvesLevel level) => SetState(State.DONE);
}
