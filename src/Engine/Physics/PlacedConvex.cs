using System.Numerics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Tumblebox.Engine;

/// <summary>
/// A convex form, moved, turned and stretched. Stretching costs nothing, so toys may grow and shrink in every frame.
/// </summary>
struct PlacedConvex(Convex form) : ISupportMappable
{
    public readonly Convex form = form;
    JMatrix m_linear = JMatrix.Identity;
    JVector m_offset;
    float m_size = 1;
    bool m_isScaledOnly;

    /// <summary>The place is a matrix as transforms have it.</summary>
    public void Place(in Matrix4x4 m)
    {
        m_linear = new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, m.M13, m.M23, m.M33);
        m_offset = new(m.M41, m.M42, m.M43);
        // A ball stays a ball, as wide as its longest axis asks.
        m_size = MathF.Sqrt(MathF.Max(m_linear.GetColumn(0).LengthSquared(), MathF.Max(m_linear.GetColumn(1).LengthSquared(), m_linear.GetColumn(2).LengthSquared())));
        var rest = m_linear - JMatrix.Identity * m_size;
        m_isScaledOnly = rest.GetColumn(0).LengthSquared() + rest.GetColumn(1).LengthSquared() + rest.GetColumn(2).LengthSquared() < 1e-9f * m_size * m_size;
    }

    public void Shift(JVector by) => m_offset += by;

    public readonly void SupportMap(in JVector direction, out JVector result)
    {
        result = m_isScaledOnly
            ? form.FindCorner(direction) * m_size + m_offset
            : JVector.Transform(form.FindCorner(JVector.TransposedTransform(direction, m_linear)), m_linear) + m_offset;
        if (form.radius > 0)
            result += direction * (form.radius * m_size / MathF.Max(direction.Length(), 1e-12f));
    }

    public readonly void GetCenter(out JVector point)
    {
        form.GetCenter(out var center);
        point = JVector.Transform(center, m_linear) + m_offset;
    }

    /// <summary>Its mass and moments, as <see cref="Convex.weight"/> counts them.</summary>
    public readonly Convex.Weight Weigh()
    {
        var (mass, center, spread) = form.weight;
        var growth = MathF.Abs(m_linear.Determinant());
        mass *= growth;
        var stretched = JVector.Transform(center, m_linear);
        var moved = stretched + m_offset;
        spread = JSymmetricMatrix.Transform(spread, m_linear) * growth;
        return new(mass, moved, spread + (JSymmetricMatrix.Outer(moved) - JSymmetricMatrix.Outer(stretched)) * mass);
    }

    public readonly Bounds Measure()
    {
        ShapeHelper.CalculateBoundingBox(this, JQuaternion.Identity, JVector.Zero, out var box);
        return Bounds.FromMinMax(box.Min.ToNumerics(), box.Max.ToNumerics());
    }
}
