namespace Tumblebox.Workshop;

/// <summary>A closed line in the plane that faces the viewer. Like a part, it is only drawn when the detail is known.</summary>
sealed class Outline(Func<float, Vector2[]> draw)
{
    public Vector2[] Draw(float detail) => draw(detail);

    /// <summary>Straight edges from corner to corner.</summary>
    public static Outline Polygon(params (float x, float y)[] corners)
    {
        var points = corners.Select(c => new Vector2(c.x, c.y)).ToArray();
        return new(_ => points);
    }

    /// <summary>A smooth line through the points; a point given twice is a sharp corner.</summary>
    public static Outline Smooth(params (float x, float y)[] points)
    {
        var line = points.Select(p => new Vector2(p.x, p.y)).ToArray();
        return new(detail => Curves.Smooth(line, detail, closed: true));
    }

    public static Outline Circle(float radius, int sides = 0) => Polar(_ => radius, sides > 0 ? sides : Shapes.Sides(radius), sides > 0);

    public static Outline Star(int points, float outer, float inner) =>
        Smooth([.. Enumerable.Range(0, points * 2).Select(i => Ray(PI / 2 + i * PI / points, i % 2 == 0 ? outer : inner))]);

    /// <summary>A radius for every angle: petals, gears, ribbed cups.</summary>
    public static Outline Polar(Func<float, float> radius, int sides, bool keepSides = false) => new(detail =>
    {
        var count = keepSides ? sides : Shapes.Scaled(sides, detail, 6);
        return [.. Enumerable.Range(0, count).Select(i => ToVector(Ray(i * Tau / count, radius(i * Tau / count))))];
    });

    /// <summary>A rectangle with round corners.</summary>
    public static Outline Rectangle(float width, float height, float round) => new(detail =>
    {
        if (detail < 0.42f)
        {
            var (x, y) = (width / 2 - round * 0.2f, height / 2 - round * 0.2f);
            return [new(x, y), new(-x, y), new(-x, -y), new(x, -y)];
        }
        var steps = Shapes.Scaled(4, detail, 1);
        var corner = new Vector2(width / 2 - round, height / 2 - round);
        return [.. Enumerable.Range(0, 4 * (steps + 1)).Select(i =>
        {
            var quarter = i / (steps + 1);
            var angle = (quarter + i % (steps + 1) / (float)steps) * PI / 2;
            var side = new Vector2(quarter is 0 or 3 ? 1 : -1, quarter < 2 ? 1 : -1);
            return corner * side + round * new Vector2(Cos(angle), Sin(angle));
        })];
    });

    static (float, float) Ray(float angle, float length) => (length * Cos(angle), length * Sin(angle));

    static Vector2 ToVector((float x, float y) p) => new(p.x, p.y);
}
