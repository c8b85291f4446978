using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>
/// Characters of the game's players that its font lacks, drawn as strokes of a broad pen to match it. Points are hundredths
/// of the font size, y up from the baseline.
/// </summary>
static class BrushGlyphs
{
    const float ADVANCE = 1;
    const int ROUND = 20;

    /// <param name="pen">The pen's breadth.</param>
    sealed record Drawing(float pen, Vector2[][] strokes);

    internal static Glyph? Find(int character)
    {
        if (Draw(character) is not { } drawing)
            return null;
        var points = drawing.strokes.SelectMany(static s => s).ToArray();
        var edge = new Vector2(drawing.pen / 2);
        var min = points.Aggregate(Vector2.Min) - edge;
        var max = points.Aggregate(Vector2.Max) + edge;
        return new(character, null, ADVANCE, min / 100, (max - min) / 100);
    }

    internal static byte[] MakeField(Glyph glyph, int width, int height)
    {
        var drawing = Draw(glyph.character)!;
        var field = new byte[width * height];
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                var texel = new Vector2(x + 0.5f - DistanceField.MARGIN, y + 0.5f - DistanceField.MARGIN);
                var point = (texel / DistanceField.SIZE + glyph.corner) * 100;
                var distance = drawing.pen / 2 - drawing.strokes.Min(stroke => Distance(stroke, point));
                field[y * width + x] = DistanceField.ToByte(distance / 100 * DistanceField.SIZE);
            }
        }
        return field;
    }

    static float Distance(Vector2[] stroke, Vector2 point)
    {
        var nearest = float.MaxValue;
        for (var i = 1; i < stroke.Length; i++)
        {
            var way = stroke[i] - stroke[i - 1];
            var along = Maths.Clamp01(Vector2.Dot(point - stroke[i - 1], way) / MathF.Max(way.LengthSquared(), 1e-6f));
            nearest = MathF.Min(nearest, Vector2.Distance(point, stroke[i - 1] + way * along));
        }
        return nearest;
    }

    static Drawing? Draw(int character) => character switch
    {
        'プ' => new(14, [Line(10, 70, 72, 70, 71, 56, 65, 38, 53, 20, 30, 4), Ring(86, 82, 8, 8)]),
        'レ' => new(15, [Line(26, 76, 26, 8, 44, 15, 66, 30, 84, 50)]),
        'イ' => new(15, [Line(78, 78, 62, 62, 40, 48, 14, 38), Line(56, 56, 56, 0)]),
        'ヤ' => new(15, [Line(12, 52, 86, 64, 80, 50, 68, 36), Line(34, 78, 54, 0)]),
        'ー' => new(15, [Line(12, 38, 88, 38)]),
        '플' => new(10, [Line(16, 83, 84, 83), Line(37, 83, 37, 61), Line(63, 83, 63, 61), Line(14, 61, 86, 61), Line(7, 44, 93, 44), Line(20, 28, 80, 28, 80, 11, 20, 11, 20, -6, 83, -6)]),
        '레' => new(12, [Line(10, 74, 40, 74, 40, 43, 10, 43, 10, 10, 30, 11, 46, 15), Line(50, 46, 66, 46), Line(66, 80, 66, -2), Line(87, 84, 87, -7)]),
        '이' => new(13, [Ring(32, 42, 20, 27), Line(82, 84, 82, -7)]),
        '어' => new(13, [Ring(29, 42, 18, 26), Line(57, 42, 82, 42), Line(82, 84, 82, -7)]),
        _ => null,
    };

    static Vector2[] Line(params ReadOnlySpan<float> numbers)
    {
        var points = new Vector2[numbers.Length / 2];
        for (var i = 0; i < points.Length; i++)
            points[i] = new(numbers[i * 2], numbers[i * 2 + 1]);
        return points;
    }

    static Vector2[] Ring(float x, float y, float width, float height)
    {
        var points = new Vector2[ROUND + 1];
        for (var i = 0; i <= ROUND; i++)
            points[i] = new(x + width * MathF.Cos(i * MathF.Tau / ROUND), y + height * MathF.Sin(i * MathF.Tau / ROUND));
        return points;
    }
}
