using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>
/// A rounded, glossy slab drawn by a shader, sharp at any size: panels, buttons, bars. Its looks are named in
/// the styles; code changes the colours at most.
/// </summary>
public sealed class Plate : Graphic, IFillable
{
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
        var rectangle = rectTransform;
        var area = rectangle.rect;
        var matrix = rectangle.matrix;
        var spread = shadow.a > 0 ? shadowSize : 0;
        var margin = new Vector2(2, 2 + spread * 1.5f) with { X = 2 + spread };
        var bounds = CanvasPainter.Enclose(Rect.FromCorners(area.position - margin, area.position + area.size + margin), matrix);
        var room = painter.AddPlate(look, bounds);
        if (room.IsEmpty)
            return;
        var half = area.size / 2;
        var unitsPerPixel = 1 / MathF.Max(0.001f, painter.pixelsPerUnit * new Vector2(matrix.M11, matrix.M12).Length());
        var shape = new Vector4(half, MathF.Min(radius, MathF.Min(half.X, half.Y)), unitsPerPixel);
        var parts = new Vector4(border.a > 0 ? borderWidth : 0, lip.a > 0 ? lipHeight : 0, gloss, MathF.Max(spread, 0.01f));
        var extra = new Vector2(area.width * (1 - fill), look.alpha * shownColor.a);
        var tone = shownColor with { a = 1 };
        var (upper, lower) = (Shade(look, top * tone), Shade(look, bottom * tone));
        var (edge, thick, dark) = (borderWidth > 0 && border.a > 0 ? Shade(look, border * tone) : default, lipHeight > 0 ? Shade(look, lip * tone) : default, (Color32)shadow);
        for (var i = 0; i < 4; i++)
        {
            var side = new Vector2(i is 1 or 2 ? 1 : -1, i > 1 ? 1 : -1) * (half + margin);
            var corner = new Vector4(Vector2.Transform(area.center + side, matrix), side.X, side.Y);
            room[i] = new(corner, shape, parts, extra, upper, lower, edge, thick, dark);
        }
    }

    static Color32 Shade(in Look look, Color color) => look.Shade(color);
}
