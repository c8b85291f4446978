namespace Tumblebox;

/// <summary>Fences the heap, so that it fills just that part of the screen which the interface leaves free.</summary>
public sealed class Walls : Component
{
    const float PADDING_LEFT = 0.1f;
    const float PADDING_RIGHT = 0.1f;
    const float PADDING_TOP = 0.9f;
    const float PADDING_BOTTOM = -0.4f;
    const float BOUNDS_HEIGHT = 8;

    Camera? m_camera;

    public BoxCollider left { get; set; } = null!;
    public BoxCollider right { get; set; } = null!;
    public BoxCollider top { get; set; } = null!;
    public BoxCollider bottom { get; set; } = null!;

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
        left.transform.position = left.transform.position with { X = min.X - left.size.X / 2 + PADDING_LEFT };
        right.transform.position = right.transform.position with { X = max.X + right.size.X / 2 - PADDING_RIGHT };
        bottom.transform.position = bottom.transform.position with { Z = min.Z - bottom.size.Z / 2 + PADDING_BOTTOM };
        top.transform.position = top.transform.position with { Z = max.Z + top.size.Z / 2 - PADDING_TOP };
        RecalculateBounds();
    }

    /// <summary>How far those at the sides and the far one lean over the board at a height.</summary>
    public Vector3 GetOverhang(float height)
    {
        var (side, far) = (Vector3.Transform(Vector3.UnitY, left.transform.rotation), Vector3.Transform(Vector3.UnitY, top.transform.rotation));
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
        var min = new Vector3(left.transform.position.X + left.size.X / 2, 0, bottom.transform.position.Z + bottom.size.Z / 2);
        var max = new Vector3(right.transform.position.X - right.size.X / 2, BOUNDS_HEIGHT, top.transform.position.Z - top.size.Z / 2);
        bounds = Bounds.FromMinMax(min, max);
    }
}
