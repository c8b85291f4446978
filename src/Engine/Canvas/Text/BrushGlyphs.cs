/*
 * Turns short lists of pen strokes into the measures and distance fields of glyphs that have no
 * font. Find gives Fonts a Glyph boxed around its strokes; that glyph's null font later makes
 * GlyphAtlas call MakeField, which looks the same strokes up again and asks Depth about each
 * texel. Both look in Draw before DrawSign and must keep to one order, or a field could show other
 * strokes than were measured.
 */
using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>
/// Characters of the game's players that its font lacks, drawn as strokes of a broad pen to match it, and the signs of its tools. Points
/// are hundredths of the font size, y up from the baseline.
/// </summary>
static partial class BrushGlyphs
{
    const float ADVANCE = 1;
    const int ROUND = 20;

    /// <param name="pen">The pen's breadth.</param>
    /// <param name="isFilled">The last point is joined to the first, and all between them belongs to it.</param>
    /// <param name="isCut">Takes away from those before it.</param>
    sealed record Stroke(float pen, Vector2[] points, bool isFilled = false, bool isCut = false);

    internal static Glyph? Find(int character)
    {
        if ((Draw(character) ?? DrawSign(character)) is not { } strokes)
            return null;
        // Starts inside out, so that the first stroke sets both corners. Cuts are left out since
        // they can only take away. For 'ー', a pen of 15 from (12, 38) to (88, 38) gives corner
        // (0.045, 0.305) and size (0.91, 0.15).
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var stroke in strokes.Where(static s => !s.isCut))
        {
            var edge = new Vector2(stroke.pen / 2);
            min = Vector2.Min(min, stroke.points.Aggregate(Vector2.Min) - edge);
            max = Vector2.Max(max, stroke.points.Aggregate(Vector2.Max) + edge);
        }
        return new(character, null, ADVANCE, min / 100, (max - min) / 100);
    }

    internal static byte[] MakeField(Glyph glyph, int width, int height)
    {
        var strokes = (Draw(glyph.character) ?? DrawSign(glyph.character))!;
        var field = new byte[width * height];
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                // The middle of the texel, counted from the shape's corner; row 0 is the lowest,
                // as in the atlas, so nothing is flipped.
                var texel = new Vector2(x + 0.5f - DistanceField.MARGIN, y + 0.5f - DistanceField.MARGIN);
                var point = (texel / DistanceField.SIZE + glyph.corner) * 100;
                // Order matters: a stroke joins by the greater depth, a cut caps what came before
                // it, and a later stroke can fill the hole again.
                var depth = strokes.Aggregate(float.MinValue, (all, stroke) => stroke.isCut ? MathF.Min(all, -Depth(stroke, point)) : MathF.Max(all, Depth(stroke, point)));
                field[y * width + x] = DistanceField.ToByte(depth / 100 * DistanceField.SIZE);
            }
        }
        return field;
    }

    /// <summary>How far a point is inside of a stroke; negative outside.</summary>
    static float Depth(Stroke stroke, Vector2 point)
    {
        var points = stroke.points;
        var nearest = Vector2.Distance(points[0], point);
        var isInside = false;
        // A filled stroke starts at 0 to include the edge from the last point back to the first.
        for (var i = stroke.isFilled ? 0 : 1; i < points.Length; i++)
        {
            var (from, to) = (points[i == 0 ? points.Length - 1 : i - 1], points[i]);
            var way = to - from;
            // The floor keeps two equal points from dividing zero by zero.
            var along = Maths.Clamp01(Vector2.Dot(point - from, way) / MathF.Max(way.LengthSquared(), 1e-6f));
            nearest = MathF.Min(nearest, Vector2.Distance(point, from + way * along));
            // Each edge crossed to the right of the point flips inside and outside. Level edges
            // fail the first test, so way.Y is not zero in the division.
            if (stroke.isFilled && from.Y > point.Y != to.Y > point.Y && point.X < from.X + way.X * (point.Y - from.Y) / way.Y)
                isInside = !isInside;
        }
        return stroke.pen / 2 + (isInside ? nearest : -nearest);
    }

    static Stroke[]? Draw(int character) => character switch
    {
        'プ' => Write(14, Line(10, 70, 72, 70, 71, 56, 65, 38, 53, 20, 30, 4), Ring(86, 82, 8, 8)),
        'レ' => Write(15, Line(26, 76, 26, 8, 44, 15, 66, 30, 84, 50)),
        'イ' => Write(15, Line(78, 78, 62, 62, 40, 48, 14, 38), Line(56, 56, 56, 0)),
        'ヤ' => Write(15, Line(12, 52, 86, 64, 80, 50, 68, 36), Line(34, 78, 54, 0)),
        'ー' => Write(15, Line(12, 38, 88, 38)),
        '플' => Write(10, Line(16, 83, 84, 83), Line(37, 83, 37, 61), Line(63, 83, 63, 61), Line(14, 61, 86, 61), Line(7, 44, 93, 44), Line(20, 28, 80, 28, 80, 11, 20, 11, 20, -6, 83, -6)),
        '레' => Write(12, Line(10, 74, 40, 74, 40, 43, 10, 43, 10, 10, 30, 11, 46, 15), Line(50, 46, 66, 46), Line(66, 80, 66, -2), Line(87, 84, 87, -7)),
        '이' => Write(13, Ring(32, 42, 20, 27), Line(82, 84, 82, -7)),
        '어' => Write(13, Ring(29, 42, 18, 26), Line(57, 42, 82, 42), Line(82, 84, 82, -7)),
        _ => null,
    };

    static Stroke[] Write(float pen, params Vector2[][] lines) => [.. lines.Select(points => new Stroke(pen, points))];

    static Vector2[] Line(params ReadOnlySpan<float> numbers)
    {
        var points = new Vector2[numbers.Length / 2];
        for (var i = 0; i < points.Length; i++)
            points[i] = new(numbers[i * 2], numbers[i * 2 + 1]);
        return points;
    }

    /// <summary>
    /// Width and height are radii. The last point falls on the first again, which closes the ring
    /// though the stroke is not filled.
    /// </summary>
    static Vector2[] Ring(float x, float y, float width, float height)
    {
        var points = new Vector2[ROUND + 1];
        for (var i = 0; i <= ROUND; i++)
            points[i] = new(x + width * MathF.Cos(i * MathF.Tau / ROUND), y + height * MathF.Sin(i * MathF.Tau / ROUND));
        return points;
    }
}
