using System.Collections;

namespace Tumblebox;

/// <summary>
/// One toy of the heap: it lies about, is picked up, floats under the finger, is flung and collected, comes back when it is
/// the wrong one, flies out of boxes and vanishes in explosions.
/// </summary>
public sealed partial class Item : Component
{
    /// <summary>What levels write for any ordinary item, and before a tag for any item that has it.</summary>
    public const string RANDOM_ID = "?";
    public const string PRE_TAG = "!";

    // A toy in the hand may push the others, but not throw them.
    const float MOST_PUSH_SPEED = 4;

    State m_state;
    float m_timer;
    Body? m_rigidbody;
    float m_angularDamping;
    Collider[] m_colliders = [];
    Renderer[] m_renderers = [];
    Vector3 m_originalScale = Vector3.One;
    int m_itemLayer;
    int m_selectedLayer;
    int m_shuffleLayer;
    int m_flyingLayer;
    int m_risingLayer;
    int m_wallsLayer;
    int m_ceilingLayer;
    int m_shapeWallsLayer;
    Color m_color;

    public static event Action<Item>? OnGrabbed;

    /// <summary>The drop target decides within this whether it takes the item.</summary>
    public static event Action<Item>? OnReleased;
    public static event Action<Item>? OnAttaching;
    public static event Action<Item>? OnAttached;
    public static event Action<Item>? OnCollected;
    public static event Action<Item>? OnEjected;
    public static event Action<Item>? OnDestroyed;

    /// <summary>The catalogue's id, never one of the random forms.</summary>
    public string id { get; private set; } = "";
    public Type type { get; private set; }
    public Modifier modifier { get; private set; }
    public Board? board { get; private set; }

    /// <summary>Whether elements may remove, enlarge or shrink it.</summary>
    public bool destructible { get; private set; } = true;

    /// <summary>Whether the player can pick it up.</summary>
    public bool interactable { get; set; }

    public State state => m_state;
    public bool isReleased => m_state == State.RELEASED;
    public bool floatingOrGrabbedOrReleased => m_state is State.GRABBED or State.FLOATING or State.RELEASED;

    /// <summary>On a way that ends by itself: whoever waits for the board to come to rest waits for this.</summary>
    public bool animating => m_state is State.ATTACHING or State.ATTACHING_DELAY or State.FLYING or State.COLLECTING or State.SHUFFLING
        or State.DISAPPEARING_DELAY or State.DISAPPEARING or State.SHOT_FROM_CANNON;

    /// <summary>Boosters and elements leave alone what is on its way somewhere.</summary>
    public bool affectedByBoosts => m_state == State.IDLE;

    public Vector3 velocity => m_rigidbody == null ? Vector3.Zero : m_rigidbody.velocity;

    /// <summary>The room that it takes up. Few toys have their own place just in the middle of it.</summary>
    public Bounds bounds
    {
        get
        {
            var bounds = m_colliders[0].bounds;
            foreach (var collider in m_colliders)
                bounds.Encapsulate(collider.bounds);
            return bounds;
        }
    }

    /// <summary>Its size at rest; all that grows and shrinks it starts from here.</summary>
    public Vector3 originalScale
    {
        get => m_originalScale;
        set
        {
            transform.localScale = transform.localScale / m_originalScale * value;
            m_originalScale = value;
        }
    }

    /// <summary>Larger than a toy: what holds things, or throws them out.</summary>
    public bool isBox => IsContainer(type) || modifier == Modifier.SPAMMER;

    /// <summary>Null for what holds nothing.</summary>
    public IContainer? container => IsContainer(type) ? Get<IContainer>() : null;

    /// <summary>Whether it would let out one of these.</summary>
    public bool Holds(List<string> ids) => container is { isEmptied: false } holder && holder.ContainsAny(ids);

    public bool paused
    {
        get => Get<IPauseable>() is { paused: true };
        set
        {
            if (Get<IPauseable>() is { } timed)
                timed.paused = value;
        }
    }

    public bool frozen
    {
        get => Get<IFreezable>() is { frozen: true };
        set
        {
            if (Get<IFreezable>() is { } timed)
                timed.frozen = value;
        }
    }

    public static bool IsSpecial(Type type) => type is not (Type.NORMAL or Type.RESERVED or Type.GARBAGE);

    public static bool IsContainer(Type type) => type is Type.CRASH_CRATE or Type.MYSTERY_BOX or Type.PINATA or Type.CAGE;

    /// <summary>Null when the template can't be loaded.</summary>
    public static Item? Create(Transform parent, ItemProperties properties) =>
        Create(parent, properties.templatePath, properties.id, null, properties.type, Modifier.NONE);

    /// <summary>A box or a crate around something, which the catalogue doesn't know as such.</summary>
    public static Item? Create(Board board, string templatePath, string id, Type type, Modifier modifier = Modifier.NONE) =>
        Create(board.itemContainer, templatePath, id, board, type, modifier);

