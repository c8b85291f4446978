using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>
/// Soft light, brightest in the middle of its rectangle and gone at the edge. Only some corners have a colour, and there is no picture to look it up in:
/// that takes most of the time of a driver without a graphics card, and light covers many pixels.
/// </summary>
public sealed class Light : Graphic
{
    /// <summary>Of the corners on a circle around the middle.</summary>
    /// <param name="distance">0 to 1, at the edge.</param>
    /// <param name="light">How bright it is there, 0 to 1.</param>
    /// <param name="ray">How much brighter in a ray.</param>
    readonly record struct Ring(float distance, float light, float ray = 0);

    /// <summary>From the middle to the edge.</summary>
    /// <param name="ray">Whether it lies in one.</param>
    readonly record struct Spoke(Vector2 end, float ray);

    const int SECTORS = 32;
    const int RAYS = 12;

    static readonly Ring[] PLAIN = [.. new[] { 0, 0.12f, 0.28f, 0.46f, 0.68f, 1 }.Select(static d => new Ring(d, MathF.Pow(1 - d, 1.7f)))];
    static readonly Ring[] WITH_RAYS = [.. new[] { 0, 0.12f, 0.28f, 0.46f, 2 / 3f, 1 }.Select(static d => new Ring(d, 0.6f * MathF.Pow(MathF.Max(0, 1 - 1.5f * d), 1.6f), 0.8f * MathF.Pow(1 - d, 1.2f)))];

    /// <summary>From the middle of a ray to where it begins to fade, and to its end, in radians.</summary>
    static readonly (float angle, float ray)[] EDGES = [(-0.1434f, 0), (-0.1156f, 1), (0.1156f, 1), (0.1434f, 0)];

    public Light() => (reachesBeyond, catchesTouches) = (true, false);

    /// <summary>All around, from a smaller light in the middle.</summary>
    public bool hasRays { get; set; }

    internal override void Draw(CanvasPainter painter, in Look look)
    {
        var (area, matrix) = (rectTransform.rect, FindMatrix(look));
        var middle = Vector2.Transform(area.center, matrix);
        var (right, up) = (Vector2.TransformNormal(new(area.width / 2, 0), matrix), Vector2.TransformNormal(new(0, area.height / 2), matrix));
        var (rings, color) = (hasRays ? WITH_RAYS : PLAIN, look.Premultiply(shownColor));
        Span<Spoke> spokes = stackalloc Spoke[(hasRays ? RAYS * EDGES.Length : SECTORS) + 1];
        for (var i = 0; i < spokes.Length; i++)
        {
            var (angle, ray) = hasRays ? EDGES[i % EDGES.Length] : default;
            var (sin, cos) = MathF.SinCos(angle + (hasRays ? i / EDGES.Length * MathF.Tau / RAYS : i * MathF.Tau / SECTORS));
            spokes[i] = new(right * cos + up * sin, ray);
        }
        // Where only a small part is drawn anew, the other quarters can be left out.
        var quarter = spokes.Length / 4;
        for (var first = 0; first + quarter < spokes.Length; first += quarter)
            Draw(painter, look, middle, spokes.Slice(first, quarter + 1), rings, color);
    }

    void Draw(CanvasPainter painter, in Look look, Vector2 middle, ReadOnlySpan<Spoke> spokes, Ring[] rings, Color32 color)
    {
        var (min, max) = (Vector2.Zero, Vector2.Zero);
        foreach (var (end, _) in spokes)
            (min, max) = (Vector2.Min(min, end), Vector2.Max(max, end));
        var sectors = spokes.Length - 1;
        // Between the rays the outermost ring has no light.
        var room = painter.Add(CanvasPainter.Ink.AREA, 0, look, Rect.FromCorners(middle + min, middle + max), sectors * (rings.Length - 1) - (hasRays ? sectors / EDGES.Length : 0));
        for (var i = 0; i < sectors && !room.IsEmpty; i++)
        {
            var (from, to) = (spokes[i], spokes[i + 1]);
            for (var ring = 1; ring < rings.Length; ring++)
            {
                var (inner, outer) = (rings[ring - 1], rings[ring]);
                if (hasRays && ring == rings.Length - 1 && from.ray + to.ray == 0)
                    continue;
                room[0] = Place(inner, from);
                room[1] = Place(outer, from);
                room[2] = Place(outer, to);
                room[3] = Place(inner, to);
                room = room[4..];
            }
        }

        CanvasVertex Place(Ring ring, Spoke spoke)
        {
            var light = MathF.Min(1, ring.light + ring.ray * spoke.ray);
            return new(middle + spoke.end * ring.distance, default, new((byte)(color.r * light + 0.5f), (byte)(color.g * light + 0.5f), (byte)(color.b * light + 0.5f), (byte)(color.a * light + 0.5f)), 0, 0);
        }
    }
}
