namespace Tumblebox;

/// <summary>
/// A shelf with room for three toys. It tells which of its places a tap means, lets three alike vanish together with itself, and falls down into the gap
/// that another one left.
/// </summary>
public sealed partial class ShelvesShelf : Component, IPointerDown, IPointerUp, IPointerClick, IPointerDrag
{
    public enum State { IDLE, MERGING, DISAPPEARING_DELAY, DISAPPEARING }

    public const float WIDTH = 295;
    public const float HEIGHT = 236;
    public const float REPOSITION_DELAY = 0.05f;
    const float REPOSITION_DURATION = 0.45f;
    const int SLOT_COUNT = 3;
    const string PATH = "Prefabs/MiniGames/Shelves/ShelvesShelf";

    /// <summary>Shares of the fall after which it is seen and heard to land.</summary>
    const float LANDING_ANIMATION = 0.45f;
    const float LANDING_SOUND = 0.5f;

    readonly List<ShelvesItem[]> m_activeMatches = [];
    ShelvesBoard m_board = null!;
    readonly ShelvesShelfSlot[] m_slots = new ShelvesShelfSlot[SLOT_COUNT];
    [Part("SlotContainer")] Transform m_slotsContainer = null!;
    [Part("SlotPosition01")] Transform m_leftPosition = null!;
    [Part("SlotPosition02")] Transform m_middlePosition = null!;
    [Part("SlotPosition03")] Transform m_rightPosition = null!;
    [Part("LandingDust")] Transform m_landingDusk = null!;
    [Part("this")] Animator m_animator = null!;
    [Part("this")] Picture m_touchArea = null!;

    /// <summary>Dance for the toys that have vanished from their places.</summary>
    [Part("Dancer")] Picture[] m_dancers = null!;
    State m_state;
    float m_timer;
    float m_disappearDelay;
    float m_disappearDuration;
    Vector2 m_animationFinalPosition;
    Vector2 m_animationStartPosition;
    bool m_repostioning;
    float m_repositionTimer;
    float m_repostionDelay;
    bool m_landingSoundPlayed;
    bool m_landingAnimPlayed;
    bool m_isBottomFallingShelf;

    public static event Action<ShelvesShelf, ShelvesItem[]>? OnMatchStarted;
    public static event Action<ShelvesShelf, ShelvesItem[]>? OnMatchEnded;

    /// <summary>Nothing is seen of it any more: others can take its place.</summary>
    public static event Action<ShelvesShelf>? OnVisualDisappeared;
    public static event Action<ShelvesShelf>? OnChanged;
    public static event Action<ShelvesShelf>? OnDestoryed;
    public static event Action<ShelvesShelf>? OnRepositionEnded;

    /// <summary>On the board; the lowest is 0.</summary>
    public int row { get; private set; }
    public int column { get; private set; }

    public IReadOnlyList<ShelvesShelfSlot> slots => m_slots;
    public bool isFalling => m_repostioning;
    public State state => m_state;
    public bool full => !Array.Exists(m_slots, static slot => slot.empty);
    public bool empty => Array.TrueForAll(m_slots, static slot => slot.empty);

    public Vector2 anchoredPosition
    {
        get => rectTransform.anchoredPosition;
        set => rectTransform.anchoredPosition = value;
    }

    public static ShelvesShelf Create(Transform parent, int row, int col, ShelvesBoard board)
    {
        var shelf = ResourcesManager.Load<Template>(PATH)!.Create(parent).Get<ShelvesShelf>()!;
        shelf.Init(row, col, board);
        return shelf;
    }

    public void Init(int row, int col, ShelvesBoard board)
    {
        (m_board, this.row, column) = (board, row, col);
        // The one in the middle stands before the others.
        CreateSlot(0, m_leftPosition);
        CreateSlot(2, m_rightPosition);
        CreateSlot(1, m_middlePosition);
        m_disappearDuration = m_animator.Length("ShelfExplosion");
        rectTransform.size = new(WIDTH, HEIGHT);
        SetState(State.IDLE);
    }

