namespace Tumblebox;

/// <summary>The heap of the running level: what lies in it, where things are dropped, and the walls and the drop target around it.</summary>
public sealed partial class Board : Component
{
    /// <summary>No more may be added beyond that.</summary>
    public const int MAX_ITEMS = 300;

    /// <summary>The floor of a board that fills the lowest screen: levels are made for it.</summary>
    public const float DEFAULT_AREA = 65.8692f;

    const float ITEM_BOUNDS_CHECK_INTERVAL = 0.5f;
    const float FLOOR_DEPTH = 0.5f;
    const float BOUNDS_PADDING = 0.25f;

    /// <summary>Boxes are larger than toys: on the edge they would get stuck between wall and heap.</summary>
    const float BOX_PADDING = 0.8f;
    const float CHEST_PADDING = 0.5f;
    const float TOY_RADIUS = 0.3f;

    // The drop target stays at the near wall, however tall the screen is.
    const float COLLECTOR_DISTANCE = 0.85f;
    const float DROP_HEIGHT = 3.5f;
    const float DROP_ROOM = 3;

    [Part("Items")] Transform m_itemContainer = null!;
    List<Item>? m_items;
    int m_itemLayerMask;
    Walls m_walls = null!;
    Collector m_collector = null!;
    TreasureChest? m_treasureChest;
    Shape? m_shape;
    Tray? m_tray;
    double m_lastItemBoundsCheck;
    Collider[]? m_itemBoundsCheckColliders;
    readonly HashSet<Item> m_itemsInBounds = [];

    /// <summary>An item joined the running level; not raised for those it began with.</summary>
    public static event Action<Item>? OnItemAdded;

    public Transform itemContainer => m_itemContainer;
    public List<Item>? items => m_items;
    public Collector collector => m_collector;
    public TreasureChest? treasureChest => m_treasureChest;

    /// <summary>A holiday has levels of its own, in which few events have something.</summary>
    public bool isInHoliday { get; set; }

    /// <summary>Everything that can be collected, what lies in boxes included.</summary>
    public int count { get; private set; }
    public bool full => count > MAX_ITEMS - 1;

    /// <summary>How large the floor is, compared to <see cref="DEFAULT_AREA"/>.</summary>
    public float sizeFactor { get; private set; }
    public Bounds bounds => m_walls.bounds;

    /// <summary>Where items are dropped: never onto the drop target.</summary>
    public Bounds generationBounds { get; private set; }

    bool hasRegions => m_shape != null && m_shape.loaded;

    public void Init()
    {
        Item.SetUpLayers();
        m_walls = GetInChildren<Walls>(inactive: true)!;
        m_walls.Init();
        m_collector = GetInChildren<Collector>(inactive: true)!;
        m_collector.Init();
        m_treasureChest = GetInChildren<TreasureChest>(inactive: true);
        m_tray = GetInChildren<Tray>(inactive: true);
        if (m_treasureChest != null)
            m_treasureChest.Init(this);
        m_itemLayerMask = Layers.GetMask("Item", "Selected", "Rising", "Flying");
        m_itemBoundsCheckColliders = new Collider[1024];
        // Before all others: who recounts when an item is collected must not find it any more.
        StopListening();
        Item.OnCollected += Forget;
        Item.OnDestroyed += Forget;
    }

    /// <summary>
    /// Fits the walls to a part of the screen. Items are dropped anew that have no room there any more; all of them when the walls of
    /// their regions move.
    /// </summary>
    public void SetGameArea(Rect screenSpaceRect)
    {
        var (oldBounds, oldDropRoom) = (bounds, generationBounds);
        m_walls.MatchScreenSpaceArea(screenSpaceRect);
        m_collector.transform.position = new(bounds.center.X, 0, bounds.min.Z + COLLECTOR_DISTANCE);
        if (m_tray != null)
            m_tray.Fit(bounds);
        if (m_treasureChest != null)
            m_treasureChest.transform.position = bounds.center with { Y = 0 };
        var min = new Vector3(bounds.min.X + BOUNDS_PADDING, DROP_HEIGHT - DROP_ROOM / 2, m_collector.bounds.max.Z + BOUNDS_PADDING);
        var max = new Vector3(bounds.max.X - BOUNDS_PADDING, DROP_HEIGHT + DROP_ROOM / 2, bounds.max.Z - BOUNDS_PADDING);
        generationBounds = Bounds.FromMinMax(min, max);
        if (bounds == oldBounds)
            return;
        foreach (var item in m_items ?? [])
        {
            // What the drop target has taken sinks where it is.
            if (item == null || item.state is Item.State.ATTACHING_DELAY or Item.State.ATTACHED && item.IsAttachedTo(m_collector.transform))
                continue;
            if (hasRegions || !HasRoom(item.transform.position))
                DropAnew(item, oldDropRoom);
        }
    }

