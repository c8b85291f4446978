using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Tumblebox.Engine;

/// <summary>
/// What the simulation knows of a collider. Things push each other by one convex outline: with several parts they would hook
/// into one another and never come to rest. Questions find the parts themselves.
/// </summary>
sealed class Solid(Collider collider, Convex outline, Convex[] parts) : RigidBodyShape
{
    readonly PlacedConvex[] m_parts = [.. parts.Select(p => new PlacedConvex(p))];
    PlacedConvex m_outline = new(outline);

    public readonly Collider collider = collider;
    public int layer;
    public bool isQueryOnly;

    public ReadOnlySpan<PlacedConvex> parts => m_parts.Length > 0 ? m_parts : new ReadOnlySpan<PlacedConvex>(in m_outline);

    public void Place(in Matrix4x4 place)
    {
        m_outline.Place(place);
        for (var i = 0; i < m_parts.Length; i++)
            m_parts[i].Place(place);
    }

    /// <summary>Moves it against its body, whose own place is its centre of mass.</summary>
    public void Shift(JVector by)
    {
        m_outline.Shift(by);
        for (var i = 0; i < m_parts.Length; i++)
            m_parts[i].Shift(by);
    }

    public Convex.Weight Weigh() => m_outline.Weigh();

    public override void SupportMap(in JVector direction, out JVector result) => m_outline.SupportMap(direction, out result);

    public override void GetCenter(out JVector point) => m_outline.GetCenter(out point);
}