    /// <summary>At a level's start the shelves drop in one after the other.</summary>
    /// <param name="delay">A share of the time that it takes.</param>
    public void Arrive(float delay) => m_animator.Play("ShelfArrival", -delay);

    /// <summary>At its end they hop, in the same manner.</summary>
    public void Praise(float delay) => m_animator.Play("ShelfPraise", -delay);

    public ShelvesShelfSlot? GetSlotAtIndex(int index) => index is >= 0 and < SLOT_COUNT ? m_slots[index] : null;

    public IEnumerable<ShelvesItem> GetAllItems() => m_slots.Where(static slot => slot.item != null).Select(static slot => slot.item!);

    /// <summary>Whether a toy of that kind would be the third of its like here.</summary>
    public bool IsItemMakeMatch(int slotIndex, int itemIndexInSet)
    {
        var free = GetSlotAtIndex(slotIndex);
        return free != null && free.empty && Array.TrueForAll(m_slots, slot => slot == free || !slot.empty && slot.item!.indexInSet == itemIndexInSet);
    }

    /// <summary>Null when there is no room.</summary>
    public ShelvesItem? AddItem(int slotIndex, ShelvesItem.GenerationParams generationParams, bool immediate)
    {
        var slot = GetSlotAtIndex(slotIndex);
        if (slot == null || !slot.empty)
            return null;
        var item = ShelvesItem.Create(slot.attachLocator, generationParams, m_board);
        slot.Attach(item, immediate);
        return item;
    }

    public ShelvesItem? AddItemToRandomSlot(ShelvesItem.GenerationParams generationParams, bool immediate)
    {
        var slot = Utils.GetRandomElement(Array.FindAll(m_slots, static slot => slot.empty));
        return slot == null ? null : AddItem(slot.slotIndex, generationParams, immediate);
    }

    public void Reset()
    {
        Clear();
        m_activeMatches.Clear();
        Events.Raise(OnChanged, this);
    }

    /// <summary>Takes all toys away.</summary>
    public void Clear()
    {
        foreach (var slot in m_slots)
            slot.Reset();
    }

    /// <summary>Sends it to another place on the board.</summary>
    /// <param name="isBottomFallingShelf">The lowest of those that fall: it lands for all to see.</param>
    public void RePosition(Vector2 position, int row, int col, bool isBottomFallingShelf, float delay)
    {
        (this.row, column) = (row, col);
        (m_animationStartPosition, m_animationFinalPosition) = (anchoredPosition, position);
        (m_repositionTimer, m_repostionDelay) = (0, delay);
        m_landingAnimPlayed = m_landingSoundPlayed = false;
        m_isBottomFallingShelf = isBottomFallingShelf;
        m_repostioning = true;
    }

