namespace Tumblebox;

/// <summary>
/// The drop target: a hatch with two sliding doors. It takes what is let go over it or flung towards it, and hands it to the
/// level, one item at a time; the level says whether it is collected or comes back.
/// </summary>
public sealed class Collector : Component
{
    public enum State { INITIAL, IDLE, ATTACHING, ATTACHED, DOORS_OPENING, DOORS_OPEN, DOORS_CLOSING, EJECTING }

    const float FLING_SPEED_THRESHOLD = 3.5f;
    const float FLING_ANGLE_THRESHOLD = 45;

    /// <summary>Flinging is for one toy at a time: whoever wants to bring the next one at once has to carry it here.</summary>
    const float FLING_TIME_INTERVAL = 0.75f;
    const float DOORS_OPENING_DURATION = 0.1f;

    /// <summary>The doors close as fast as they open, and stay shut for the rest.</summary>
    const float DOORS_CLOSING_DURATION = 0.15f;
    const float EJECTING_DELAY = 0.2f;
    const float EJECTING_SCALE_DURATION = 0.25f;
    const float MAX_ATTACHING_DURATION = 0.35f;
    const float EFFECT_HEIGHT = 0.075f;

    readonly Queue<Item> m_attachItems = new();
    readonly Collider[] m_found = new Collider[32];
    State m_state;
    float m_timer;
    CapsuleCollider m_collider = null!;
    int m_layerMask;
    Material? m_doorLeft;
    Material? m_doorRight;
    double m_lastFling;

    public static event Action<Collector, Item>? OnItemAttached;

    /// <summary>The one that the level decides about.</summary>
    public Item? item { get; set; }

    /// <summary>Was let go here, and the level has yet to decide about it.</summary>
    public IReadOnlyCollection<Item> waiting => m_attachItems;

    public Bounds bounds => m_collider.bounds;

    /// <summary>Time isn't up before the last item's fate is known, also of one that waits while another is thrown back.</summary>
    public bool animating => m_attachItems.Count > 0
        || m_state is State.ATTACHING or State.ATTACHED or State.DOORS_OPENING or State.DOORS_OPEN or State.DOORS_CLOSING;

    public void Init()
    {
        m_collider = Get<CapsuleCollider>()!;
        m_layerMask = Layers.GetMask("Item", "Selected");
        m_doorLeft = FindDoor("DoorLeft");
        m_doorRight = FindDoor("DoorRight");
        Reset();
    }

    public void Reset()
    {
        m_lastFling = double.NegativeInfinity;
        m_attachItems.Clear();
        SetState(State.IDLE);
    }

    public void Collect()
    {
        if (m_state == State.ATTACHED)
            SetState(State.DOORS_OPENING);
    }

    public void Eject()
    {
        if (m_state == State.ATTACHED)
            SetState(State.EJECTING);
    }

    protected override void Enable() => Item.OnReleased += OnItemReleased;

    protected override void Disable() => Item.OnReleased -= OnItemReleased;

    protected override void Update()
    {
        m_timer += Time.delta;
        switch (m_state)
        {
            case State.ATTACHING:
                if (!m_attachItems.TryPeek(out var next) || next == null || !next.animating || m_timer >= MAX_ATTACHING_DURATION)
                    SetState(State.ATTACHED);
                break;
            case State.DOORS_OPENING:
                ShowDoors(Easing.Apply(0, 1, m_timer, DOORS_OPENING_DURATION, Easing.Type.IN_OUT_QUADRATIC));
                if (m_timer >= DOORS_OPENING_DURATION)
                    SetState(State.DOORS_OPEN);
                break;
            case State.DOORS_OPEN:
                if (item == null || !item.sceneObject.activeInHierarchy || !item.animating)
                    SetState(State.DOORS_CLOSING);
                break;
            case State.DOORS_CLOSING:
                ShowDoors(Easing.Apply(1, 0, m_timer, DOORS_OPENING_DURATION, Easing.Type.IN_OUT_QUADRATIC));
                if (m_timer >= DOORS_CLOSING_DURATION)
                    SetState(State.IDLE);
                break;
            case State.EJECTING:
                if (m_timer > EJECTING_DELAY)
                    SetState(State.IDLE);
                break;
        }
    }

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        switch (state)
        {
            case State.IDLE:
                item = null;
                ShowDoors(0);
                if (m_attachItems.Count > 0)
                    SetState(State.ATTACHING);
                break;
            case State.ATTACHED:
                HandOver();
                break;
            case State.DOORS_OPENING:
                ShowDoors(0);
                break;
            case State.DOORS_OPEN:
                ShowDoors(1);
                if (item != null)
                    item.Collect();
                break;
            case State.DOORS_CLOSING:
                ShowDoors(1);
                break;
            case State.EJECTING:
                SoundEffectManager.Play("eject");
                VisualEffectManager.Play("eject", transform.position + Vector3.UnitY * EFFECT_HEIGHT);
                if (item != null)
                    item.Eject(EJECTING_SCALE_DURATION);
                break;
        }
    }

    void HandOver()
    {
        // What is gone, or was taken by something else while it waited, isn't thrown back: a bat that hits a piñata, a toy struck by lightning.
        if (!m_attachItems.TryDequeue(out var next) || next == null || !next.IsAttachedTo(transform))
        {
            SetState(State.IDLE);
            return;
        }
        item = next;
        Events.Raise(OnItemAttached, this, next);
    }

    void OnItemReleased(Item released)
    {
        if (!IsOver(released))
        {
            if (!IsFlungHere(released))
                return;
            m_lastFling = Time.unscaledNow;
        }
        m_attachItems.Enqueue(released);
        released.Attach(transform);
        // Nothing multiplies on its way down. But only a bomb that is taken before its time is up does no harm.
        if (released.type != Item.Type.COLOR_BOMB)
            released.paused = true;
        if (m_state == State.IDLE)
            SetState(State.ATTACHING);
    }

    bool IsOver(Item released)
    {
        var center = transform.position + m_collider.center;
        var reach = Vector3.UnitY * m_collider.height;
        var count = Physics.OverlapCapsule(center + reach, center - reach, m_collider.radius, m_found, m_layerMask);
        for (var i = 0; i < count; i++)
        {
            if (m_found[i].GetInParents<Item>() == released)
                return true;
        }
        return false;
    }

    bool IsFlungHere(Item released)
    {
        if (Time.unscaledNow - m_lastFling < FLING_TIME_INTERVAL || released.type == Item.Type.KEY)
            return false;
        var speed = new Vector2(released.velocity.X, released.velocity.Z);
        if (speed.Length() < FLING_SPEED_THRESHOLD)
            return false;
        var way = new Vector2(transform.position.X - released.transform.position.X, transform.position.Z - released.transform.position.Z);
        var lengths = speed.Length() * way.Length();
        return lengths < 1e-15f || MathF.Acos(Math.Clamp(Vector2.Dot(speed, way) / lengths, -1, 1)) * Maths.RAD_TO_DEG < FLING_ANGLE_THRESHOLD;
    }

    Material? FindDoor(string name)
    {
        var door = sceneObject.FindChild(name);
        var renderer = door == null ? null : door.Get<Renderer>();
        return renderer == null ? null : renderer.material;
    }

    /// <param name="open">0 to 1.</param>
    void ShowDoors(float open)
    {
        open = Maths.Clamp01(open);
        m_doorLeft?.SetOffset("_MainTex", new(0.5f + 0.5f * open, 0));
        m_doorRight?.SetOffset("_MainTex", new(-0.5f - 0.5f * open, 0));
    }
}
