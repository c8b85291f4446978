/*
 * Triangulates outlines by clipping ears. Loops are sorted by the sign of their area, and each
 * hole is spliced into an outline through a doubled bridge edge, so that only simple rounds of
 * corner numbers remain. Those are then cut down one corner at a time until three are left.
 * Positions come from the place callback, so triangles refer to the caller's own numbering.
 */
namespace Tumblebox.Workshop;

/// <summary>Cuts flat outlines with holes into triangles, one corner at a time.</summary>
static class Ears
{
    /// <param name="loops">Corner numbers; outer edges run anticlockwise, holes clockwise.</param>
    public static List<(int a, int b, int c)> Cut(int[][] loops, Func<int, Vector2> place)
    {
        var outer = loops.Where(l => Area(l) > 0).Select(l => l.ToList()).ToList();
        foreach (var hole in loops.Where(l => Area(l) <= 0))
            Bridge(outer, hole, place);
        return [.. outer.SelectMany(l => Cut(l, place))];

        float Area(int[] loop) => Plates.Area([.. loop.Select(place)]);
    }

    /// <summary>Opens the hole into the outline around it along the shortest free way.</summary>
    static void Bridge(List<List<int>> outer, int[] hole, Func<int, Vector2> place)
    {
        var ways = from loop in outer
                   from i in Enumerable.Range(0, loop.Count)
                   from j in Enumerable.Range(0, hole.Length)
                   orderby Vector2.DistanceSquared(place(loop[i]), place(hole[j]))
                   select (loop, i, j);
        foreach (var (loop, i, j) in ways)
        {
            if (Crosses(loop, place, loop[i], hole[j]) || Crosses(hole, place, loop[i], hole[j]))
                continue;
            // Runs once around the hole and back, doubling both bridge ends: loop 0 1 2 3 with
            // hole 4 5 6, i = 1 and j = 2 becomes 0 1 6 4 5 6 1 2 3. The indices in ways are stale
            // afterwards, hence the return at once.
            loop.InsertRange(i + 1, [.. hole[j..], .. hole[..(j + 1)], loop[i]]);
            return;
        }
    }

    static bool Crosses(IReadOnlyList<int> loop, Func<int, Vector2> place, int from, int to)
    {
        var (a, b) = (place(from), place(to));
        for (var i = 0; i < loop.Count; i++)
        {
            var (c, d) = (place(loop[i]), place(loop[(i + 1) % loop.Count]));
            // Edges that touch an end of the way don't block it. Places are compared, not numbers,
            // as different corners may share a place.
            if (c == a || c == b || d == a || d == b)
                continue;
            if (Side(a, b, c) * Side(a, b, d) < 0 && Side(c, d, a) * Side(c, d, b) < 0)
                return true;
        }
        return false;
    }

    static IEnumerable<(int, int, int)> Cut(List<int> loop, Func<int, Vector2> place)
    {
        while (loop.Count > 3)
        {
            var ear = FindEar(loop, place);
            var (a, b, c) = Corner(loop, ear);
            if (Side(place(a), place(b), place(c)) > 0)
                yield return (a, b, c);
            // The corner goes even if it was flat or bent inwards and gave no triangle; so each
            // round shortens the loop and the loop must end.
            loop.RemoveAt(ear);
        }
        yield return (loop[0], loop[1], loop[2]);
    }

    /// <summary>
    /// The free corner of the best shape. A rim that ran into itself may leave none; then the smallest corner goes,
    /// which nobody sees.
    /// </summary>
    static int FindEar(List<int> loop, Func<int, Vector2> place)
    {
        var (best, quality, smallest, least) = (-1, 0f, 0, float.MaxValue);
        for (var i = 0; i < loop.Count; i++)
        {
            var (a, b, c) = Corner(loop, i);
            var (pa, pb, pc) = (place(a), place(b), place(c));
            var area = Side(pa, pb, pc);
            if (MathF.Abs(area) < least)
                (smallest, least) = (i, MathF.Abs(area));
            // Area against squared side lengths favours even triangles over slivers: equal sides
            // score about 0.29, a right angle with equal legs 0.25.
            var shape = area / (Vector2.DistanceSquared(pa, pb) + Vector2.DistanceSquared(pb, pc) + Vector2.DistanceSquared(pc, pa) + 1e-9f);
            if (area > 1e-9f && shape > quality && !loop.Any(p => Inside(pa, pb, pc, place(p))))
                (best, quality) = (i, shape);
        }
        return best >= 0 ? best : smallest;
    }

    /// <summary>
    /// Points on the rim count as inside. Those at a corner's place don't, or the doubled corners
    /// of a bridge would block their own ears.
    /// </summary>
    static bool Inside(Vector2 a, Vector2 b, Vector2 c, Vector2 p) =>
        p != a && p != b && p != c && Side(a, b, p) >= 0 && Side(b, c, p) >= 0 && Side(c, a, p) >= 0;

    static (int, int, int) Corner(List<int> loop, int i) => (loop[(i + loop.Count - 1) % loop.Count], loop[i], loop[(i + 1) % loop.Count]);

    static float Side(Vector2 a, Vector2 b, Vector2 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
}
