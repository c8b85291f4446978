namespace Tumblebox.Workshop;

/// <summary>
/// A soft body given by its distance field: lumps that melt into each other, and hollows pressed into them.
/// For animals and everything else without a seam. Keep it stout: thin legs and tails are better parts of their own.
/// </summary>
sealed class Clay(Func<Vector3, float> distance, Vector3 min, Vector3 max)
{
    const float CELL = 0.085f;

    public static Clay Ball(float x, float y, float z, float radius) => Ball(x, y, z, radius, radius, radius);

    public static Clay Ball(float x, float y, float z, float width, float height, float depth)
    {
        var (center, size) = (new Vector3(x, y, z), new Vector3(width, height, depth));
        return new(p =>
        {
            var q = (p - center) / size;
            var steep = (q / size).Length();
            return steep < 1e-6f ? -Min(width, Min(height, depth)) : q.Length() * (q.Length() - 1) / steep;
        }, center - size, center + size);
    }

    /// <summary>A rod from one point to another, thicker at one end if you like.</summary>
    public static Clay Rod((float x, float y, float z) from, (float x, float y, float z) to, float start, float end)
    {
        var (a, b) = (new Vector3(from.x, from.y, from.z), new Vector3(to.x, to.y, to.z));
        var (along, size) = (b - a, new Vector3(Max(start, end)));
        return new(p =>
        {
            var t = Math.Clamp(Vector3.Dot(p - a, along) / along.LengthSquared(), 0, 1);
            return Vector3.Distance(p, a + along * t) - (start + (end - start) * t);
        }, Vector3.Min(a, b) - size, Vector3.Max(a, b) + size);
    }

    public static Clay Rod((float x, float y, float z) from, (float x, float y, float z) to, float radius) => Rod(from, to, radius, radius);

    public static Clay Box(float x, float y, float z, float width, float height, float depth, float round)
    {
        var (center, half) = (new Vector3(x, y, z), new Vector3(width, height, depth) / 2);
        return new(p =>
        {
            var over = Vector3.Abs(p - center) - half + new Vector3(round);
            return Vector3.Max(over, Vector3.Zero).Length() + Min(Max(over.X, Max(over.Y, over.Z)), 0) - round;
        }, center - half, center + half);
    }

    /// <summary>A cut-out with thickness, its rim rounded.</summary>
    public static Clay Slab(Figure figure, float depth, float round) => new(p =>
    {
        var (flat, thick) = (figure.Distance(new(p.X, p.Y)) + round, Abs(p.Z) - depth / 2 + round);
        return Min(Max(flat, thick), 0) + new Vector2(Max(flat, 0), Max(thick, 0)).Length() - round;
    }, new(figure.min, -depth / 2), new(figure.max, depth / 2));

    public static Clay operator +(Clay a, Clay b) => a.Melt(b, 0.1f);

    public static Clay operator -(Clay a, Clay b) => a.Press(b, 0.03f);

    /// <summary>Joins another lump; the softer, the wider the seam is filled.</summary>
    public Clay Melt(Clay other, float softness) =>
        new(p => SoftMin(distance(p), other.Distance(p), softness), Vector3.Min(low, other.low), Vector3.Max(high, other.high));

    /// <summary>Presses the other shape into this one and takes it away again.</summary>
    public Clay Press(Clay other, float softness) => new(p => -SoftMin(-distance(p), other.Distance(p), softness), low, high);

    /// <summary>The same on the left side.</summary>
    public Clay Mirror(float softness = 0.06f) =>
        Melt(new(p => distance(p with { X = -p.X }), low with { X = -high.X }, high with { X = -low.X }), softness);

    public float Distance(Vector3 point) => distance(point);

    Vector3 low { get; } = min;
    Vector3 high { get; } = max;

    /// <summary>Burns the clay: from here on it is a part like any other.</summary>
    /// <param name="fineness">Above 1 for small features, at the price of more triangles.</param>
    public Part Fire(float fineness = 1)
    {
        var size = high - low;
        var coarsest = Min(size.X, Min(size.Y, size.Z)) * 0.6f;
        return new(detail => new ClaySkin(this, low, high, Min(CELL / fineness / detail, coarsest)).surface, 70);
    }

    static float SoftMin(float a, float b, float softness)
    {
        var near = Max(softness - Abs(a - b), 0) / softness;
        return Min(a, b) - near * near * softness / 4;
    }
}
