using System.Numerics;

namespace Tumblebox.Engine;

public readonly record struct Plane
{
    public Plane(Vector3 normal, Vector3 point)
    {
        this.normal = Vector3.Normalize(normal);
        distance = -Vector3.Dot(this.normal, point);
    }

    public Vector3 normal { get; }

    /// <summary>From the plane to the origin, along the normal.</summary>
    public float distance { get; }

    /// <summary>
    /// Where the ray's line meets the plane. False when that lies behind the ray's origin (the distance is then
    /// negative, and right) or when they are parallel (the distance is then 0).
    /// </summary>
    public bool Raycast(Ray ray, out float distance)
    {
        var slope = Vector3.Dot(ray.direction, normal);
        distance = 0;
        if (MathF.Abs(slope) < 1e-6f)
            return false;
        distance = -(Vector3.Dot(ray.origin, normal) + this.distance) / slope;
        return distance > 0;
    }
}