    /// <summary>The same floor for some levels, then another.</summary>
    public void ShowSurface(int level)
    {
        if (m_tray != null)
            m_tray.ShowSurface(level);
    }

    /// <summary>Drops it somewhere; what it meets there gives way.</summary>
    public void PlaceItem(Transform item, bool onTop)
    {
        var (min, max) = (generationBounds.min, generationBounds.max);
        var x = Rng.Range(min.X, max.X);
        var y = onTop ? max.Y : Rng.Range(min.Y, max.Y);
        PlaceItem(item, new Vector3(x, y, Rng.Range(min.Z, max.Z)));
    }

    /// <summary>Drops it there, or as near as walls and chest allow.</summary>
    public void PlaceItem(Transform item, Vector3 point)
    {
        var padding = item.Get<Item>()!.isBox ? BOX_PADDING : 0;
        if (m_treasureChest != null && m_treasureChest.isActive)
            point = KeepOffChest(point, padding);
        item.SetPose(KeepOffWalls(point, generationBounds, padding), Rng.rotation);
    }

    /// <summary>The nearest place within a part of the board where the walls, which lean over it, leave room at that height.</summary>
    public Vector3 KeepOffWalls(Vector3 point, Bounds room, float padding)
    {
        var (min, max, overhang) = (room.min, room.max, m_walls.GetOverhang(point.Y));
        point.X = Math.Clamp(point.X, min.X + padding + overhang.X, max.X - padding - overhang.X);
        point.Z = Math.Clamp(point.Z, min.Z + padding, max.Z - padding - overhang.Z);
        return point;
    }

    /// <summary>Null, and nothing happens, when the catalogue has no such item.</summary>
    public Item? AddItem(string id, bool onTop) => Drop(ItemManager.Create(id, this), onTop);

    /// <summary>Helpful things from outside the level, each with a sparkle.</summary>
    public void DropGifts(Item.Type type, int amount)
    {
        var id = ItemManager.GetIdOfType(type, 0);
        for (var i = 0; i < Math.Min(amount, MAX_ITEMS) && id != null; i++)
        {
            VisualEffectManager.Play("collect", AddItem(id, onTop: false)!.transform);
            HapticsManager.Play(EHapticType.SELECTION);
        }
    }

    /// <summary>What boxes let out: it keeps its modifier.</summary>
    public Item? AddItem(Item.GenerationParams generationParams, bool onTop) => Drop(ItemManager.Create(generationParams, this), onTop);

    /// <summary>Puts it just there, in place of dropping it.</summary>
    public Item? AddItem(Item.GenerationParams generationParams, Vector3 position, Quaternion rotation, Vector3 scale)
    {
        var item = ItemManager.Create(generationParams, this);
        if (item == null)
            return null;
        item.transform.SetPose(position, rotation);
        item.transform.localScale = scale;
        return Join(item);
    }

    /// <summary>Makes an item of an object that is already there.</summary>
    public Item AddItem(SceneObject itemGo, string id, Item.Type type)
    {
        // First of all: its size at rest is the one it has under the container.
        itemGo.transform.SetParent(m_itemContainer);
        var item = itemGo.Add<Item>();
        item.Init(id, this, type, Item.Modifier.NONE);
        return Join(item);
    }

    public void RefreshCount()
    {
        count = m_treasureChest == null ? 0 : m_treasureChest.count;
        foreach (var item in m_items ?? [])
        {
            if (item != null)
                count += item.container is { } container ? container.count : 1;
        }
    }

    public void Clear()
    {
        m_collector.Reset();
        DestroyItems();
        m_items?.Clear();
    }

