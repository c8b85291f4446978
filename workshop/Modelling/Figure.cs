/*
 * Describes a flat shape by a function that is negative inside, together with a box around it.
 * Operators and moves compute nothing at first; they wrap the functions of their operands in a new
 * figure. Trace then samples the final function on a grid, links the crossings from cell to cell,
 * chains them into loops and thins those. The raw loops are kept, so a figure is sampled only
 * once, however many details are asked for.
 */
namespace Tumblebox.Workshop;

/// <summary>
/// A flat cut-out given by its distance field: strokes, discs and outlines, joined and cut from each other.
/// Letters, gears, keys and everything else with a hole in it.
/// </summary>
sealed class Figure(Func<Vector2, float> distance, Vector2 min, Vector2 max)
{
    const int CELLS = 90;
    const float TOLERANCE = 0.004f;

    List<List<Vector2>>? m_edges;

    public static Figure Disc(float x, float y, float radius) =>
        new(p => Vector2.Distance(p, new(x, y)) - radius, new(x - radius, y - radius), new(x + radius, y + radius));

    /// <summary>A round pen of this width drawn along the points.</summary>
    public static Figure Stroke(float width, params (float x, float y)[] path)
    {
        var points = path.Select(p => new Vector2(p.x, p.y)).ToArray();
        var (low, high) = Bounds(points);
        // Taking off half the width turns the bare line into a band with round ends; a single
        // point gives a disc. An empty path throws in Bounds.
        return new(p => DistanceToLine(p, points) - width / 2, low - new Vector2(width / 2), high + new Vector2(width / 2));
    }

    /// <summary>A round pen drawn along a smooth line through the points.</summary>
    public static Figure Curve(float width, params (float x, float y)[] path)
    {
        // The line is thinned here for detail 1, so a finer Trace later can't bring back the
        // corners left out.
        var smooth = Curves.Smooth([.. path.Select(p => new Vector2(p.x, p.y))], 1);
        return Stroke(width, [.. smooth.Select(p => (p.X, p.Y))]);
    }

    public static Figure Fill(Outline outline)
    {
        var points = outline.Draw(1);
        var (low, high) = Bounds(points);
        return new(p => DistanceToLine(p, [.. points, points[0]]) * (Inside(p, points) ? -1 : 1), low, high);
    }

    /// <summary>
    /// x and y are the middle. The box is shrunk by the rounding, measured, and grown again: at the
    /// middle of a 1 by 0.5 plate this gives -0.21 - 0.04 = -0.25, half the height. The rounding
    /// must not exceed half the shorter side.
    /// </summary>
    public static Figure Rectangle(float x, float y, float width, float height, float round = 0.04f) => new(p =>
    {
        var over = Vector2.Abs(p - new Vector2(x, y)) - new Vector2(width / 2 - round, height / 2 - round);
        return Vector2.Max(over, Vector2.Zero).Length() + Min(Max(over.X, over.Y), 0) - round;
    }, new(x - width / 2, y - height / 2), new(x + width / 2, y + height / 2));

    public static Figure operator +(Figure a, Figure b) =>
        new(p => Min(a.Distance(p), b.Distance(p)), Vector2.Min(a.min, b.min), Vector2.Max(a.max, b.max));

    /// <summary>
    /// The negative sign turns b inside out, so only what lies in a and outside b stays below zero:
    /// 0.3 deep in a but 0.1 deep in b gives max(-0.3, 0.1) = 0.1, outside. Nothing can reach
    /// beyond a, whose box therefore still fits.
    /// </summary>
    public static Figure operator -(Figure a, Figure b) => new(p => Max(a.Distance(p), -b.Distance(p)), a.min, a.max);

    public static Figure operator &(Figure a, Figure b) => new(p => Max(a.Distance(p), b.Distance(p)), a.min, a.max);

    public Vector2 min { get; } = min;
    public Vector2 max { get; } = max;

    public float Distance(Vector2 point) => distance(point);

    public Figure At(float x, float y) => new(p => distance(p - new Vector2(x, y)), min + new Vector2(x, y), max + new Vector2(x, y));

    /// <summary>The same shape, fatter all round, or thinner below zero.</summary>
    public Figure Grow(float by) => new(p => distance(p) - by, min - new Vector2(by), max + new Vector2(by));

    /// <summary>The edges as loops: outer ones anticlockwise, holes clockwise.</summary>
    public List<Vector2[]> Trace(float detail)
    {
        m_edges ??= FindEdges();
        return [.. m_edges.Select(l => Simplify(l, TOLERANCE / (detail * detail))).Where(l => l.Length > 2)];
    }

