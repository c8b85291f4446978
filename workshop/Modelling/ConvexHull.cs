namespace Tumblebox.Workshop;

/// <summary>The tight skin around a few points, grown point by point.</summary>
sealed class ConvexHull
{
    const float JITTER = 2e-5f;

    readonly record struct Face(int a, int b, int c, double x, double y, double z, double distance)
    {
        /// <summary>Above zero for points that see the face from outside; in double precision, so that the sign is always right.</summary>
        public double Height(Vector3 point) => x * point.X + y * point.Y + z * point.Z - distance;

        public bool Sees(Vector3 point) => Height(point) > 0;
    }

    readonly Vector3[] m_points;
    readonly List<Face> m_faces = [];

    public ConvexHull(Vector3[] points)
    {
        // Cuts leave many points in one plane or line. Moved a hair each they don't any more, and no rule for such cases is needed.
        var random = new Random(1);
        float Jitter() => (random.NextSingle() - 0.5f) * JITTER;
        m_points = [.. points.Select(p => p + new Vector3(Jitter(), Jitter(), Jitter()))];
        if (!Begin())
            return;
        var edges = new HashSet<(int from, int to)>();
        for (var i = 0; i < m_points.Length; i++)
            Add(i, edges);
        var center = m_points[0];
        volume = m_faces.Sum(f => Vector3.Dot(m_points[f.a] - center, Vector3.Cross(m_points[f.b] - center, m_points[f.c] - center))) / 6;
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
        var first = ToFace(a, b, c);
        var d = all.MaxBy(i => Math.Abs(first.Height(m_points[i])));
        if (!(Math.Abs(first.Height(m_points[d])) > 1e-9))
            return false;
        if (first.Sees(m_points[d]))
            (b, c) = (c, b);
        m_faces.AddRange([ToFace(a, b, c), ToFace(a, d, b), ToFace(b, d, c), ToFace(c, d, a)]);
        return true;
    }

    /// <summary>Replaces all faces that see the point by a cone from their rim to it.</summary>
    void Add(int point, HashSet<(int from, int to)> edges)
    {
        edges.Clear();
        for (var i = m_faces.Count - 1; i >= 0; i--)
        {
            var face = m_faces[i];
            if (!face.Sees(m_points[point]))
                continue;
            edges.Add((face.a, face.b));
            edges.Add((face.b, face.c));
            edges.Add((face.c, face.a));
            m_faces[i] = m_faces[^1];
            m_faces.RemoveAt(m_faces.Count - 1);
        }
        foreach (var (from, to) in edges)
            if (!edges.Contains((to, from)))
                m_faces.Add(ToFace(from, to, point));
    }

    Face ToFace(int a, int b, int c)
    {
        var (o, p, q) = (m_points[a], m_points[b], m_points[c]);
        var (px, py, pz) = ((double)p.X - o.X, (double)p.Y - o.Y, (double)p.Z - o.Z);
        var (qx, qy, qz) = ((double)q.X - o.X, (double)q.Y - o.Y, (double)q.Z - o.Z);
        var (x, y, z) = (py * qz - pz * qy, pz * qx - px * qz, px * qy - py * qx);
        return new(a, b, c, x, y, z, x * o.X + y * o.Y + z * o.Z);
    }
}
