namespace Tumblebox;

/// <summary>Turns the player's finger into picking up, carrying and letting go of one toy at a time.</summary>
public sealed class Selection : Component
{
    public enum State { IDLE, SELECTING }

    const float SPHERE_CAST_RADIUS = 0.15f;
    const float DEFAULT_DRAGGING_HEIGHT = 1.8f;
    const float MINIMUM_DRAGGING_HEIGHT = 0.85f;
    const float MAXIMUM_DRAGGING_HEIGHT = 6;

    State m_state;
    Board m_board = null!;
    Camera? m_camera;
    int m_itemLayerMask;
    float m_itemDragHeight;
    Plane m_draggingPlane = MakePlane(DEFAULT_DRAGGING_HEIGHT);

    public static event Action<Selection>? OnStarted;
    public static event Action<Selection>? OnEnded;

    /// <summary>Whether touches count.</summary>
    public bool active { get; set; }

    /// <summary>What is held.</summary>
    public Item? item { get; set; }

    /// <summary>Above 1 it is easier to hit a toy; for those who learn the game.</summary>
    public float radius { get; set; } = 1;

    public void Init(Board board)
    {
        m_board = board;
        m_camera = Camera.main;
        m_itemLayerMask = Layers.GetMask("Item", "Rising", "Flying", "Cannon");
        Reset();
        active = false;
    }

    public void Reset()
    {
        if (item != null)
            item.Release();
        item = null;
        m_draggingPlane = MakePlane(FindHeight(0));
        radius = 1;
        SetState(State.IDLE);
    }

    public void SetState(State state) => m_state = state;

    public Ray GetCameraRay() => m_camera!.RayThrough(Input.touchPosition);

    protected override void Update()
    {
        if (m_state == State.IDLE)
        {
            if (active && Input.isTouchBegun)
                PickUp();
        }
        else if (active && Input.touchCount > 0 && item != null)
        {
            Carry();
        }
        else
        {
            LetGo();
        }
    }

    // The toy is on its way to the finger a frame sooner when the steps of this frame already know of it.
    protected override void Step()
    {
        if (m_state == State.SELECTING && active && Input.touchCount > 0 && item != null)
            Carry();
    }

    static Plane MakePlane(float height) => new(-Vector3.UnitY, new(0, height, 0));

    static float FindHeight(float itemHeight) => Math.Clamp(
        MathF.Max(itemHeight, DEFAULT_DRAGGING_HEIGHT * Config.GetValue("game.selectedItemHeight", 1f)), MINIMUM_DRAGGING_HEIGHT, MAXIMUM_DRAGGING_HEIGHT);

    void PickUp()
    {
        // What the finger points at goes before what is only near: in a full heap the neighbours above would hide a third of what shows.
        var found = Find(0);
        if (found == null)
            found = Find(SPHERE_CAST_RADIUS * radius);
        if (found == null)
            return;
        item = found;
        m_itemDragHeight = found.transform.position.Y;
        found.Grab();
        Carry();
        SetState(State.SELECTING);
        Events.Raise(OnStarted, this);
    }

    Item? Find(float castRadius)
    {
        if (!Physics.Sweep(GetCameraRay(), castRadius, out var hit, m_camera!.farClip, m_itemLayerMask))
            return null;
        var found = hit.collider.GetInParents<Item>();
        return found != null && found.interactable ? found : null;
    }

    void Carry()
    {
        m_draggingPlane = MakePlane(FindHeight(m_itemDragHeight));
        var ray = GetCameraRay();
        m_draggingPlane.Raycast(ray, out var distance);
        var point = ray.GetPoint(distance);
        var (min, max) = (m_board.bounds.min, m_board.bounds.max);
        item!.Move(new(Math.Clamp(point.X, min.X, max.X), point.Y, Math.Clamp(point.Z, min.Z, max.Z)));
    }

    void LetGo()
    {
        if (item != null)
        {
            // Where the finger left the screen: all of a quick flick may lie between two frames.
            if (active)
                Carry();
            item.Release();
        }
        item = null;
        SetState(State.IDLE);
        Events.Raise(OnEnded, this);
    }
}
