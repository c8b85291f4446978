using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>
/// A rounded, glossy slab drawn by a shader, sharp at any size: panels, buttons, bars. Its looks are named in
/// the styles; code changes the colours at most.
/// </summary>
public sealed class Plate : Graphic, IFillable
{
    /// <summary>How far the light along the border reaches.</summary>
    const float RIM = 7;

    /// <summary>How much of its radius a round corner takes away from a rectangle inside.</summary>
    const float CORNER = 0.3f;

    /// <summary>A face higher than this has no lamp mirrored in it; the shader knows it too.</summary>
    const float HIGHEST_SHINE = 260;
    const float LEAST_INSIDE = 60;

    /// <summary>Where a shadow has faded out, and how far down it is moved, as shares of its size.</summary>
    const float SHADOW_REACH = 0.8f;
    const float SHADOW_DROP = 0.45f;

    public float radius { get; set; } = 30;
    public Color top { get; set; } = Color.white;
    public Color bottom { get; set; } = Color.white;
    public Color border { get; set; }
    public float borderWidth { get; set; }

    /// <summary>A darker edge below that makes it thick.</summary>
    public Color lip { get; set; }
    public float lipHeight { get; set; }

    /// <summary>How brightly the lamp above is mirrored in it, 0 to 1.</summary>
    public float gloss { get; set; }
    public Color shadow { get; set; }
    public float shadowSize { get; set; }

    /// <summary>0 to 1: how much of it is there, from the left. The end stays round.</summary>
    public float fillAmount { get; set; } = 1;

    internal override void Draw(CanvasPainter painter, in Look look)
    {
        var fill = float.IsNaN(fillAmount) ? 0 : Maths.Clamp01(fillAmount);
        if (fill == 0)
            return;
        // Pressed down, it gets lower while its foot stays where it is.
        var squeeze = MathF.Min(look.squeeze, lipHeight);
        var area = rectTransform.rect;
        area = area with { y = area.y + squeeze, height = area.height - squeeze };
        var matrix = FindMatrix(look);
        var edge = border.a > 0 ? borderWidth : 0;
        var thickness = lip.a > 0 ? lipHeight - squeeze : 0;
        var spread = shadow.a > 0 ? shadowSize : 0;
        var isPlain = radius + edge + thickness + spread == 0 && gloss == 0 && fill == 1;
        // Pieces that meet along a slanted line would let the background shine through.
        var canSplit = fill == 1 && matrix.M12 == 0 && matrix.M21 == 0;
        var inside = isPlain ? area : canSplit ? FindInside(area, edge, thickness) : default;
        if (!isPlain)
            DrawFrame(painter, look, matrix, area, inside, new(edge, thickness, gloss, MathF.Max(spread, 0.01f)), fill);
        if (inside.height <= 0)
            return;
        // The gradient runs over the whole face, border included.
        var (low, face) = (area.y + thickness, area.height - thickness);
        var (upper, lower) = (top * shownColor, bottom * shownColor);
        painter.AddArea(look, inside, matrix, Color.Lerp(lower, upper, (inside.yMax - low) / face), Color.Lerp(lower, upper, (inside.y - low) / face));
    }

    /// <summary>The part of a large panel where there is nothing but a gradient: most of its pixels, and drawn at a tenth of the cost.</summary>
    Rect FindInside(Rect area, float edge, float thickness)
    {
        var inset = new Vector2(edge + RIM + radius * CORNER);
        var inside = Rect.FromCorners(area.position + inset + new Vector2(0, thickness), new Vector2(area.xMax, area.yMax) - inset);
        var isShiny = gloss > 0 && area.height - thickness < HIGHEST_SHINE;
        return isShiny || inside.width < LEAST_INSIDE || inside.height < LEAST_INSIDE ? default : inside;
    }

    void DrawFrame(CanvasPainter painter, in Look look, in Matrix4x4 matrix, Rect area, Rect inside, Vector4 parts, float fill)
    {
        var spread = parts.W;
        // The light falls from above: the shadow lies lower than the plate.
        var (reach, drop) = (MathF.Max(1, spread * SHADOW_REACH), spread * SHADOW_DROP);
        var outside = Rect.FromCorners(area.position - new Vector2(reach, reach + drop), new Vector2(area.xMax + reach, area.yMax + MathF.Max(1, reach - drop)));
        var hasInside = inside.height > 0;
        var room = painter.AddPlate(fill < 1 ? CanvasPainter.Ink.BAR : CanvasPainter.Ink.PLATE, look, CanvasPainter.Enclose(outside, matrix), hasInside ? 4 : 1);
        if (room.IsEmpty)
            return;
        var half = area.size / 2;
        var tone = shownColor with { a = 1 };
        var model = new PlateVertex(
            default, new(half, MathF.Min(radius, MathF.Min(half.X, half.Y)), 1 / painter.FindPixels(matrix)), parts, new(area.width * (1 - fill), look.alpha * shownColor.a),
            look.Shade(top * tone), look.Shade(bottom * tone), parts.X > 0 ? look.Shade(border * tone) : default, parts.Y > 0 ? look.Shade(lip * tone) : default, shadow);
        if (!hasInside)
        {
            Put(room, outside, matrix);
            return;
        }
        Put(room, outside with { height = inside.y - outside.y }, matrix);
        Put(room[4..], outside with { y = inside.yMax, height = outside.yMax - inside.yMax }, matrix);
        Put(room[8..], inside with { x = outside.x, width = inside.x - outside.x }, matrix);
        Put(room[12..], inside with { x = inside.xMax, width = outside.xMax - inside.xMax }, matrix);

        void Put(Span<PlateVertex> quad, Rect piece, in Matrix4x4 matrix)
        {
            for (var i = 0; i < 4; i++)
            {
                var point = new Vector2(i is 1 or 2 ? piece.xMax : piece.x, i > 1 ? piece.yMax : piece.y);
                var (onCanvas, fromMiddle) = (Vector2.Transform(point, matrix), point - area.center);
                quad[i] = model with { corner = new(onCanvas, fromMiddle.X, fromMiddle.Y) };
            }
        }
    }
}
