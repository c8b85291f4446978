namespace Tumblebox;

/// <summary>A place for one toy on a shelf.</summary>
public sealed class ShelvesShelfSlot : Component
{
    public enum State { EMPTY, ATTACHING, ATTACHED, MERGING }

    public const float DEFAULT_MERGE_DURATION = 0.1f;
    const string PATH = "Prefabs/MiniGames/Shelves/ShelvesShelfSlot";
    const int MIDDLE = 1;

    State m_state;
    float m_timer;
    float m_mergeDuration;
    ShelvesBoard m_board = null!;
    [Part("ItemLocator")] Transform m_attachLocator = null!;

    /// <summary>The toy stands there now.</summary>
    public static event Action<ShelvesShelfSlot, ShelvesItem>? OnItemAttached;

    /// <summary>The toy is gone, together with its two likes.</summary>
    public static event Action<ShelvesShelfSlot, ShelvesItem>? OnItemCollected;

    public Transform attachLocator => m_attachLocator;
    public ShelvesShelf ownedShelf { get; private set; } = null!;

    /// <summary>Lessons lock what is not to be tapped.</summary>
    public bool interactable { get; set; } = true;

    /// <summary>0 to 2, from the left.</summary>
    public int slotIndex { get; private set; }

    /// <summary>What stands here, or is on its way.</summary>
    public ShelvesItem? item { get; private set; }

    public State state => m_state;
    public bool empty => m_state == State.EMPTY;
    public bool animating => m_state is State.ATTACHING or State.MERGING;

    public static ShelvesShelfSlot Create(ShelvesShelf shelf, Transform parent, int index, ShelvesBoard board)
    {
        var slot = ResourcesManager.Load<Template>(PATH)!.Create(parent).Get<ShelvesShelfSlot>()!;
        slot.name = $"Slot{index}";
        slot.Init(shelf, board, index);
        return slot;
    }

    public void Init(ShelvesShelf shelf, ShelvesBoard board, int index) => (ownedShelf, m_board, slotIndex) = (shelf, board, index);

    /// <summary>Takes a toy from wherever it was. Nothing happens where one stands already.</summary>
    public void Attach(ShelvesItem? newItem, bool immediate)
    {
        if (newItem == null || !empty)
            return;
        if (newItem.ownedSlot != null)
            newItem.ownedSlot.Leave();
        item = newItem;
        newItem.Attach(this, m_attachLocator, immediate);
        SetState(State.ATTACHING);
    }

    /// <param name="center">Where the three meet.</param>
    public void Merge(Vector3 center, float duration)
    {
        if (item == null || m_state != State.ATTACHED)
            return;
        m_mergeDuration = duration;
        SetState(State.MERGING);
    }

    /// <summary>Takes away what stands here.</summary>
    public void Reset()
    {
        if (item != null)
            item.sceneObject.Destroy();
        Leave();
    }

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["item"] = item == null ? JsonNode.none : new ShelvesItem.GenerationParams(item.indexInSet, item.setId).Serialize();
        json["slotIndex"] = slotIndex;
        return json;
    }

    public void Deserialize(JsonNode json)
    {
        Reset();
        slotIndex = json["slotIndex"].asInt;
        if (json["item"].isAbsent)
            return;
        item = ShelvesItem.Create(m_attachLocator, new(json["item"]), m_board);
        item.Attach(this, m_attachLocator, immediate: true);
        SetState(State.ATTACHED);
    }

    protected override void Update()
    {
        m_timer += Time.delta;
        if (m_state == State.ATTACHING && !item!.animating)
        {
            SetState(State.ATTACHED);
            Events.Raise(OnItemAttached, this, item);
        }
        else if (m_state == State.MERGING && m_timer >= m_mergeDuration)
        {
            Collect();
        }
    }

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
    }

    void Leave()
    {
        item = null;
        SetState(State.EMPTY);
    }

    void Collect()
    {
        var collected = item!;
        Events.Raise(OnItemCollected, this, collected);
        if (slotIndex == MIDDLE)
            collected.PlayCollectEffects();
        collected.Disappear(0);
        Reset();
    }
}
