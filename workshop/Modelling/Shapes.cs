namespace Tumblebox.Workshop;

/// <summary>The basic shapes from which toys are put together. They simply stick into each other, as toys do.</summary>
static class Shapes
{
    const float TIP = 1e-4f;

    public static Part Ball(float radius) => Ball(radius, radius, radius);

    public static Part Ball(float x, float y, float z)
    {
        var sides = Sides((x + y + z) / 3);
        return new(detail =>
        {
            var count = Scaled(sides, detail, 4);
            var bands = Math.Max(3, (count + 1) / 2);
            var profile = Enumerable.Range(0, bands + 1).Select(i => new Vector2(Sin(PI * i / bands), -Cos(PI * i / bands)));
            return Scaled(Revolve([.. profile], count), new(x, y, z));
        }, 80);
    }

    /// <summary>Turned on a lathe: a smooth line of (radius, height) from the bottom to the top; a point given twice is an edge.</summary>
    public static Part Lathe(params (float radius, float y)[] profile)
    {
        var points = profile.Select(p => new Vector2(p.radius, p.y)).ToArray();
        var sides = Sides(profile.Max(p => p.radius));
        return new(detail => Revolve(Curves.Smooth(points, detail), Scaled(sides, detail, 6)));
    }

    /// <summary>Turned with straight lines from point to point and its edges taken off.</summary>
    public static Part Turned(float bevel, params (float radius, float y)[] profile)
    {
        var sides = Sides(profile.Max(p => p.radius));
        return new(detail => Revolve(Bevel(profile, bevel, detail), Scaled(sides, detail, 6)));
    }

    public static Part Cylinder(float radius, float height, float bevel = 0.04f) => Turned(bevel, (radius, -height / 2), (radius, height / 2));

    public static Part Cone(float bottom, float top, float height, float bevel = 0.03f) => Turned(bevel, (bottom, -height / 2), (top, height / 2));

    /// <summary>A round plate that faces the viewer.</summary>
    public static Part Coin(float radius, float depth, float bevel = 0.03f) => Cylinder(radius, depth, bevel).Turn(x: 90);

    /// <summary>An outline pulled upright through (scale, height) steps: ribbed cups, swirled cream, cut gems.</summary>
    public static Part Loft(Outline outline, params (float scale, float y)[] profile)
    {
        var points = profile.Select(p => new Vector2(p.scale, p.y)).ToArray();
        return new(detail =>
        {
            var ring = outline.Draw(detail);
            return Closed(Curves.Smooth(points, detail), Vector3.UnitY, (s, y) => [.. ring.Select(p => new Vector3(p.X * s, y, -p.Y * s))]);
        });
    }

    public static Part Box(float x, float y, float z, float round = 0.08f) => Prism(Outline.Rectangle(x, y, round), z, round);

    /// <summary>A rod through the points with round ends, all of one thickness.</summary>
    public static Part Tube(float radius, params (float x, float y, float z)[] path) => Tube([.. path.Select(p => (p.x, p.y, p.z, radius))]);

    /// <summary>A rod through the points, each with a radius of its own.</summary>
    public static Part Tube(params (float x, float y, float z, float radius)[] path) => Tube(path, closed: false);

    /// <summary>A rod that ends where it begins.</summary>
    public static Part Loop(float radius, params (float x, float y, float z)[] path) =>
        Tube([.. path.Select(p => (p.x, p.y, p.z, radius))], closed: true);

    /// <summary>A ring that faces the viewer.</summary>
    public static Part Ring(float radius, float thickness)
    {
        var (sides, around) = (Sides(radius) + 4, Sides(thickness));
        return new(detail =>
        {
            var (count, inner) = (Scaled(sides, detail, 8), Scaled(around, detail, 5));
            return Surface.FromRings([.. Enumerable.Range(0, count).Select(i => Around(i * Tau / count, inner))], closed: true);
        }, 80);

        Vector3[] Around(float angle, int count) => [.. Enumerable.Range(0, count).Select(i =>
        {
            var away = radius + thickness * Cos(i * Tau / count);
            return new Vector3(away * Cos(angle), away * Sin(angle), thickness * Sin(i * Tau / count));
        })];
    }

