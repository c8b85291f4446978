namespace Tumblebox.Workshop;

/// <summary>Finds what a ray meets first among many triangles.</summary>
sealed class RayTree
{
    const int LEAF = 4;

    readonly record struct Node(Vector3 min, Vector3 max, int start, int count, int right);

    readonly Vector3[] m_corners, m_firstEdges, m_secondEdges;
    readonly List<Node> m_nodes = [];

    /// <param name="corners">Three for each triangle.</param>
    public RayTree(Vector3[] corners)
    {
        var order = Enumerable.Range(0, corners.Length / 3).ToArray();
        var centers = order.Select(i => corners[3 * i] + corners[3 * i + 1] + corners[3 * i + 2]).ToArray();
        Split(0, order.Length);
        m_corners = [.. order.Select(i => corners[3 * i])];
        m_firstEdges = [.. order.Select(i => corners[3 * i + 1] - corners[3 * i])];
        m_secondEdges = [.. order.Select(i => corners[3 * i + 2] - corners[3 * i])];

        void Split(int start, int count)
        {
            var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
            for (var i = 3 * start; i < 3 * (start + count); i++)
            {
                min = Vector3.Min(min, corners[3 * order[i / 3] + i % 3]);
                max = Vector3.Max(max, corners[3 * order[i / 3] + i % 3]);
            }
            var node = m_nodes.Count;
            m_nodes.Add(new(min, max, start, count, 0));
            if (count <= LEAF)
                return;
            var size = max - min;
            var axis = size.X > size.Y && size.X > size.Z ? 0 : size.Y > size.Z ? 1 : 2;
            order.AsSpan(start, count).Sort((a, b) => centers[a][axis].CompareTo(centers[b][axis]));
            Split(start, count / 2);
            m_nodes[node] = new(min, max, start, 0, m_nodes.Count);
            Split(start + count / 2, count - count / 2);
        }
    }

    /// <summary>The way to the first triangle, seen from either side; endless when there is none.</summary>
    public float Distance(Vector3 from, Vector3 direction)
    {
        var nearest = float.PositiveInfinity;
        Span<int> open = stackalloc int[64];
        var count = 1;
        open[0] = 0;
        while (count > 0)
        {
            var index = open[--count];
            var node = m_nodes[index];
            if (!(Enter(node, from, direction) < nearest))
                continue;
            if (node.count == 0)
            {
                open[count++] = index + 1;
                open[count++] = node.right;
                continue;
            }
            for (var i = node.start; i < node.start + node.count; i++)
                nearest = Min(nearest, Meet(i, from, direction));
        }
        return nearest;
    }

    static float Enter(Node node, Vector3 from, Vector3 direction)
    {
        var (a, b) = ((node.min - from) / direction, (node.max - from) / direction);
        var (near, far) = (Vector3.Min(a, b), Vector3.Max(a, b));
        var enter = Max(0, Max(near.X, Max(near.Y, near.Z)));
        return enter <= Min(far.X, Min(far.Y, far.Z)) ? enter : float.PositiveInfinity;
    }

    float Meet(int i, Vector3 from, Vector3 direction)
    {
        var p = Vector3.Cross(direction, m_secondEdges[i]);
        var determinant = Vector3.Dot(m_firstEdges[i], p);
        if (Abs(determinant) < 1e-12f)
            return float.PositiveInfinity;
        var s = from - m_corners[i];
        var u = Vector3.Dot(s, p) / determinant;
        var q = Vector3.Cross(s, m_firstEdges[i]);
        var v = Vector3.Dot(direction, q) / determinant;
        var t = Vector3.Dot(m_secondEdges[i], q) / determinant;
        return u >= 0 && v >= 0 && u + v <= 1 && t > 1e-6f ? t : float.PositiveInfinity;
    }
}
