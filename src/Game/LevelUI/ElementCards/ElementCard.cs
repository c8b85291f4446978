namespace Tumblebox;

/// <summary>
/// The tab of one kind of element. It comes with the first of its kind, beats whenever there are more or fewer of them, and goes a moment
/// after the last one.
/// </summary>
public abstract class ElementCard : Component
{
    public enum Type { SMALL_CHEST, LARGE_CHEST, MYSTERY_BOX, GARBAGE_BIN, COLOR_BOMB, CRATE, DUPLICATOR, CAGE, SPAMMER, PINATA, DETONATOR }

    public enum State { HIDDEN, APPEARING, VISIBLE, PULSING, DISAPPEARING_DELAY, DISAPPEARING }

    const float VANISHED_SCALE = 0.001f;
    const float PULSE_SCALE = 1.1f;

    /// <summary>Seconds, by state.</summary>
    static readonly float[] STATE_DURATION = [0, 0.15f, 0, 0.5f, 0.2f, 0.15f];

    [Part("Tab")] Animator m_tab = null!;

    /// <summary>Those whose clock the freeze-time booster stops have one.</summary>
    [Part] SceneObject? m_freezeBackground;
    State m_state;
    float m_timer;
    FreezeTime m_freezeTime = null!;
    protected Level? m_level;

    public abstract Type type { get; }

    /// <summary>How many elements it stands for.</summary>
    public int count { get; set; }

    /// <summary>Something happened to its kind: it counts again at the end of the frame.</summary>
    public bool dirty { get; set; }
    public bool visible => m_state != State.HIDDEN;

    public virtual void Init() => m_freezeTime = Scene.Find<FreezeTime>(inactive: true)!;

    public virtual void RegisterEventHandlers()
    {
        Board.OnItemAdded += OnItemChanged;
        Item.OnCollected += OnItemChanged;
        Item.OnDestroyed += OnItemChanged;
    }

    public virtual void ReleaseEventHandlers()
    {
        Board.OnItemAdded -= OnItemChanged;
        Item.OnCollected -= OnItemChanged;
        Item.OnDestroyed -= OnItemChanged;
    }

    /// <summary>What a level begins with is there at once.</summary>
    public virtual void Load(Level level)
    {
        m_level = level;
        dirty = false;
        RefreshCount();
        SetState(count > 0 ? State.VISIBLE : State.HIDDEN);
        m_tab.Play("Come", 1);
    }

    /// <summary>As if there had never been one of its kind.</summary>
    public virtual void Reset()
    {
        (count, dirty) = (0, false);
        SetState(State.HIDDEN);
    }

    public virtual void Refresh()
    {
        dirty = false;
        var before = count;
        RefreshCount();
        if (count != before)
            SetState(before > 0 ? State.PULSING : State.APPEARING);
    }

    /// <summary>Whether an item of the board is one of its kind.</summary>
    protected abstract bool IsOne(Item item);

    protected virtual void RefreshCount()
    {
        count = 0;
        foreach (var item in m_level == null ? [] : m_level.board.items ?? [])
        {
            if (item != null && IsOne(item))
                count++;
        }
    }

    // The level may stand still: a lesson points at the card, or a popup lies above it.
    protected override void Update()
    {
        m_timer += Time.unscaledDelta;
        if (m_freezeBackground != null)
            m_freezeBackground.SetActive(m_freezeTime.isActive);
        var duration = STATE_DURATION[(int)m_state];
        var isOver = m_timer >= duration;
        switch (m_state)
        {
            case State.APPEARING:
                SetScale(Easing.Apply(VANISHED_SCALE, 1, m_timer, duration, Easing.Type.OUT_BACK));
                if (isOver)
                    SetState(State.VISIBLE);
                break;
            case State.PULSING:
                SetScale(Pulse.Apply(1, PULSE_SCALE, m_timer, duration, Pulse.Type.BLIP_EARLY));
                if (isOver)
                    SetState(count > 0 ? State.VISIBLE : State.DISAPPEARING_DELAY);
                break;
            case State.DISAPPEARING_DELAY when isOver:
                SetState(State.DISAPPEARING);
                break;
            case State.DISAPPEARING:
                SetScale(Easing.Apply(1, VANISHED_SCALE, m_timer, duration, Easing.Type.OUT_QUADRATIC));
                if (isOver)
                    SetState(State.HIDDEN);
                break;
        }
    }

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        sceneObject.SetActive(visible);
        SetScale(state == State.APPEARING ? VANISHED_SCALE : 1);
    }

    void SetScale(float scale) => transform.localScale = new(scale);

    void OnItemChanged(Item item) => dirty |= IsOne(item);
}