    List<List<Vector2>> FindEdges()
    {
        var cell = Max(max.X - min.X, max.Y - min.Y) / CELLS;
        // The odd offset puts the sides of the box between nodes rather than on them, where the
        // sign would hang on rounding. With the 4 extra cells below, at least 1.37 cells stay free
        // before the box and 1.63 behind it, so loops can close within the grid.
        var origin = min - new Vector2(cell * 1.37f);
        var (columns, rows) = ((int)((max.X - min.X) / cell) + 4, (int)((max.Y - min.Y) / cell) + 4);
        Vector2 Node(int x, int y) => origin + new Vector2(x, y) * cell;
        var values = new float[columns + 1, rows + 1];
        for (var y = 0; y <= rows; y++)
            for (var x = 0; x <= columns; x++)
                values[x, y] = distance(Node(x, y));

        var next = new Dictionary<(int, int, bool), ((int, int, bool) to, Vector2 place)>();
        for (var y = 0; y < rows; y++)
            for (var x = 0; x < columns; x++)
                Walk(x, y);
        return [.. Chain(next)];

        // An edge of the grid is named by its lower left node and whether it runs upwards.
        void Walk(int x, int y)
        {
            var nodes = new (int x, int y)[] { (x, y), (x + 1, y), (x + 1, y + 1), (x, y + 1) };
            var edges = new[] { (x, y, false), (x + 1, y, true), (x, y + 1, false), (x, y, true) };
            var (ins, outs) = (new List<int>(), new List<int>());
            for (var i = 0; i < 4; i++)
            {
                var (a, b) = (nodes[i], nodes[(i + 1) % 4]);
                var (from, to) = (values[a.x, a.y] < 0, values[b.x, b.y] < 0);
                if (from != to)
                    (from ? ins : outs).Add(i);
            }
            // Going round the cell anticlockwise, the line enters where the nodes change from
            // inside to outside and leaves where they change back, which keeps the solid on its
            // left. If two opposite nodes are inside there are two lines; pairing them in order
            // joins neighbouring edges, so they don't cross.
            for (var i = 0; i < ins.Count; i++)
            {
                var (a, b) = (nodes[ins[i]], nodes[(ins[i] + 1) % 4]);
                var (va, vb) = (values[a.x, a.y], values[b.x, b.y]);
                next[edges[ins[i]]] = (edges[outs[i]], Vector2.Lerp(Node(a.x, a.y), Node(b.x, b.y), va / (va - vb)));
            }
        }
    }

    static IEnumerable<List<Vector2>> Chain(Dictionary<(int, int, bool), ((int, int, bool) to, Vector2 place)> next)
    {
        while (next.Count > 0)
        {
            var loop = new List<Vector2>();
            var edge = next.Keys.First();
            // Removing each step while following it ends the loop on return to its first edge, and
            // leaves only untouched loops for the next round.
            while (next.Remove(edge, out var step))
            {
                loop.Add(step.place);
                edge = step.to;
            }
            yield return loop;
        }
    }

    static Vector2[] Simplify(List<Vector2> loop, float tolerance)
    {
        // Cut at the two points farthest apart, so that no end lies in the middle of a straight edge.
        var start = loop.IndexOf(loop.MaxBy(p => p.X + p.Y * 0.73f));
        var line = loop.Skip(start).Concat(loop.Take(start + 1)).Select(p => new Vector4(p, 0, 0)).ToList();
        var far = line.IndexOf(line.MaxBy(p => Vector4.DistanceSquared(p, line[0])));
        // Each half drops its last point because the other half begins with it: 12 points become a
        // line of 13, and cut at 6 the halves 0 to 6 and 6 to 12 would hold both ends twice.
        var halves = Curves.Thin(line[..(far + 1)], tolerance).SkipLast(1).Concat(Curves.Thin(line[far..], tolerance).SkipLast(1));
        return [.. halves.Select(p => new Vector2(p.X, p.Y))];
    }

    static (Vector2, Vector2) Bounds(Vector2[] points) => (points.Aggregate(Vector2.Min), points.Aggregate(Vector2.Max));

    static float DistanceToLine(Vector2 p, Vector2[] line)
    {
        var nearest = line.Length == 1 ? Vector2.DistanceSquared(p, line[0]) : float.MaxValue;
        for (var i = 0; i + 1 < line.Length; i++)
        {
            var along = line[i + 1] - line[i];
            // The floor keeps a doubled point, whose segment has no length, from dividing by zero.
            var t = Math.Clamp(Vector2.Dot(p - line[i], along) / Max(along.LengthSquared(), 1e-12f), 0, 1);
            nearest = Min(nearest, Vector2.DistanceSquared(p, line[i] + along * t));
        }
        return Sqrt(nearest);
    }

    static bool Inside(Vector2 p, Vector2[] loop)
    {
        var inside = false;
        for (var i = 0; i < loop.Length; i++)
        {
            var (a, b) = (loop[i], loop[(i + 1) % loop.Length]);
            // Counts the edges to the right of p; an odd number means inside. Level edges fail the
            // first test, so the division never meets zero, and a corner exactly at the height of
            // p isn't counted twice where the outline passes through it.
            if (a.Y > p.Y != b.Y > p.Y && p.X < (b.X - a.X) * (p.Y - a.Y) / (b.Y - a.Y) + a.X)
                inside = !inside;
        }
        return inside;
    }
}
