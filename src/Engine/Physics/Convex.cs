using System.Numerics;
using System.Runtime.Intrinsics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Tumblebox.Engine;

/// <summary>A convex form: the outline around some corners, rounded by a radius. Made once and shared by all that look like it.</summary>
sealed class Convex : ISupportMappable
{
    // More corners than this make a heap slower, but not better.
    const int MOST_CORNERS = 48;

    // By axis, eight corners side by side: a heap asks for the farthest one a million times a second.
    readonly Vector256<float>[] m_x;
    readonly Vector256<float>[] m_y;
    readonly Vector256<float>[] m_z;
    readonly JVector[] m_corners;
    readonly JVector m_middle;
    readonly float m_radius;
    Weight? m_weight;

    public Convex(ReadOnlySpan<Vector3> corners, float radius = 0)
    {
        var points = new JVector[corners.Length];
        for (var i = 0; i < points.Length; i++)
            points[i] = corners[i].ToJitter();
        if (points.Length > MOST_CORNERS)
            points = [.. ShapeHelper.SampleHull((ReadOnlySpan<JVector>)points, 2)];
        m_corners = points;
        m_radius = radius;
        var rows = (points.Length + 7) / 8;
        (m_x, m_y, m_z) = (new Vector256<float>[rows], new Vector256<float>[rows], new Vector256<float>[rows]);
        for (var i = 0; i < rows * 8; i++)
        {
            var point = points[Math.Min(i, points.Length - 1)];
            m_x[i / 8] = m_x[i / 8].WithElement(i % 8, point.X);
            m_y[i / 8] = m_y[i / 8].WithElement(i % 8, point.Y);
            m_z[i / 8] = m_z[i / 8].WithElement(i % 8, point.Z);
        }
        foreach (var point in points)
            m_middle += point * (1f / points.Length);
    }

    /// <summary>Mass, its first moment and its second, about the origin and with a density of 1.</summary>
    public record Weight(float mass, JVector center, JSymmetricMatrix spread);

    public float radius => m_radius;

    public Weight weight
    {
        get
        {
            if (m_weight != null)
                return m_weight;
            ShapeHelper.CalculateMassInertia(this, out var inertia, out var center, out var mass, 3);
            var half = inertia.Trace() / 2;
            return m_weight = new(mass, center, new JSymmetricMatrix(half, 0, 0, half, 0, half) - inertia);
        }
    }

    /// <summary>The corner that lies farthest in a direction, without the rounding.</summary>
    public JVector FindCorner(in JVector direction)
    {
        var (x, y, z) = (Vector256.Create(direction.X), Vector256.Create(direction.Y), Vector256.Create(direction.Z));
        var most = m_x[0] * x + m_y[0] * y + m_z[0] * z;
        var rows = Vector256<int>.Zero;
        for (var i = 1; i < m_x.Length; i++)
        {
            var reach = m_x[i] * x + m_y[i] * y + m_z[i] * z;
            var isFarther = Vector256.GreaterThan(reach, most);
            most = Vector256.ConditionalSelect(isFarther, reach, most);
            rows = Vector256.ConditionalSelect(isFarther.AsInt32(), Vector256.Create(i), rows);
        }
        var farthest = Vector128.MaxNative(most.GetLower(), most.GetUpper());
        farthest = Vector128.MaxNative(farthest, Vector128.Shuffle(farthest, Vector128.Create(2, 3, 0, 1)));
        farthest = Vector128.MaxNative(farthest, Vector128.Shuffle(farthest, Vector128.Create(1, 0, 3, 2)));
        var best = BitOperations.TrailingZeroCount(Vector256.Equals(most, Vector256.Create(farthest, farthest)).ExtractMostSignificantBits()) & 7;
        return m_corners[Math.Min(rows.GetElement(best) * 8 + best, m_corners.Length - 1)];
    }

    public void SupportMap(in JVector direction, out JVector result)
    {
        result = FindCorner(direction);
        if (m_radius > 0)
            result += direction * (m_radius / MathF.Max(direction.Length(), 1e-12f));
    }

    public void GetCenter(out JVector point) => point = m_middle;
}
