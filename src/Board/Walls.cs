namespace Tumblebox;

/// <summary>Fences the heap, so that it fills just that part of the screen which the interface leaves free.</summary>
public sealed class Walls : Component
{
    const float PADDING_LEFT = 0.1f;
    const float PADDING_RIGHT = 0.1f;
    const float PADDING_TOP = 0.9f;
    const float PADDING_BOTTOM = -0.4f;
    const float BOUNDS_HEIGHT = 8;

    BoxCollider m_left = null!;
    BoxCollider m_right = null!;
    BoxCollider m_top = null!;
    BoxCollider m_bottom = null!;
    Camera? m_camera;

    public BoxCollider left { get => m_left; set => m_left = value; }
    public BoxCollider right { get => m_right; set => m_right = value; }
    public BoxCollider top { get => m_top; set => m_top = value; }
    public BoxCollider bottom { get => m_bottom; set => m_bottom = value; }

    /// <summary>The room between the walls, from the ground up.</summary>
    public Bounds bounds { get; private set; }

    /// <summary>Of the floor.</summary>
    public float area => bounds.size.X * bounds.size.Z;

    public void Init() => m_camera = Camera.main;

    /// <summary>Two opposite corners count, whichever way round.</summary>
    public void MatchScreenSpaceArea(Rect screenSpaceRect)
    {
        var a = FindGround(new(screenSpaceRect.xMin, screenSpaceRect.yMin));
        var b = FindGround(new(screenSpaceRect.xMax, screenSpaceRect.yMax));
        var (min, max) = (Vector3.Min(a, b), Vector3.Max(a, b));
        m_left.transform.position = m_left.transform.position with { X = min.X - m_left.size.X / 2 + PADDING_LEFT };
        m_right.transform.position = m_right.transform.position with { X = max.X + m_right.size.X / 2 - PADDING_RIGHT };
        m_bottom.transform.position = m_bottom.transform.position with { Z = min.Z - m_bottom.size.Z / 2 + PADDING_BOTTOM };
        m_top.transform.position = m_top.transform.position with { Z = max.Z + m_top.size.Z / 2 - PADDING_TOP };
        RecalculateBounds();
    }

    /// <summary>How far those at the sides and the far one lean over the board at a height.</summary>
    public Vector3 GetOverhang(float height)
    {
        var (side, far) = (Vector3.Transform(Vector3.UnitY, m_left.transform.rotation), Vector3.Transform(Vector3.UnitY, m_top.transform.rotation));
        return height * new Vector3(side.X / side.Y, 0, -far.Z / far.Y);
    }

    Vector3 FindGround(Vector2 screenPoint)
    {
        var ray = m_camera!.RayThrough(screenPoint);
        new Plane(Vector3.UnitY, Vector3.Zero).Raycast(ray, out var distance);
        return ray.GetPoint(distance);
    }

    void RecalculateBounds()
    {
        var min = new Vector3(m_left.transform.position.X + m_left.size.X / 2, 0, m_bottom.transform.position.Z + m_bottom.size.Z / 2);
        var max = new Vector3(m_right.transform.position.X - m_right.size.X / 2, BOUNDS_HEIGHT, m_top.transform.position.Z - m_top.size.Z / 2);
        bounds = Bounds.FromMinMax(min, max);
    }
}
