namespace Tumblebox.Workshop;

/// <summary>Gives flat outlines thickness and a rounded rim.</summary>
static class Plates
{
    /// <param name="loops">Outer edges, and holes that run the other way round.</param>
    public static Surface Build(IReadOnlyList<Vector2[]> loops, float depth, float rim, float detail)
    {
        var surface = new Surface();
        var steps = Shapes.Scaled(2, detail, 1);
        // With few corners two rims would meet on narrow bars.
        rim = Min(rim, depth * 0.49f) * Min(1, detail * 1.5f);
        var turned = loops.Select(l => loops.Count == 1 && Area(l) < 0 ? l.Reverse().ToArray() : l).ToArray();
        var (front, back) = (new List<int>(), new List<int>());
        foreach (var loop in turned)
        {
            var rings = Rings(loop, depth, rim, steps);
            var start = surface.points.Count;
            var wall = Surface.FromRings(rings);
            surface.points.AddRange(wall.points);
            surface.faces.AddRange(wall.faces.Select(f => f with { corners = [.. f.corners.Select(c => c + start)] }));
            back.Add(start);
            front.Add(surface.points.Count - loop.Length);
        }
        Cap(surface, turned, front, toFront: true);
        Cap(surface, turned, back, toFront: false);
        return surface;
    }

    /// <summary>The outline moved inwards at the back, out to its full size, and inwards again at the front.</summary>
    static List<Vector3[]> Rings(Vector2[] loop, float depth, float rim, int steps)
    {
        var inwards = Inwards(loop, rim);
        var rings = new List<Vector3[]>();
        for (var i = -steps; i <= steps + 1; i++)
        {
            var atFront = i > 0;
            var angle = PI / 2 * (atFront ? i - 1 : -i) / steps;
            var z = depth / 2 - rim * (1 - Sin(angle));
            rings.Add([.. loop.Select((p, j) => new Vector3(p + inwards[j] * (1 - Cos(angle)), atFront ? z : -z))]);
        }
        return rings;
    }

    /// <summary>The way from every corner to where the rim ends. Edges too short for it shrink to a point, or they would turn over.</summary>
    static Vector2[] Inwards(Vector2[] loop, float rim)
    {
        const int PASSES = 4;
        var count = loop.Length;
        var moved = loop.Select((p, i) =>
        {
            var (a, b) = (Normal(loop[(i + count - 1) % count], p), Normal(p, loop[(i + 1) % count]));
            return p + rim * (a + b) / Max(0.5f, 1 + Vector2.Dot(a, b));
        }).ToArray();
        for (var pass = 0; pass < PASSES; pass++)
            for (var i = 0; i < count; i++)
            {
                var next = (i + 1) % count;
                if (Vector2.Dot(moved[next] - moved[i], loop[next] - loop[i]) < 0)
                    moved[i] = moved[next] = (moved[i] + moved[next]) / 2;
            }
        return [.. moved.Select((p, i) => p - loop[i])];

        static Vector2 Normal(Vector2 from, Vector2 to)
        {
            var along = Vector2.Normalize(to - from);
            return new(-along.Y, along.X);
        }
    }

    static void Cap(Surface surface, Vector2[][] loops, List<int> starts, bool toFront)
    {
        var corners = starts.Select((start, i) => Enumerable.Range(start, loops[i].Length).ToArray()).ToArray();
        foreach (var (a, b, c) in Ears.Cut(corners, i => new(surface.points[i].X, surface.points[i].Y)))
            surface.faces.Add(new(toFront ? [a, b, c] : [c, b, a], flat: true));
    }

    public static float Area(Vector2[] loop)
    {
        var sum = 0f;
        for (var i = 0; i < loop.Length; i++)
        {
            var (a, b) = (loop[i], loop[(i + 1) % loop.Length]);
            sum += a.X * b.Y - a.Y * b.X;
        }
        return sum / 2;
    }
}
