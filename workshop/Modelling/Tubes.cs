namespace Tumblebox.Workshop;

/// <summary>Rings carried along a line, turned as little as possible on the way.</summary>
static class Tubes
{
    /// <param name="path">Points with the radius as their fourth number.</param>
    public static Surface Build(Vector4[] path, int sides, bool closed, float detail)
    {
        float[] cap = detail > 0.7f ? [0.45f, 0.85f] : detail > 0.4f ? [0.6f] : [];
        var rings = new List<Vector3[]>();
        var (side, before) = (Vector3.Zero, Vector3.Zero);
        for (var i = 0; i < path.Length; i++)
        {
            var (center, radius) = (Place(path[i]), path[i].W);
            var along = Direction(path, i, closed);
            // Turned with the line and not a bit more, so that the skin never twists.
            side = i == 0
                ? Vector3.Normalize(Vector3.Cross(along, Abs(along.Z) < 0.9f ? Vector3.UnitZ : Vector3.UnitY))
                : Vector3.Normalize(side - (before + along) * Vector3.Dot(side, along) / Max(0.01f, 1 + Vector3.Dot(before, along)));
            before = along;
            var up = Vector3.Cross(along, side);
            if (i == 0 && !closed)
                rings.AddRange([[center - along * radius], .. cap.Reverse().Select(rise => Ring(-rise))]);
            rings.Add(Ring(0));
            if (i == path.Length - 1 && !closed)
                rings.AddRange([.. cap.Select(Ring), [center + along * radius]]);

            Vector3[] Ring(float rise) => [.. Enumerable.Range(0, sides).Select(j =>
            {
                var (sin, cos) = SinCos(j * Tau / sides);
                return center + radius * (along * rise + (side * cos + up * sin) * Sqrt(1 - rise * rise));
            })];
        }
        return Surface.FromRings(rings, closed);
    }

    static Vector3 Direction(Vector4[] path, int i, bool closed)
    {
        var count = path.Length;
        var (last, next) = closed ? ((i + count - 1) % count, (i + 1) % count) : (Math.Max(i - 1, 0), Math.Min(i + 1, count - 1));
        return Vector3.Normalize(Place(path[next]) - Place(path[last]));
    }

    static Vector3 Place(Vector4 point) => new(point.X, point.Y, point.Z);
}
