using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>Writes letters as quads of the atlas, each layer with an edge of its own.</summary>
/// <param name="corner">Of the label's rectangle, in its own space.</param>
/// <param name="pixels">Window pixels a unit of the label.</param>
readonly struct LetterPen(GlyphAtlas atlas, Matrix4x4 matrix, Vector2 corner, float size, float pixels)
{
    const float EDGE = 0.5f;
    const float STEPS = DistanceField.REACH * 2f;

    /// <param name="offset">Share of the font size.</param>
    /// <param name="thickness">How much fatter than the letter, as a share of the font size.</param>
    /// <returns>The room that is left.</returns>
    public Span<CanvasVertex> Write(Span<CanvasVertex> room, Glyph glyph, in Letter letter, Vector2 offset, float thickness, Color32 top, Color32 bottom)
    {
        if (!atlas.TryFind(glyph, out var part))
            return Skip(room);
        var scale = size * letter.scale;
        var unit = scale / DistanceField.SIZE;
        var (edge, sharpness) = FindEdge(scale, thickness);
        // A letter without an outline needs little of the margin, and empty pixels cost as much as full ones.
        var trim = MathF.Max(0, DistanceField.MARGIN - 1 - thickness * DistanceField.SIZE - 1 / (unit * pixels));
        var texel = part.size / glyph.place.size;
        part = Rect.FromCorners(part.position + texel * trim, new Vector2(part.xMax, part.yMax) - texel * trim);
        var place = corner + letter.place + (offset + glyph.corner) * scale - new Vector2((DistanceField.MARGIN - trim) * unit);
        var end = place + (glyph.place.size - new Vector2(2 * trim)) * unit;
        if (top != bottom)
        {
            // Between the feet and the heads of the capitals the colour runs evenly, whatever the quad's height.
            var feet = corner.Y + letter.place.Y;
            var height = Fonts.CAPITALS * scale;
            var (from, to) = (bottom, top);
            bottom = Mix(from, to, (place.Y - feet) / height);
            top = Mix(from, to, (end.Y - feet) / height);
        }
        return Put(room, place, end, part, edge, sharpness, top, bottom);
    }

    /// <param name="below">From the baseline to the line's middle.</param>
    public Span<CanvasVertex> Underline(Span<CanvasVertex> room, in Letter letter, Vector2 offset, float below, float height, float thickness, Color32 color)
    {
        var scale = size * letter.scale;
        var left = corner + letter.place + offset * scale;
        var half = (height / 2 + thickness) * scale;
        var start = new Vector2(left.X - thickness * scale, left.Y - below * scale - half);
        var end = new Vector2(left.X + letter.advance * size + thickness * scale, start.Y + half * 2);
        return Put(room, start, end, new(atlas.solid.X, atlas.solid.Y, 0, 0), 0, 1, color, color);
    }

    /// <summary>Where in the field the letter ends, and how steeply it does at this size.</summary>
    (float edge, float sharpness) FindEdge(float scale, float thickness)
    {
        var sharpness = STEPS * scale * pixels / DistanceField.SIZE;
        var edge = EDGE - thickness * DistanceField.SIZE / STEPS;
        // At the end of its reach the field must have faded out, or the quad would show.
        return (MathF.Max(edge, EDGE / sharpness), sharpness);
    }

    Span<CanvasVertex> Put(Span<CanvasVertex> room, Vector2 start, Vector2 end, Rect part, float edge, float sharpness, Color32 top, Color32 bottom)
    {
        room[0] = new(Vector2.Transform(start, matrix), part.position, bottom, edge, sharpness);
        room[1] = new(Vector2.Transform(new Vector2(end.X, start.Y), matrix), new(part.xMax, part.y), bottom, edge, sharpness);
        room[2] = new(Vector2.Transform(end, matrix), new(part.xMax, part.yMax), top, edge, sharpness);
        room[3] = new(Vector2.Transform(new Vector2(start.X, end.Y), matrix), new(part.x, part.yMax), top, edge, sharpness);
        return room[4..];
    }

    static Span<CanvasVertex> Skip(Span<CanvasVertex> room)
    {
        room[..4].Clear();
        return room[4..];
    }

    static Color32 Mix(Color32 from, Color32 to, float share)
    {
        return new(One(from.r, to.r, share), One(from.g, to.g, share), One(from.b, to.b, share), One(from.a, to.a, share));

        static byte One(byte from, byte to, float share) => (byte)Math.Clamp(from + (to - from) * share, 0, 255);
    }
}
