using System.Numerics;

namespace Tumblebox.Engine;

public sealed class BoxCollider : Collider
{
    public Vector3 center { get; set; }
    public Vector3 size { get; set; } = Vector3.One;
}

public sealed class SphereCollider : Collider
{
    public Vector3 center { get; set; }
    public float radius { get; set; } = 0.5f;
}

public sealed class CapsuleCollider : Collider
{
    public Vector3 center { get; set; }
    public float radius { get; set; } = 0.5f;

    /// <summary>From end to end, round caps included.</summary>
    public float height { get; set; } = 2;

    /// <summary>0 along x, 1 along y, 2 along z.</summary>
    public int axis { get; set; } = 1;
}

/// <summary>The convex parts of a model. Things push each other by its outline; questions find the exact parts.</summary>
public sealed class ModelCollider : Collider
{
    public string model { get; set; } = "";
}
