/*
 * Keeps a box as centre and full size and works out its corners from them at each call; growing to
 * hold something takes the outermost corners and rebuilds the box through FromMinMax.
 */
using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>A box along the axes. Starts as a point at its centre and grows with what it is told to hold.</summary>
public record struct Bounds(Vector3 center, Vector3 size)
{
    public readonly Vector3 extents => size / 2;
    public readonly Vector3 min => center - size / 2;
    public readonly Vector3 max => center + size / 2;

    public static Bounds FromMinMax(Vector3 min, Vector3 max) => new((min + max) / 2, max - min);

    public void Encapsulate(Vector3 point) => this = FromMinMax(Vector3.Min(min, point), Vector3.Max(max, point));

    public void Encapsulate(Bounds other) => this = FromMinMax(Vector3.Min(min, other.min), Vector3.Max(max, other.max));

    /// <summary>
    /// Half of the amount goes to each side.
    /// </summary>
    public void Expand(float amount) => size += new Vector3(amount);

    public readonly bool Contains(Vector3 point) => Vector3.Clamp(point, min, max) == point;

    public readonly bool Intersects(Bounds other)
    {
        // Twice the distance less both full sizes: centres 3 apart with sizes 2 and 4 give 0, so
        // touching boxes intersect.
        var gap = Vector3.Abs(center - other.center) * 2 - size - other.size;
        return gap.X <= 0 && gap.Y <= 0 && gap.Z <= 0;
    }

    public readonly Vector3 ClosestPoint(Vector3 point) => Vector3.Clamp(point, min, max);
}