    public void PlayOutro() { }

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["items"] = JsonNode.NewArray((m_items ?? []).Where(item => item != null && item.container is not { isEmptied: true }).Select(item => item.Serialize()));
        if (m_treasureChest != null && m_treasureChest.isActive)
            json["treasureChest"] = m_treasureChest.Serialize();
        return json;
    }

    public void Deserialize(JsonNode json)
    {
        DestroyItems();
        m_itemContainer.localScale = new(itemScale);
        m_items = [];
        foreach (var node in json["items"])
        {
            var item = ItemManager.GetProperties(node["id"].asString) is { } properties ? Item.Create(this, properties, node) : null;
            if (item != null)
                m_items.Add(item);
        }
        if (m_treasureChest != null)
            m_treasureChest.Deserialize(json["treasureChest"]);
        RefreshCount();
    }

    protected override void Destroyed() => StopListening();

    protected override void Step() => CheckItemsAreInBounds();

    void StopListening()
    {
        Item.OnCollected -= Forget;
        Item.OnDestroyed -= Forget;
    }

    /// <summary>Falls beside it: whoever looks at the board must see that there are locks.</summary>
    Vector3 KeepOffChest(Vector3 point, float padding)
    {
        var chest = m_treasureChest!.bounds;
        var (away, room) = (point - chest.center, chest.extents + new Vector3(CHEST_PADDING + padding));
        return MathF.Abs(away.X) < room.X && MathF.Abs(away.Z) < room.Z ? point with { Z = chest.center.Z + MathF.CopySign(room.Z + MathF.Abs(away.Z), away.Z) } : point;
    }

    bool IsBetweenWalls(Vector3 position) => bounds.Contains(position with { Y = bounds.center.Y });

    /// <summary>Between the walls, and not where the drop target or the chest is now.</summary>
    bool HasRoom(Vector3 position) => IsBetweenWalls(position)
        && !m_collector.bounds.Contains(position with { Y = m_collector.bounds.center.Y })
        && !IsAtChest(position);

    /// <summary>In it, or so near that it would be pressed into the floor.</summary>
    bool IsAtChest(Vector3 position) => m_treasureChest != null && m_treasureChest.isActive
        && Vector3.Distance(m_treasureChest.bounds.ClosestPoint(position), position) < TOY_RADIUS;

    Item? Drop(Item? item, bool onTop)
    {
        if (item == null)
            return null;
        PlaceItem(item.transform, onTop);
        return Join(item);
    }

    Item Join(Item item)
    {
        (m_items ??= []).Add(item);
        RefreshCount();
        Events.Raise(OnItemAdded, item);
        return item;
    }

    void Forget(Item item)
    {
        m_items?.Remove(item);
        RefreshCount();
    }

    void DestroyItems()
    {
        foreach (var item in m_items ?? [])
        {
            if (item != null)
                item.sceneObject.Destroy();
        }
        m_itemContainer.DestroyChildren();
    }

    // A goal that was squeezed through a wall would make the level impossible to win.
    void CheckItemsAreInBounds()
    {
        if (Time.unscaledNow - m_lastItemBoundsCheck < ITEM_BOUNDS_CHECK_INTERVAL || m_items is not { Count: > 0 } || m_itemBoundsCheckColliders == null)
            return;
        m_lastItemBoundsCheck = Time.unscaledNow;
        // One that others press a little into the floor is not lost.
        var room = Bounds.FromMinMax(bounds.min with { Y = -FLOOR_DEPTH }, bounds.max);
        var found = Physics.OverlapBox(room, m_itemBoundsCheckColliders, m_itemLayerMask);
        m_itemsInBounds.Clear();
        for (var i = 0; i < found; i++)
        {
            var item = m_itemBoundsCheckColliders[i].GetInParents<Item>();
            // Wedged halfway into the near wall, behind the drop target, it would lie hidden below the buttons.
            if (item != null && (item.state != Item.State.IDLE || IsBetweenWalls(item.transform.position)))
                m_itemsInBounds.Add(item);
        }
        foreach (var item in m_items)
        {
            // An opened box in the drop target has no colliders any more.
            var isFree = item != null && !item.animating && item.state != Item.State.ATTACHED && item.sceneObject.activeInHierarchy;
            if (isFree && !m_itemsInBounds.Contains(item!))
                DropAnew(item!, generationBounds);
        }
    }

    /// <param name="oldDropRoom">The <see cref="generationBounds"/> from which it comes: regions are stretched with them.</param>
    void DropAnew(Item item, Bounds oldDropRoom)
    {
        var place = (oldDropRoom.ClosestPoint(item.transform.position) - oldDropRoom.min) / oldDropRoom.size;
        PlaceItem(item.transform, onTop: false);
        if (hasRegions)
            PlaceItem(item.transform, (generationBounds.min + place * generationBounds.size) with { Y = item.transform.position.Y });
        var body = item.Get<Body>();
        if (body != null)
            body.velocity = body.angularVelocity = default;
    }
}
