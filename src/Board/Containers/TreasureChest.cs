namespace Tumblebox;

/// <summary>The board's one chest. It stands still and holds its toys until all of its keys are in their locks.</summary>
public sealed class TreasureChest : Component, IContainer
{
    public enum Size { SMALL, LARGE }

    public enum State { INACTIVE, ACTIVE, OPENING, DONE }

    /// <summary>What opens a chest, by its size: one lock for each.</summary>
    public static readonly string[][] KEY_ITEM_IDS = [["chestKeyS"], ["chestKeyL1", "chestKeyL2", "chestKeyL3"]];

    static readonly string[] TEMPLATES = ["Items/Special/Prefabs/smallChest", "Items/Special/Prefabs/largeChest"];
    static readonly string[] OPENING_EFFECTS = ["smallChestOpen", "largeChestOpen"];
    static readonly Vector3 VISUAL_OFFSET = new(0, 0, 0.5f);

    /// <summary>How far beside or above the chest a key may be let go.</summary>
    static readonly Vector3 KEY_ROOM = new(0.5f, 20, 0.5f);

    const float RING_RADIUS = 1;

    readonly OrderedDictionary<string, TreasureChestKey> m_keys = [];
    State m_state;
    Board m_board = null!;
    SceneObject? m_visual;
    Collider? m_collider;
    Animator m_animator = null!;
    List<Item.GenerationParams> m_items = [];

    public static event Action<TreasureChest>? OnOpened;

    /// <summary>A key has turned in its lock.</summary>
    public static event Action<TreasureChest>? OnProgress;

    public Size size { get; private set; }

    /// <summary>How many keys have found their lock, also those that still fly there.</summary>
    public int keysAttached { get; private set; }

    public bool isActive => m_state == State.ACTIVE;
    public int count => isActive ? m_items.Count : 0;
    public Bounds bounds => m_collider == null ? default : m_collider.bounds;

    public void Init(Board board)
    {
        m_board = board;
        Reset();
    }

    /// <summary>The board has no chest any more.</summary>
    public void Reset()
    {
        m_state = State.INACTIVE;
        RemoveVisual();
        m_keys.Clear();
    }

    /// <summary>Puts up a chest with these in it; there is none without any.</summary>
    public void Load(Size size, List<Item.GenerationParams> items)
    {
        Reset();
        if (items.Count == 0 || ResourcesManager.Load<Template>(TEMPLATES[(int)size]) is not { } template)
            return;
        this.size = size;
        m_items = [.. items.Select(entry => entry.Clone())];
        keysAttached = 0;
        m_visual = template.Create(transform);
        m_visual.transform.localPosition = VISUAL_OFFSET;
        m_collider = m_visual.GetInChildren<BoxCollider>();
        m_animator = m_visual.FindChild("Model")!.Get<Animator>()!;
        foreach (var id in KEY_ITEM_IDS[(int)size])
        {
            var key = m_visual.FindChild("Key" + m_keys.Count)!.Get<TreasureChestKey>()!;
            key.Init(id, size, OnKeyAttached);
            m_keys.Add(id, key);
        }
        m_state = State.ACTIVE;
    }

    public bool Contains(string id) => isActive && m_items.Exists(entry => entry.id == id);

    public bool ContainsAny(List<string> ids) => isActive && m_items.Exists(entry => ids.Contains(entry.id));

    /// <summary>In the order of the locks; null when there is no closed chest.</summary>
    public List<string>? GetRemainingKeyIDs() => isActive ? [.. m_keys.Values.Where(key => !key.attached).Select(key => key.id)] : null;

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["active"] = isActive;
        if (!isActive)
            return json;
        json["size"] = JSONUtils.EncodeEnum(size);
        json["items"] = JsonNode.NewArray(m_items.Select(entry => entry.Serialize()));
        json["keys"] = JsonNode.NewArray(m_keys.Values.Select(key => key.Serialize()));
        return json;
    }

    public void Deserialize(JsonNode json)
    {
        Reset();
        if (!json["active"].asBool)
            return;
        Load(JSONUtils.DecodeEnum(json["size"], Size.SMALL), [.. json["items"].Select(entry => new Item.GenerationParams(entry))]);
        foreach (var entry in json["keys"])
        {
            if (!m_keys.TryGetValue(entry["id"].asString, out var key) || !key.isFree || !entry["attached"].isAbsent && !entry["attached"].asBool)
                continue;
            // The locks that were open turn once more.
            key.order = keysAttached++;
            Unlock(key);
        }
    }

    protected override void Enable()
    {
        Item.OnGrabbed += OnItemGrabbed;
        Item.OnReleased += OnItemReleased;
        Item.OnAttached += OnItemAttached;
    }

    protected override void Disable()
    {
        Item.OnGrabbed -= OnItemGrabbed;
        Item.OnReleased -= OnItemReleased;
        Item.OnAttached -= OnItemAttached;
    }

    protected override void Update()
    {
        if (m_state == State.DONE)
            RemoveVisual();
        if (m_state == State.OPENING)
            m_state = State.DONE;
    }

    void OnItemGrabbed(Item item) => ShowThroughHeap(isActive && m_keys.TryGetValue(item.id, out var key) && key.isFree);

    /// <summary>Toys may lie on it: whoever holds a key sees where its lock is.</summary>
    void ShowThroughHeap(bool isShown)
    {
        if (m_visual == null)
            return;
        foreach (var renderer in m_visual.GetAllInChildren<Renderer>())
        {
            renderer.isOnTop = isShown;
            renderer.outline = isShown ? Color.white : Color.clear;
        }
    }

    void OnItemReleased(Item item)
    {
        ShowThroughHeap(false);
        if (!isActive || item.type != Item.Type.KEY || !m_keys.TryGetValue(item.id, out var key) || !key.isFree)
            return;
        var room = bounds;
        room.size += KEY_ROOM;
        if (room.Contains(item.transform.position) || IsSeenAt(item.handPosition))
            key.Attach(item, keysAttached++);
    }

    /// <summary>The board is seen at a slant: what a hand holds high above it looks as if it were over the chest's front, and is still before it.</summary>
    bool IsSeenAt(Vector3 position)
    {
        var eye = Camera.main!.transform.position;
        return Physics.Sweep(new(eye, position - eye), 0, out var hit, layers: 1 << m_collider!.sceneObject.layer) && hit.collider == m_collider;
    }

    void OnItemAttached(Item item)
    {
        if (!m_keys.TryGetValue(item.id, out var key) || !key.IsWaitingFor(item))
            return;
        item.Destroy();
        Unlock(key);
    }

    void Unlock(TreasureChestKey key)
    {
        key.Unlock();
        m_animator.Trigger("unlock");
    }

    void OnKeyAttached(TreasureChestKey key)
    {
        Events.Raise(OnProgress, this);
        if (isActive && m_keys.Values.All(other => other.attached))
            Open();
    }

    void Open()
    {
        m_state = State.OPENING;
        var place = m_visual!.transform.position;
        VisualEffectManager.Play(OPENING_EFFECTS[(int)size], place + Vector3.UnitY);
        SoundEffectManager.Play(OPENING_EFFECTS[(int)size]);
        Utils.Shuffle(m_items);
        Toss.AllAround(m_board, m_items, place, RING_RADIUS);
        m_board.RefreshCount();
        Events.Raise(OnOpened, this);
    }

    void RemoveVisual()
    {
        if (m_visual != null)
            m_visual.Destroy();
        m_visual = null;
        m_collider = null;
    }
}
