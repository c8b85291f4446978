using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>A hole in the dark. The picture is its rim, with round ends; all around it is as dark as the rim's colour, also beside the screen.</summary>
public sealed class Spotlight : Picture
{
    const float FAR = 6000;

    /// <summary>How much is lit around a place.</summary>
    public float radius { get; set; } = 144;

    /// <summary>Lights two places of the canvas and the way between them.</summary>
    public void Hold(Vector3 from, Vector3 to)
    {
        var way = from - to;
        rectTransform.size = new(way.Length() + 2 * radius, 2 * radius);
        rectTransform.position = (from + to) / 2;
        rectTransform.localEulerAngles = new(0, 0, MathF.Atan2(way.Y, way.X) * Maths.RAD_TO_DEG);
        borderScale = 2 * radius / (sprite?.part.height ?? 1);
    }

    internal override void Draw(CanvasPainter painter, in Look look)
    {
        base.Draw(painter, look);
        var (hole, matrix) = (rectTransform.rect, FindMatrix(look));
        // The hole breathes, and may lie aslant. Further away the dark stays as it is, and is not drawn anew.
        var near = Patches.Widen(CanvasPainter.Enclose(hole, matrix));
        var inside = look with { clip = look.clip.Intersect(near) };
        // As far on the canvas however large it is, or its dark sides would seem to move while it only breathes.
        var reach = (near.width + near.height) / new Vector2(matrix.M11, matrix.M12).Length();
        for (var side = 0; side < 4; side++)
        {
            painter.AddArea(inside, FindSide(hole, side, reach), matrix, shownColor);
            painter.AddArea(look with { clip = look.clip.Intersect(FindSide(near, side, FAR)) }, look.clip, Matrix4x4.Identity, shownColor);
        }
    }

    internal override void DrawBeside(CanvasPainter painter, in Look look) => painter.AddArea(look, look.clip, Matrix4x4.Identity, shownColor);

    /// <summary>All that lies above a place, below it, or beside it.</summary>
    static Rect FindSide(Rect place, int side, float reach) => side switch
    {
        0 => new(place.x - reach, place.yMax, place.width + 2 * reach, reach),
        1 => new(place.x - reach, place.y - reach, place.width + 2 * reach, reach),
        2 => new(place.x - reach, place.y, reach, place.height),
        _ => new(place.xMax, place.y, reach, place.height),
    };
}
