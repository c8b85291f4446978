/*
 * Rounds a coarse line by running a Catmull-Rom spline through its points, then thins the result
 * to the corners that matter. Smooth samples each span finely and hands the samples to Thin, whose
 * tolerance shrinks with the square of the detail: detail 2 allows a quarter of the deviation.
 * Two-dimensional lines take the same way with zeros in the other components.
 */
namespace Tumblebox.Workshop;

/// <summary>Smooth lines through a few points, with just as many corners as the wanted detail can show.</summary>
static class Curves
{
    const int STEPS = 8;
    const float TOLERANCE = 0.0045f;

    /// <summary>A point given twice makes a sharp corner.</summary>
    public static Vector4[] Smooth(IReadOnlyList<Vector4> points, float detail, bool closed = false)
    {
        var fine = new List<Vector4>();
        var count = points.Count;
        Vector4 At(int i) => closed ? points[(i + count) % count] : points[Math.Clamp(i, 0, count - 1)];
        for (var i = 0; i < (closed ? count : count - 1); i++)
        {
            // The empty span is skipped, but its doubled point still serves as the outer neighbour
            // of the spans on either side, so each of them arrives or leaves along its own
            // direction and the curve breaks there.
            if (At(i) == At(i + 1))
                continue;
            for (var step = 0; step < STEPS; step++)
                fine.Add(CatmullRom(At(i - 1), At(i), At(i + 1), At(i + 2), step / (float)STEPS));
        }
        fine.Add(At(closed ? 0 : count - 1));
        var thinned = Thin(fine, TOLERANCE / (detail * detail));
        // A closed line was sampled back to its start, and Thin keeps both ends, so the repeated
        // point goes.
        return closed ? thinned[..^1] : thinned;
    }

    public static Vector2[] Smooth(IReadOnlyList<Vector2> points, float detail, bool closed = false)
    {
        var flat = points.Select(p => new Vector4(p, 0, 0)).ToArray();
        return [.. Smooth(flat, detail, closed).Select(p => new Vector2(p.X, p.Y))];
    }

    /// <summary>Leaves out the points that lie on the line between their neighbours, but for the tolerance.</summary>
    public static Vector4[] Thin(IReadOnlyList<Vector4> line, float tolerance)
    {
        var keep = new bool[line.Count];
        keep[0] = keep[^1] = true;
        var open = new Stack<(int from, int to)>();
        open.Push((0, line.Count - 1));
        while (open.TryPop(out var span))
        {
            // Index 0 can stand for "none", since the search begins behind span.from and so never
            // reaches it.
            var (farthest, distance) = (0, tolerance);
            for (var i = span.from + 1; i < span.to; i++)
            {
                var away = DistanceToLine(line[i], line[span.from], line[span.to]);
                if (away > distance)
                    (farthest, distance) = (i, away);
            }
            if (farthest == 0)
                continue;
            keep[farthest] = true;
            open.Push((span.from, farthest));
            open.Push((farthest, span.to));
        }
        return [.. line.Where((_, i) => keep[i])];
    }

    static float DistanceToLine(Vector4 p, Vector4 a, Vector4 b)
    {
        var along = b - a;
        var length = along.LengthSquared();
        // A closed line begins with a span whose ends coincide; the plain distance to that point
        // then decides.
        var t = length < 1e-12f ? 0 : Math.Clamp(Vector4.Dot(p - a, along) / length, 0, 1);
        return Vector4.Distance(p, a + along * t);
    }

    static Vector4 CatmullRom(Vector4 a, Vector4 b, Vector4 c, Vector4 d, float t) =>
        0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * (t * t) + (3 * b - a - 3 * c + d) * (t * t * t));
}