    /// <summary>An outline blown up like a cushion: stars, hearts, fins, leaves. Every point must be in sight of the middle.</summary>
    public static Part Puff(Outline outline, float depth, float fullness = 2.2f)
    {
        return new(detail =>
        {
            var ring = outline.Draw(detail);
            var steps = Scaled(4, detail, 2);
            var profile = Enumerable.Range(0, 2 * steps + 1).Select(i => PI / 2 * (i - steps) / steps)
                .Select(a => new Vector2(Pow(Max(0, Cos(a)), 2 / fullness), Sign(Sin(a)) * Pow(Abs(Sin(a)), 2 / fullness) * depth / 2));
            return Closed([.. profile], Vector3.UnitZ, (s, z) => [.. ring.Select(p => new Vector3(p * s, z))]);
        }, 75);
    }

    /// <summary>An outline with thickness and a rounded rim.</summary>
    public static Part Prism(Outline outline, float depth, float rim = 0.05f) =>
        new(detail => Plates.Build([outline.Draw(detail)], depth, rim, detail));

    /// <summary>A cut-out with thickness and a rounded rim; unlike an outline it may have holes.</summary>
    public static Part Plate(Figure figure, float depth, float rim = 0.05f) =>
        new(detail => Plates.Build(figure.Trace(detail), depth, rim, detail));

    /// <summary>How many sides a round thing of this size needs in full detail.</summary>
    public static int Sides(float radius) => Math.Clamp((int)Round(30 * Sqrt(radius)), 7, 26);

    public static int Scaled(int count, float detail, int least) => Math.Max(least, (int)Round(count * detail));

    static Part Tube((float x, float y, float z, float radius)[] path, bool closed)
    {
        var points = path.Select(p => new Vector4(p.x, p.y, p.z, p.radius)).ToArray();
        var sides = Sides(path.Max(p => p.radius));
        return new(detail => Tubes.Build(Curves.Smooth(points, detail, closed), Scaled(sides, detail, 4), closed, detail), 80);
    }

    static Surface Revolve(Vector2[] profile, int sides) => Closed(profile, Vector3.UnitY, (radius, y) =>
        [.. Enumerable.Range(0, sides).Select(i => new Vector3(radius * Cos(i * Tau / sides), y, -radius * Sin(i * Tau / sides)))]);

    /// <summary>Stacks rings along a profile of (size, place on the axis) and closes both ends.</summary>
    static Surface Closed(Vector2[] profile, Vector3 axis, Func<float, float, Vector3[]> ring)
    {
        var rings = profile.Select(p => p.X < TIP ? [axis * p.Y] : ring(p.X, p.Y)).ToList();
        var (bottom, top) = (rings[0].Length > 1, rings[^1].Length > 1);
        if (bottom)
            rings.Insert(0, [axis * profile[0].Y]);
        if (top)
            rings.Add([axis * profile[^1].Y]);
        var surface = Surface.FromRings(rings);
        for (var i = 0; i < surface.faces.Count; i++)
        {
            var corners = surface.faces[i].corners;
            if (bottom && corners.Contains(0) || top && corners.Contains(surface.points.Count - 1))
                surface.faces[i] = new(corners, flat: true);
        }
        return surface;
    }

    static Surface Scaled(Surface surface, Vector3 size)
    {
        for (var i = 0; i < surface.points.Count; i++)
            surface.points[i] *= size;
        return surface;
    }

    static Vector2[] Bevel((float radius, float y)[] profile, float bevel, float detail)
    {
        List<Vector2> corners = [new(0, profile[0].y), .. profile.Select(p => new Vector2(p.radius, p.y)), new(0, profile[^1].y)];
        var line = new List<Vector2>();
        for (var i = 1; i < corners.Count - 1; i++)
        {
            if (corners[i].X < TIP)
            {
                line.Add(corners[i]);
                continue;
            }
            var (before, after) = (Towards(corners[i], corners[i - 1]), Towards(corners[i], corners[i + 1]));
            line.Add(before);
            if (detail > 0.45f)
                line.Add((before + after) / 4 + corners[i] / 2);
            line.Add(after);
        }
        return [.. line];

        Vector2 Towards(Vector2 from, Vector2 to)
        {
            var distance = Vector2.Distance(from, to);
            return distance < TIP ? from : Vector2.Lerp(from, to, Min(bevel / distance, 0.45f));
        }
    }
}