    public static Item? Create(Board p_board, ItemProperties properties, GenerationParams? generationParams)
    {
        if (generationParams is { modifier: Modifier.SPAMMER })
            return Spammer.Create(p_board, properties, generationParams);
        var item = Create(p_board.itemContainer, properties);
        if (item == null)
            return null;
        item.board = p_board;
        switch (properties.type)
        {
            case Type.DUPLICATOR:
                item.sceneObject.Add<Duplicator>().Init(p_board);
                break;
            case Type.COLOR_BOMB:
                item.sceneObject.Add<ColorBomb>().Init(properties);
                break;
            case Type.GARBAGE_BIN:
                item.sceneObject.Add<GarbageBin>();
                break;
            case Type.MYSTERY_BOX:
                item.Get<MysteryBox>()!.Init(p_board, []);
                break;
            case Type.PINATA:
                item.Get<Pinata>()!.Init(p_board, []);
                break;
        }
        if (generationParams == null)
            return item;
        item.modifier = generationParams.modifier;
        AddModifierEffect(item.transform, item.modifier);
        return item;
    }

    /// <summary>Restores an item of a saved game.</summary>
    public static Item? Create(Board board, ItemProperties properties, JsonNode node)
    {
        var item = Create(board, properties, (GenerationParams?)null);
        if (item == null)
            return null;
        item.transform.SetPose(JSONUtils.DecodeVector3(node["position"]), JSONUtils.DecodeQuaternion(node["rotation"]));
        if (node.Has("color"))
            item.SetColor(JSONUtils.DecodeColor(node["color"]), 0);
        foreach (var part in item.sceneObject.components.OfType<ISerializable>().ToArray())
        {
            if (node.Has(part.key))
                part.Deserialize(node[part.key]);
        }
        return item;
    }

    /// <summary>Makes an item of an object that was built elsewhere.</summary>
    public void Init(string id, Board? board, Type type, Modifier modifier)
    {
        this.id = id;
        this.board = board;
        this.type = type;
        this.modifier = modifier;
        m_rigidbody = Get<Body>();
        m_angularDamping = m_rigidbody == null ? 0 : m_rigidbody.angularDamping;
        m_colliders = [.. GetAllInChildren<Collider>(inactive: true)];
        m_renderers = [.. GetAllInChildren<Renderer>(inactive: true)];
        m_originalScale = transform.localScale;
        m_itemLayer = Layers.Get("Item");
        m_selectedLayer = Layers.Get("Selected");
        m_shuffleLayer = Layers.Get("Shuffle");
        m_flyingLayer = Layers.Get("Flying");
        m_risingLayer = Layers.Get("Rising");
        m_wallsLayer = Layers.Get("Wall");
        m_ceilingLayer = Layers.Get("Ceiling");
        m_shapeWallsLayer = Layers.Get("ShapeWall");
        SetState(State.IDLE);
    }

    /// <summary>Which layers meet, and how hard a toy in the hand may push those at rest.</summary>
    public static void SetUpLayers()
    {
        var (item, selected, shuffle) = (Layers.Get("Item"), Layers.Get("Selected"), Layers.Get("Shuffle"));
        var (flying, rising) = (Layers.Get("Flying"), Layers.Get("Rising"));
        // What is carried or thrown must be able to leave a walled region.
        foreach (var layer in (ReadOnlySpan<int>)[selected, flying, rising])
            Layers.SetTouching(layer, Layers.Get("ShapeWall"), false);
        // What is thrown out of the heap would otherwise be stopped by its neighbours, and never fly.
        foreach (var layer in (ReadOnlySpan<int>)[item, selected, flying, rising])
            Layers.SetTouching(rising, layer, false);
        Layers.SetTouching(shuffle, selected, false);
        Layers.SetTouching(shuffle, flying, false);
        // The drop target keeps the heap off itself; what it takes or throws back passes.
        for (var layer = 0; layer < Layers.MOST; layer++)
            Layers.SetTouching(Layers.Get("Collector"), layer, layer == item || layer == shuffle);
        Physics.LimitPushes(1 << item, 1 << selected, MOST_PUSH_SPEED);
    }

    public void SetDestructible(bool destructible) => this.destructible = destructible;

    public void SetColor(Color color, float delay)
    {
        m_color = color with { a = COLOR_ALPHA };
        StartRoutine(Tint(delay));
    }

    /// <summary>Tells everybody, then takes it off the board.</summary>
    public void Destroy()
    {
        Events.Raise(OnDestroyed, this);
        sceneObject.Destroy();
    }

    public static void AddModifierEffect(Transform transform, Modifier modifier)
    {
        if (modifier == Modifier.ELIMINATOR)
            Eliminator.AddModifierEffect(transform);
    }

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["id"] = id;
        json["position"] = JSONUtils.EncodeVector3(transform.position);
        json["rotation"] = JSONUtils.EncodeQuaternion(transform.rotation);
        if (m_color.a > 0)
            json["color"] = JSONUtils.EncodeColor(m_color);
        foreach (var part in sceneObject.components.OfType<ISerializable>())
            json[part.key] = part.Serialize();
        return json;
    }

    static Item? Create(Transform parent, string templatePath, string id, Board? board, Type type, Modifier modifier)
    {
        if (ResourcesManager.Load<Template>(templatePath) is not { } template)
            return null;
        var made = template.Create(parent);
        made.transform.localPosition = Vector3.Zero;
        made.transform.localRotation = Quaternion.Identity;
        made.transform.localScale = Vector3.One;
        var item = made.Add<Item>();
        item.Init(id, board, type, modifier);
        return item;
    }

    IEnumerator Tint(float delay)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);
        foreach (var renderer in GetAllInChildren<Renderer>(inactive: true))
        {
            if (renderer.material.shader.Contains("/Particles/"))
                continue;
            renderer.material.shader = "Custom/Mobile Diffuse (Color Overlay)";
            renderer.material.SetColor("_Color", m_color);
        }
    }
}
