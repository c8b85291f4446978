/*
 * Describes a capsule by the centres of its two caps, which Convex rounds by the radius; a changed
 * value goes through Change, which drops the cached outline.
 */
using System.Numerics;

namespace Tumblebox.Engine;

public sealed class CapsuleCollider : Collider
{
    Vector3 m_center;
    float m_radius = 0.5f;
    float m_height = 2;
    int m_axis = 1;

    public Vector3 center
    {
        get => m_center;
        set => Change(ref m_center, value);
    }

    public float radius
    {
        get => m_radius;
        set => Change(ref m_radius, value);
    }

    /// <summary>From end to end, round caps included.</summary>
    public float height
    {
        get => m_height;
        set => Change(ref m_height, value);
    }

    /// <summary>0 along x, 1 along y, 2 along z.</summary>
    public int axis
    {
        get => m_axis;
        set => Change(ref m_axis, value);
    }

    private protected override Convex MakeOutline()
    {
        // Height 2 and radius 0.5 put the cap centres 0.5 from the middle. At a height of twice
        // the radius or less they coincide, leaving a ball.
        var half = MathF.Max(0, height / 2 - radius) * (axis == 0 ? Vector3.UnitX : axis == 1 ? Vector3.UnitY : Vector3.UnitZ);
        return new([center + half, center - half], radius);
    }
}
