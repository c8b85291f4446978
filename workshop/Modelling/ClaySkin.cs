/*
 * Turns a distance field, negative inside, into a mesh of four-cornered faces. The constructor
 * does all the work in three passes over one grid: it samples the field at the nodes, sets a point
 * into each crossed cell, then joins the points around each crossed grid edge. Each pass reads the
 * array that the one before filled, so their order is fixed.
 */
namespace Tumblebox.Workshop;

/// <summary>Lays a skin over a distance field: one point in every cell that the surface crosses, then pulled onto it.</summary>
sealed class ClaySkin
{
    static readonly (int x, int y, int z)[] CORNERS = [(0, 0, 0), (1, 0, 0), (0, 1, 0), (1, 1, 0), (0, 0, 1), (1, 0, 1), (0, 1, 1), (1, 1, 1)];
    static readonly (int from, int to)[] EDGES = [(0, 1), (2, 3), (4, 5), (6, 7), (0, 2), (1, 3), (4, 6), (5, 7), (0, 4), (1, 5), (2, 6), (3, 7)];

    readonly Clay m_clay;
    readonly Vector3 m_origin;
    readonly float m_cell;
    readonly (int x, int y, int z) m_size;
    readonly float[,,] m_values;
    readonly int[,,] m_points;

    public ClaySkin(Clay clay, Vector3 min, Vector3 max, float cell)
    {
        m_clay = clay;
        m_cell = cell;
        var cells = (max - min) / cell;
        // Cutting off the fraction and adding 4 nodes leaves more than one spare cell on either
        // side: 10.5 cells give 14 nodes, hence 13 cells with 1.25 to spare at each end.
        m_size = ((int)cells.X + 4, (int)cells.Y + 4, (int)cells.Z + 4);
        // The grid lies evenly around the middle, so that what is mirrored stays so.
        m_origin = (min + max) / 2 - new Vector3(m_size.x - 1, m_size.y - 1, m_size.z - 1) * cell / 2;
        m_values = new float[m_size.x, m_size.y, m_size.z];
        m_points = new int[m_size.x, m_size.y, m_size.z];
        ForAll(0, (x, y, z) => m_values[x, y, z] = clay.Distance(Node(x, y, z)));
        ForAll(1, PlacePoint);
        ForAll(1, AddFaces);
    }

    public Surface surface { get; } = new();

    Vector3 Node(int x, int y, int z) => m_origin + new Vector3(x, y, z) * m_cell;

    void ForAll(int margin, Action<int, int, int> act)
    {
        for (var z = 0; z < m_size.z - margin; z++)
            for (var y = 0; y < m_size.y - margin; y++)
                for (var x = 0; x < m_size.x - margin; x++)
                    act(x, y, z);
    }

    void PlacePoint(int x, int y, int z)
    {
        var (sum, count) = (Vector3.Zero, 0);
        foreach (var (from, to) in EDGES)
        {
            var (a, b) = (CORNERS[from], CORNERS[to]);
            var (va, vb) = (m_values[x + a.x, y + a.y, z + a.z], m_values[x + b.x, y + b.y, z + b.z]);
            // Zero counts as outside. Past this check just one end is negative, so va - vb can't
            // be zero; values of -1 and 3 cross at 1/4 of the edge.
            if (va < 0 == vb < 0)
                continue;
            sum += Vector3.Lerp(new(a.x, a.y, a.z), new(b.x, b.y, b.z), va / (va - vb));
            count++;
        }
        // -1 marks a cell without a point. No face picks it up, because a crossed edge gives a
        // point to all four cells that share it.
        m_points[x, y, z] = count == 0 ? -1 : surface.points.Count;
        if (count > 0)
            surface.points.Add(Settle(Node(x, y, z) + sum / count * m_cell));
    }

    Vector3 Settle(Vector3 point)
    {
        for (var i = 0; i < 2; i++)
        {
            var slope = Slope(point);
            // One Newton step towards distance zero. The floor of 0.05 keeps a nearly flat slope
            // from flinging the point away, and a move beyond 0.6 cells is dropped, so the point
            // stays near its cell.
            var move = slope * (m_clay.Distance(point) / Max(slope.LengthSquared(), 0.05f));
            if (move.Length() > m_cell * 0.6f)
                break;
            point -= move;
        }
        return point;
    }

    Vector3 Slope(Vector3 p)
    {
        var step = m_cell * 0.15f;
        float Along(Vector3 axis) => (m_clay.Distance(p + axis * step) - m_clay.Distance(p - axis * step)) / (2 * step);
        return new(Along(Vector3.UnitX), Along(Vector3.UnitY), Along(Vector3.UnitZ));
    }

    /// <summary>Every edge of the grid that the surface crosses gets a face between the four cells around it.</summary>
    void AddFaces(int x, int y, int z)
    {
        if (x == 0 || y == 0 || z == 0)
            return;
        var inside = m_values[x, y, z] < 0;
        if (inside != m_values[x + 1, y, z] < 0)
            Add(inside, m_points[x, y - 1, z - 1], m_points[x, y, z - 1], m_points[x, y, z], m_points[x, y - 1, z]);
        if (inside != m_values[x, y + 1, z] < 0)
            Add(inside, m_points[x - 1, y, z - 1], m_points[x - 1, y, z], m_points[x, y, z], m_points[x, y, z - 1]);
        if (inside != m_values[x, y, z + 1] < 0)
            Add(inside, m_points[x - 1, y - 1, z], m_points[x, y - 1, z], m_points[x, y, z], m_points[x - 1, y, z]);
    }

    /// <summary>
    /// The order flips with the solid side, so that all faces run anticlockwise when seen from
    /// outside.
    /// </summary>
    void Add(bool inside, int a, int b, int c, int d) => surface.faces.Add(new(inside ? [a, b, c, d] : [d, c, b, a]));
}
