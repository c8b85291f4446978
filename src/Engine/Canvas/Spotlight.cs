using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>A hole in the dark, with round ends. All around it is as dark as its colour, also beside the screen.</summary>
public sealed class Spotlight : Graphic
{
    const float FAR = 6000;

    /// <summary>Over so much of its radius the dark begins.</summary>
    const float RIM = 0.015f;
    const int CORNERS_OF_AN_END = 24;

    /// <summary>How much is lit around a place.</summary>
    public float radius { get; set; } = 144;

    /// <summary>Lights two places of the canvas and the way between them.</summary>
    public void Hold(Vector3 from, Vector3 to)
    {
        var way = from - to;
        rectTransform.size = new(way.Length() + 2 * radius, 2 * radius);
        rectTransform.position = (from + to) / 2;
        rectTransform.localEulerAngles = new(0, 0, MathF.Atan2(way.Y, way.X) * Maths.RAD_TO_DEG);
    }

    internal override void Draw(CanvasPainter painter, in Look look)
    {
        var (hole, matrix) = (rectTransform.rect, FindMatrix(look));
        // The hole breathes, and may lie aslant. Further away the dark stays as it is, and is not drawn anew.
        var near = Patches.Widen(CanvasPainter.Enclose(hole, matrix));
        // As far on the canvas however large it is, or its dark sides would seem to move while it only breathes.
        var reach = (near.width + near.height) / new Vector2(matrix.M11, matrix.M12).Length();
        DrawRim(painter, look with { clip = look.clip.Intersect(near) }, near, hole, reach, matrix);
        for (var side = 0; side < 4; side++)
            painter.AddArea(look with { clip = look.clip.Intersect(FindSide(near, side)) }, look.clip, Matrix4x4.Identity, shownColor);
    }

    internal override void DrawBeside(CanvasPainter painter, in Look look) => painter.AddArea(look, look.clip, Matrix4x4.Identity, shownColor);

    void DrawRim(CanvasPainter painter, in Look look, Rect near, Rect hole, float reach, Matrix4x4 matrix)
    {
        const int CORNERS = CORNERS_OF_AN_END * 2;
        var room = painter.Add(CanvasPainter.Ink.AREA, 0, look, near, CORNERS * 2);
        var color = look.Premultiply(shownColor);
        var end = hole.height / 2;
        for (var i = 0; i < CORNERS && !room.IsEmpty; i++)
        {
            var next = (i + 1) % CORNERS;
            var (from, to) = (Find(i, end), Find(next, end));
            AddQuad(room, Find(i, end * (1 - RIM)), from, to, Find(next, end * (1 - RIM)), default);
            AddQuad(room[4..], from, Find(i, end + reach), Find(next, end + reach), to, color);
            room = room[8..];
        }

        // Half of them lie around the right end, half around the left.
        Vector2 Find(int corner, float distance)
        {
            var (sin, cos) = MathF.SinCos((corner % CORNERS_OF_AN_END / (CORNERS_OF_AN_END - 1f) - 0.5f) * MathF.PI);
            var place = new Vector2(hole.width / 2 - end + cos * distance, sin * distance);
            return Vector2.Transform(hole.center + (corner < CORNERS_OF_AN_END ? place : -place), matrix);
        }

        void AddQuad(Span<CanvasVertex> quad, Vector2 a, Vector2 b, Vector2 c, Vector2 d, Color32 inside)
        {
            quad[0] = new(a, default, inside, 0, 0);
            quad[1] = new(b, default, color, 0, 0);
            quad[2] = new(c, default, color, 0, 0);
            quad[3] = new(d, default, inside, 0, 0);
        }
    }

    /// <summary>All that lies above a place, below it, or beside it.</summary>
    static Rect FindSide(Rect place, int side) => side switch
    {
        0 => new(place.x - FAR, place.yMax, place.width + 2 * FAR, FAR),
        1 => new(place.x - FAR, place.y - FAR, place.width + 2 * FAR, FAR),
        2 => new(place.x - FAR, place.y, FAR, place.height),
        _ => new(place.xMax, place.y, FAR, place.height),
    };
}
