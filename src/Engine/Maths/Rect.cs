/*
 * Keeps a corner and a size, and works out the far edges at each read, so they can't go stale when
 * a field changes. Intersect, Join and Fit reckon with two corners and return through FromCorners,
 * which turns them back into corner and size.
 */
using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>A rectangle given by its lower left corner and its size, y up.</summary>
public record struct Rect(float x, float y, float width, float height)
{
    public readonly float xMin => x;
    public readonly float yMin => y;
    public readonly float xMax => x + width;
    public readonly float yMax => y + height;
    public readonly Vector2 position => new(x, y);
    public readonly Vector2 size => new(width, height);
    public readonly Vector2 center => new(x + width / 2, y + height / 2);

    public static Rect FromCorners(Vector2 min, Vector2 max) => new(min.X, min.Y, max.X - min.X, max.Y - min.Y);

    /// <summary>
    /// Low edges count as inside and high ones don't, so of two neighbours just one holds a point
    /// on their shared edge.
    /// </summary>
    public readonly bool Contains(Vector2 point) => point.X >= x && point.Y >= y && point.X < xMax && point.Y < yMax;

    public readonly bool Overlaps(Rect other) => other.xMax > x && other.x < xMax && other.yMax > y && other.y < yMax;

    public readonly Rect Move(Vector2 way) => this with { x = x + way.X, y = y + way.Y };

    public readonly Rect Intersect(Rect other)
    {
        var min = Vector2.Max(position, other.position);
        // Where the two don't meet, max is raised to min and the size becomes 0, not negative: 0
        // to 2 against 5 to 6 gives 5 to 5.
        var max = Vector2.Max(min, Vector2.Min(new(xMax, yMax), new(other.xMax, other.yMax)));
        return FromCorners(min, max);
    }

    /// <summary>The smallest around both.</summary>
    public readonly Rect Join(Rect other) => FromCorners(Vector2.Min(position, other.position), Vector2.Max(new(xMax, yMax), new(other.xMax, other.yMax)));

    /// <summary>The largest area in its middle that has the proportions of something so large.</summary>
    public readonly Rect Fit(Vector2 content)
    {
        // The tighter axis decides: 50 by 50 in 200 by 100 scales by min(4, 2) = 2, so half is 50
        // by 50.
        var half = content * MathF.Min(width / content.X, height / content.Y) / 2;
        return FromCorners(center - half, center + half);
    }
}
