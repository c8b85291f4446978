using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>
/// Soft light, brightest in the middle of its rectangle and gone at the edge. Its colours are only given at some corners: without a graphics card a pixel of
/// a picture costs ten times as much as one between them, and light covers many.
/// </summary>
public sealed class Light : Graphic
{
    const int RAYS = 12;

    // Radians from the middle of a ray. Up to the first it is as bright, at the second it ends.
    const float BRIGHT = 0.1156f;
    const float END = 0.1434f;
    const int SECTORS = 32;

    static readonly float[] DISTANCES = [0, 0.1f, 0.22f, 0.36f, 0.5f, CORE, 0.84f, 1];

    /// <summary>How far the light between the rays reaches.</summary>
    const float CORE = 2 / 3f;

    /// <summary>Rays all around come from a smaller light in their middle.</summary>
    public bool hasRays { get; set; }

    internal override void Draw(CanvasPainter painter, in Look look)
    {
        var (area, matrix) = (rectTransform.rect, FindMatrix(look));
        var rings = DISTANCES.Length - 1;
        var room = painter.Add(CanvasPainter.Ink.AREA, 0, look, CanvasPainter.Enclose(area, matrix), rings * (hasRays ? RAYS * 4 : SECTORS));
        if (room.IsEmpty)
            return;
        var mesh = new Mesh(room, Vector2.Transform(area.center, matrix), Vector2.TransformNormal(new(area.width / 2, 0), matrix), Vector2.TransformNormal(new(0, area.height / 2), matrix), look.Premultiply(shownColor));
        if (hasRays)
        {
            for (var i = 0; i < RAYS; i++)
            {
                var middle = i * MathF.Tau / RAYS;
                mesh.Add(middle - END, 0, middle - BRIGHT, 1);
                mesh.Add(middle - BRIGHT, 1, middle + BRIGHT, 1);
                mesh.Add(middle + BRIGHT, 1, middle + END, 0);
                mesh.Add(middle + END, 0, middle + MathF.Tau / RAYS - END, 0);
            }
        }
        else
        {
            for (var i = 0; i < SECTORS; i++)
                mesh.Add(i * MathF.Tau / SECTORS, -1, (i + 1) * MathF.Tau / SECTORS, -1);
        }
        mesh.End();
    }

    ref struct Mesh(Span<CanvasVertex> room, Vector2 middle, Vector2 right, Vector2 up, Color32 color)
    {
        Span<CanvasVertex> m_room = room;

        public void Add(float from, float fromRay, float to, float toRay)
        {
            var (a, b) = (Direct(from), Direct(to));
            for (var i = 0; i + 1 < DISTANCES.Length; i++)
            {
                var (inner, outer) = (DISTANCES[i], DISTANCES[i + 1]);
                if (fromRay + toRay == 0 && inner >= CORE)
                    break;
                m_room[0] = new(middle + a * inner, default, Fade(inner, fromRay), 0, 0);
                m_room[1] = new(middle + a * outer, default, Fade(outer, fromRay), 0, 0);
                m_room[2] = new(middle + b * outer, default, Fade(outer, toRay), 0, 0);
                m_room[3] = new(middle + b * inner, default, Fade(inner, toRay), 0, 0);
                m_room = m_room[4..];
            }
        }

        public void End() => m_room.Clear();

        Vector2 Direct(float angle)
        {
            var (sin, cos) = MathF.SinCos(angle);
            return right * cos + up * sin;
        }

        Color32 Fade(float distance, float ray)
        {
            var light = ray < 0 ? MathF.Pow(1 - distance, 1.7f) : ray * MathF.Pow(1 - distance, 1.2f) * 0.8f + MathF.Pow(MathF.Max(0, 1 - distance / CORE), 1.6f) * 0.6f;
            light = MathF.Min(1, light);
            return new((byte)(color.r * light + 0.5f), (byte)(color.g * light + 0.5f), (byte)(color.b * light + 0.5f), (byte)(color.a * light + 0.5f));
        }
    }
}
