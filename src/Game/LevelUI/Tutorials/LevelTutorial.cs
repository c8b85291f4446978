namespace Tumblebox;

/// <summary>
/// A lesson in a running level: meanwhile the player can only take what it is about. Whenever and by whomever it is ended, the clock runs on and
/// everything can be taken again.
/// </summary>
public abstract class LevelTutorial : Tutorial
{
    /// <summary>Toys that come to rest can be taken again by themselves: so often they are told that they can't.</summary>
    const float BLOCKING_INTERVAL = 0.25f;

    /// <summary>Real seconds in the current state: lessons go on while the level stands still.</summary>
    protected float m_timer;

    /// <summary>The toy that it is about.</summary>
    protected Item? m_item;
    bool m_isBlocking;
    float m_blockedSince;

    protected Level level => m_level!;

    /// <summary>Nothing is shown yet.</summary>
    protected abstract bool isInitial { get; }

    /// <summary>The clock waits, however long one reads.</summary>
    protected virtual bool stopsClock => true;

    public override void Init(Level? level)
    {
        m_level = level;
        if (stopsClock)
            this.level.timerTicking = false;
        Begin();
    }

    protected abstract void Begin();

    /// <summary>Comes to the end at once, as if the player had done everything.</summary>
    protected abstract void Finish();

    /// <summary>Gives back whatever the lesson has taken, changed or stopped.</summary>
    protected virtual void Restore()
    {
        FreeItems();
        level.timerTicking = true;
    }

    protected virtual void RegisterEventHandlers() { }
    protected virtual void ReleaseEventHandlers() { }

    protected override void Enable()
    {
        Level.OnResumed += OnLevelResumed;
        Level.OnVictory += OnLevelVictory;
        Board.OnItemAdded += OnItemAdded;
        RegisterEventHandlers();
    }

    protected override void Disable()
    {
        Level.OnResumed -= OnLevelResumed;
        Level.OnVictory -= OnLevelVictory;
        Board.OnItemAdded -= OnItemAdded;
        ReleaseEventHandlers();
        if (m_level != null && active)
            Restore();
    }

    protected override void Update()
    {
        m_timer += Time.unscaledDelta;
        m_blockedSince += Time.unscaledDelta;
        if (m_isBlocking && m_blockedSince >= BLOCKING_INTERVAL)
            Block();
    }

    /// <summary>Only this one can be taken; nothing at all without one.</summary>
    protected void SetActiveItem(Item? item)
    {
        m_item = item;
        m_isBlocking = true;
        Block();
        if (item != null)
            item.interactable = true;
    }

    /// <summary>Once: what boosters and elements have picked since then is theirs.</summary>
    protected void FreeItems()
    {
        if (!m_isBlocking)
            return;
        m_isBlocking = false;
        SetItemsInteractable(true);
        // But not a piñata that is just being hit, nor its bat: they come free by themselves.
        foreach (var held in level.board.FindItems(static item => item.state is Item.State.ATTACHED or Item.State.DISAPPEARING_DELAY))
            held.interactable = false;
    }

    protected Item? FindItem(Predicate<Item> match) => level.board.FindItems(match).FirstOrDefault();

    /// <summary>True when the player wants no lesson now.</summary>
    protected static bool IsSkipped()
    {
        if (PopupManager.showing || !Input.IsPressed(Key.ESCAPE))
            return false;
        Input.Consume(Key.ESCAPE);
        return true;
    }

    /// <summary>Where something of the heap is seen on the screen.</summary>
    protected static Vector3 GetPosition(Vector3 worldPosition) => Camera.main == null ? Vector3.Zero : Camera.main.ToScreen(worldPosition) with { Z = 0 };

    protected static Vector3 GetPosition(Transform? transform) => transform == null ? Vector3.Zero : GetPosition(transform.position);

    void Block()
    {
        m_blockedSince = 0;
        foreach (var item in level.board.items ?? [])
        {
            if (item != m_item)
                item.interactable = false;
        }
    }

    void OnItemAdded(Item item)
    {
        if (m_isBlocking)
            item.interactable = false;
    }

    void OnLevelResumed(Level level)
    {
        if (isInitial)
            Init(level);
    }

    void OnLevelVictory(Level level)
    {
        if (active)
            Finish();
    }
}
