namespace Tumblebox.Workshop;

/// <summary>The tight skin around a few points, grown point by point.</summary>
sealed class ConvexHull
{
    const float TOLERANCE = 1e-8f;

    readonly Vector3[] m_points;
    readonly List<(int a, int b, int c)> m_faces = [];

    public ConvexHull(Vector3[] points)
    {
        m_points = points;
        if (!Begin())
            return;
        for (var i = 0; i < points.Length; i++)
            Add(i);
        var center = points.Aggregate(Vector3.Zero, (sum, p) => sum + p) / points.Length;
        volume = m_faces.Sum(f => Vector3.Dot(points[f.a] - center, Vector3.Cross(points[f.b] - center, points[f.c] - center))) / 6;
    }

    /// <summary>0 when all points lie in one plane.</summary>
    public float volume { get; }

    /// <summary>A first body of four points that spans as much as possible.</summary>
    bool Begin()
    {
        var all = Enumerable.Range(0, m_points.Length).ToArray();
        var a = 0;
        var b = all.MaxBy(i => Vector3.DistanceSquared(m_points[i], m_points[a]));
        var c = all.MaxBy(i => Vector3.Cross(m_points[i] - m_points[a], m_points[b] - m_points[a]).LengthSquared());
        var d = all.MaxBy(i => MathF.Abs(Height((a, b, c), i)));
        var height = Height((a, b, c), d);
        if (MathF.Abs(height) < TOLERANCE)
            return false;
        if (height > 0)
            (b, c) = (c, b);
        m_faces.AddRange([(a, b, c), (a, d, b), (b, d, c), (c, d, a)]);
        return true;
    }

    void Add(int point)
    {
        var seen = m_faces.Where(f => Height(f, point) > TOLERANCE).ToList();
        if (seen.Count == 0)
            return;
        var edges = seen.SelectMany(f => new[] { (f.a, f.b), (f.b, f.c), (f.c, f.a) }).ToHashSet();
        m_faces.RemoveAll(seen.Contains);
        foreach (var (from, to) in edges)
            if (!edges.Contains((to, from)))
                m_faces.Add((from, to, point));
    }

    /// <summary>Above zero when the point sees the face from outside.</summary>
    float Height((int a, int b, int c) face, int point)
    {
        var (a, b, c) = (m_points[face.a], m_points[face.b], m_points[face.c]);
        return Vector3.Dot(Vector3.Cross(b - a, c - a), m_points[point] - a);
    }
}
