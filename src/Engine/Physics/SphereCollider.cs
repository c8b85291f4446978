/*
 * Describes a ball as a convex outline of a single corner, the center, rounded by the radius; both
 * setters go through Change.
 */
using System.Numerics;

namespace Tumblebox.Engine;

public sealed class SphereCollider : Collider
{
    Vector3 m_center;
    float m_radius = 0.5f;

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

    private protected override Convex MakeOutline() => new([center], radius);
}