    public void Disappear(float delay)
    {
        m_disappearDelay = delay;
        SetState(delay > 0 ? State.DISAPPEARING_DELAY : State.DISAPPEARING);
    }

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["slots"] = JsonNode.NewArray(m_slots.Select(static slot => slot.Serialize()));
        return json;
    }

    public void Deserialize(JsonNode json)
    {
        Reset();
        for (var i = 0; i < Math.Min(SLOT_COUNT, json["slots"].count); i++)
            m_slots[i].Deserialize(json["slots"][i]);
    }

    protected override void Enable()
    {
        ShelvesShelfSlot.OnItemAttached += OnSlotItemAttached;
        ShelvesShelfSlot.OnItemCollected += OnSlotItemCollected;
    }

    protected override void Disable()
    {
        ShelvesShelfSlot.OnItemAttached -= OnSlotItemAttached;
        ShelvesShelfSlot.OnItemCollected -= OnSlotItemCollected;
    }

    protected override void Update()
    {
        m_timer += Time.delta;
        if (m_repostioning)
            Fall();
        if (m_state == State.DISAPPEARING && m_timer >= m_disappearDuration)
        {
            Events.Raise(OnDestoryed, this);
            sceneObject.Destroy();
        }
        else if (m_state == State.DISAPPEARING_DELAY && m_timer >= m_disappearDelay)
        {
            SetState(State.DISAPPEARING);
        }
    }

    void CreateSlot(int index, Transform place)
    {
        m_slots[index] = ShelvesShelfSlot.Create(this, m_slotsContainer, index, m_board);
        m_slots[index].transform.localPosition = place.localPosition;
    }

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        if (state == State.DISAPPEARING)
            m_animator.Play("ShelfExplosion");
    }

    void Fall()
    {
        m_repositionTimer += Time.delta;
        var (time, duration) = (m_repositionTimer - m_repostionDelay, REPOSITION_DURATION - m_repostionDelay);
        if (time < 0)
            return;
        anchoredPosition = new(
            Easing.Apply(m_animationStartPosition.X, m_animationFinalPosition.X, time, duration, Easing.Type.OUT_BOUNCE),
            Easing.Apply(m_animationStartPosition.Y, m_animationFinalPosition.Y, time, duration, Easing.Type.OUT_BOUNCE));
        if (m_isBottomFallingShelf)
            Land(time / duration);
        if (time < duration)
            return;
        m_repostioning = false;
        Events.Raise(OnRepositionEnded, this);
    }

    void Land(float share)
    {
        // The dust lies where the fall ends, however the shelf bounces.
        m_landingDusk.localPosition = m_landingDusk.localPosition with { Y = m_animationFinalPosition.Y - anchoredPosition.Y - HEIGHT / 2 };
        if (!m_landingAnimPlayed && share >= LANDING_ANIMATION && m_state != State.DISAPPEARING)
        {
            m_landingAnimPlayed = true;
            m_animator.Play("ShelfLanding");
        }
        if (!m_landingSoundPlayed && share >= LANDING_SOUND)
        {
            m_landingSoundPlayed = true;
            SoundEffectManager.Play("shelvesShelfLanding");
        }
    }

    void OnSlotItemAttached(ShelvesShelfSlot slot, ShelvesItem item) => FindMatch();

    void FindMatch()
    {
        if (!Array.TrueForAll(m_slots, slot => slot.state == ShelvesShelfSlot.State.ATTACHED && slot.item!.indexInSet == m_slots[0].item!.indexInSet))
            return;
        ShelvesItem[] items = [.. GetAllItems()];
        Events.Raise(OnMatchStarted, this, items);
        m_activeMatches.Add(items);
        Merge(items);
        SetState(State.MERGING);
        Events.Raise(OnChanged, this);
    }

    void Merge(ShelvesItem[] items)
    {
        for (var i = 0; i < SLOT_COUNT; i++)
        {
            m_dancers[i].sprite = items[i].sprite;
            m_slots[i].Merge(items[1].transform.position, ShelvesShelfSlot.DEFAULT_MERGE_DURATION);
        }
        // What bursts is seen before its neighbours.
        transform.SetAsLastSibling();
        SoundEffectManager.Play("shelvesCollect", pitch: m_board.RaisePitch());
    }

    void OnSlotItemCollected(ShelvesShelfSlot slot, ShelvesItem item)
    {
        var match = m_activeMatches.Find(items => items.Contains(item));
        if (match == null)
            return;
        m_activeMatches.Remove(match);
        SetState(State.IDLE);
        Events.Raise(OnMatchEnded, this, match);
        Events.Raise(OnChanged, this);
    }

    /// <summary>Called by its explosion.</summary>
    void OnDisappearingTriggered()
    {
        // Its stars are still to be seen, but fingers mean the shelf that falls into its place.
        m_touchArea.catchesTouches = false;
        Events.Raise(OnVisualDisappeared, this);
    }
}
