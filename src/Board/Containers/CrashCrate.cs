namespace Tumblebox;

/// <summary>A closed crate around a toy. Flung against a wall it bursts; delivered, it is thrown there.</summary>
public sealed class CrashCrate : Component, IContainer
{
    /// <summary>What the walls are tagged with.</summary>
    public const string WALL_TAG = "CrashCrateWalls";

    // Not in the catalogue: a saved game forgets them, and nobody draws one by chance.
    const string PIECE_ID = "crashCratePiece";
    const string TEMPLATE = "Items/Special/Prefabs/crashCrate";
    const float SAMPLING_INTERVAL = 0.1f;

    /// <summary>The way within an interval from which on it breaks.</summary>
    const float BREAKING_DISTANCE = 0.65f;

    // Other toys drop where they are let go. A crate flies on as fast as the hand was, a little above the heap: people throw it.
    const float LEAST_FLING_SPEED = 6.5f;
    const float MOST_FLING_SPEED = 18;
    const float FLING_LIFT = 5;
    const float THROWING_HEIGHT = 5;
    const float THROWING_SPEED = 20;
    const float THROWING_PITCH = -10;
    const int THROWING_YAW = 65;

    // Heavy things tumble slowly.
    const float THROWING_SPIN = 8;
    const float PIECE_SPEED_FACTOR = 2;
    const float PIECE_SPIN = 15;
    const float EXPLOSION_SPEED = 3;
    const float EXPLOSION_RADIUS = 5;

    SceneObject m_crateWhole = null!;
    SceneObject m_crateBroken = null!;
    Item m_item = null!;
    Body m_rigidbody = null!;
    Item.GenerationParams m_generationParams = null!;
    Vector3 m_sampledPosition;
    float m_sampledSince;
    float m_distance;
    bool m_isCollected;

    public static event Action<CrashCrate>? OnBroken;

    public int count => 1;

    /// <summary>Null when the catalogue doesn't know the item: the crate would be empty.</summary>
    public static Item? Create(Board board, Item.GenerationParams generationParams)
    {
        var id = ItemManager.ResolveID(generationParams.id);
        if (ItemManager.GetProperties(id) == null)
        {
            Log.Warning($"There is no item \"{id}\" to put into a crate.");
            return null;
        }
        var item = Item.Create(board, TEMPLATE, id, Item.Type.CRASH_CRATE);
        if (item != null)
            item.sceneObject.Add<CrashCrate>().Init(generationParams);
        return item;
    }

    public void Init(Item.GenerationParams generationParams)
    {
        m_generationParams = generationParams;
        m_item = Get<Item>()!;
        m_rigidbody = Get<Body>()!;
        m_crateWhole = sceneObject.FindChild("crateWhole")!;
        m_crateBroken = sceneObject.FindChild("crateBroken")!;
        m_sampledPosition = transform.position;
    }

    public bool Contains(string id) => m_generationParams.id == id;

    public bool ContainsAny(List<string> ids) => ids.Contains(m_generationParams.id);

    /// <summary>The drop target doesn't open it, but throws it against a far wall.</summary>
    public void Collect()
    {
        m_isCollected = true;
        transform.position += Vector3.UnitY * THROWING_HEIGHT;
        m_rigidbody.kinematic = false;
        var direction = Vector3.Transform(Vector3.UnitZ, Maths.Euler(THROWING_PITCH, Rng.Range(-THROWING_YAW, THROWING_YAW), 0));
        m_rigidbody.velocity = direction * THROWING_SPEED;
        m_rigidbody.angularVelocity = Rng.direction * THROWING_SPIN;
    }

    /// <returns>What was in it.</returns>
    public Item? Break()
    {
        var (board, position, velocity) = (m_item.board!, transform.position, m_rigidbody.velocity);
        // The magnet's pull ends faster than any throw: with all of it, toy and pieces would fly through the wall.
        velocity *= MathF.Min(1, THROWING_SPEED / velocity.Length());
        var item = board.AddItem(m_generationParams, onTop: false);
        if (item != null)
        {
            item.transform.position = position;
            item.Get<Body>()!.velocity = velocity;
        }
        VisualEffectManager.Play("crateCloud", position);
        SoundEffectManager.Play("crashCrate");
        m_crateWhole.SetActive(false);
        m_crateBroken.SetActive(true);
        // Backwards: each piece leaves the crate.
        for (var i = m_crateBroken.transform.childCount - 1; i >= 0; i--)
        {
            var part = m_crateBroken.transform.GetChild(i);
            var size = part.localScale;
            var piece = board.AddItem(part.sceneObject, PIECE_ID, Item.Type.NORMAL);
            // A crate in the hand is larger than it is, and so are its pieces for a moment.
            piece.originalScale = size;
            piece.Release();
            piece.transform.localScale = transform.localScale * size;
            var body = piece.Get<Body>()!;
            body.velocity = velocity * PIECE_SPEED_FACTOR;
            body.angularVelocity = Rng.direction * PIECE_SPIN;
            body.Explode(EXPLOSION_SPEED, position, EXPLOSION_RADIUS);
        }
        m_item.Destroy();
        Events.Raise(OnBroken, this);
        return item;
    }

    protected override void Enable() => Item.OnReleased += FlyOn;

    protected override void Disable() => Item.OnReleased -= FlyOn;

    // The way of the last moments, not the speed: at the contact that has already changed.
    protected override void Step()
    {
        m_sampledSince += Time.STEP;
        if (m_sampledSince < SAMPLING_INTERVAL)
            return;
        m_sampledSince -= SAMPLING_INTERVAL;
        m_distance = Vector3.Distance(transform.position, m_sampledPosition);
        m_sampledPosition = transform.position;
    }

    protected override void Contact(Contact contact)
    {
        if (contact.other.sceneObject.tag == WALL_TAG && (m_isCollected || IsFlung() && !IsAtDropTarget()))
            Break();
    }

    void FlyOn(Item released)
    {
        // The drop target may have taken it already.
        if (released != m_item || !released.isReleased)
            return;
        var speed = released.velocity.Length() / Item.KEPT_HAND_SPEED;
        if (speed >= LEAST_FLING_SPEED)
            m_rigidbody.velocity = Vector3.Normalize(released.velocity) * MathF.Min(speed, MOST_FLING_SPEED) + Vector3.UnitY * FLING_LIFT;
    }

    bool IsFlung() => m_item.interactable && m_item.floatingOrGrabbedOrReleased && m_distance >= BREAKING_DISTANCE;

    // The drop target lies so near a wall that whoever brings a crate there can't help touching it.
    bool IsAtDropTarget() => m_item.board!.collector.bounds.Intersects(Get<Collider>()!.bounds);
}
