/*
 * Paints a table of named shapes into one square texture, a cell for each, and tells where in it a
 * name lies. Each shape is a function from a point to whiteness and opacity; most build on helpers
 * that measure how deep the point lies inside an outline, positive within, which Edge turns into
 * opacity. Draw runs when the texture is first asked for, while Find needs only the table. Both
 * work out the cell from a shape's index, so their arithmetic must agree.
 */
using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>The shapes of particles, worked out once at the start: sharp enough for any of them, and no files.</summary>
static class ParticleAtlas
{
    const int CELL = 128;
    const int COLUMNS = 4;
    const int SIZE = CELL * COLUMNS;
    const float TAU = MathF.Tau;

    /// <summary>Answers for a point in a square from -1 to 1 how white it is and how opaque.</summary>
    delegate Vector2 Shape(Vector2 point);

    static Texture? m_texture;

    /// <summary>
    /// The order decides the cell, row by row. Sixteen shapes fill the four by four cells, so one
    /// more needs a larger COLUMNS, or Draw would write past the pixels.
    /// </summary>
    static readonly (string name, Shape draw)[] SHAPES =
    [
        ("soft", static p => White(MathF.Pow(Rest(p.Length()), 2))),
        ("ball", static p => new(0.82f + 0.18f * Edge(0.35f - (p - new Vector2(-0.28f, 0.32f)).Length(), 0.3f), Edge(0.9f - p.Length()))),
        ("star", static p => White(Edge(GetStar(p, 5, 0.5f)))),
        ("glint", static p => White(GetGlint(p) + 0.7f * GetGlint(Turn(p, TAU / 8) * 1.9f))),
        ("ring", static p => White(MathF.Pow(Rest(MathF.Abs(p.Length() - 0.82f) / 0.14f), 1.5f))),
        ("smoke", GetSmoke),
        ("streak", static p => White(MathF.Pow(Rest(MathF.Abs(p.Y) / 0.3f), 1.6f) * Rest(MathF.Abs(p.X)))),
        ("paper", static p => White(Edge(GetBox(p, new(0.8f, 0.52f), 0.1f)))),
        ("heart", static p => White(Edge(GetHeart(p)))),
        ("rays", static p => White(MathF.Pow(Rest(p.Length()), 1.2f) * (0.35f + 0.65f * MathF.Pow(0.5f + 0.5f * MathF.Cos(MathF.Atan2(p.Y, p.X) * 10), 2)))),
        ("bubble", static p => White(Edge(0.92f - p.Length()) * (0.12f + 0.75f * MathF.Pow(MathF.Min(1, p.Length() / 0.9f), 5)) + Edge(0.16f - (p - new Vector2(-0.35f, 0.4f)).Length(), 0.08f))),
        ("shard", static p => new(p.X + p.Y > 0 ? 1 : 0.8f, Edge(GetStar(p, 3, 0.36f)))),
        ("snow", GetSnow),
        ("bolt", GetBolt),
        ("leaf", static p => new(MathF.Abs(p.Y) < 0.05f ? 0.75f : 1, Edge(0.45f - MathF.Abs(p.Y) - 0.5f * p.X * p.X))),
        ("coin", static p => new(MathF.Abs(p.Length() - 0.66f) < 0.06f || GetStar(p * 2, 5, 0.5f) > 0 ? 0.78f : 1, Edge(0.9f - p.Length()))),
    ];

    internal static Texture texture => m_texture ??= Draw();

    /// <summary>The part of the texture, 0 to 1 across it.</summary>
    internal static Rect Find(string name)
    {
        var index = Array.FindIndex(SHAPES, shape => shape.name == name);
        if (index < 0)
            throw new InvalidDataException($"There is no sprite \"{name}\", only {string.Join(", ", SHAPES.Select(static s => s.name))}.");
        // "smoke" has index 5, so column 1 and row 1: its part starts at 0.25, 0.25 and is 0.25
        // wide and high.
        return new((float)(index % COLUMNS) / COLUMNS, (float)(index / COLUMNS) / COLUMNS, 1f / COLUMNS, 1f / COLUMNS);
    }

    static Texture Draw()
    {
        var texture = new Texture(SIZE, SIZE);
        var pixels = texture.GetPixels();
        // Shapes can be painted at the same time because each writes only to its own cell.
        Parallel.For(0, SHAPES.Length, i =>
        {
            // Index of the cell's first pixel. For shape 5 that is 128 rows of 512 and 128 more,
            // 65664.
            var corner = i / COLUMNS * CELL * SIZE + i % COLUMNS * CELL;
            for (var y = 0; y < CELL; y++)
            {
                for (var x = 0; x < CELL; x++)
                {
                    // A free edge, or neighbours would show where the sprite is drawn small.
                    var point = (new Vector2(x, y) + new Vector2(0.5f - CELL / 2)) / (CELL / 2 - 4);
                    // Pixel 0 lies at -63.5 / 60, about -1.06, and pixel 4 at -0.99, so four
                    // pixels on every side stay clear whatever the shape answers there.
                    var (white, alpha) = SHAPES[i].draw(point) is var v && MathF.Max(MathF.Abs(point.X), MathF.Abs(point.Y)) < 1 ? (v.X, v.Y) : (1, 0);
                    pixels[corner + y * SIZE + x] = new Color(white, white, white, alpha);
                }
            }
        });
        return texture;
    }

    static Vector2 White(float alpha) => new(1, alpha);
    /// <summary>
    /// Falls from 1 at zero to 0 at one and stays there, which keeps the powers taken of it from
    /// getting a negative base.
    /// </summary>
    static float Rest(float value) => MathF.Max(0, 1 - value);

    /// <summary>A smooth edge of about a pixel and a half.</summary>
    static float Edge(float inside, float width = 0.03f) => Math.Clamp(inside / width + 0.5f, 0, 1);

    /// <summary>
    /// Counter-clockwise, with y up.
    /// </summary>
    static Vector2 Turn(Vector2 p, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle);
        return new(p.X * cos - p.Y * sin, p.X * sin + p.Y * cos);
    }

    /// <summary>How deep a point lies in a star with its tip up, about.</summary>
    static float GetStar(Vector2 p, int tips, float inner)
    {
        var sector = TAU / tips;
        // Folds all tips onto one half of a single tip: the angle is counted from straight up, and
        // with 5 tips it ends between 0 and 36 degrees.
        var angle = MathF.Abs(Maths.Repeat(MathF.Atan2(p.X, p.Y) + sector / 2, sector) - sector / 2);
        var (sin, cos) = MathF.SinCos(angle);
        var q = new Vector2(cos, sin) * p.Length();
        var (tip, dent) = (new Vector2(0.95f, 0), new Vector2(MathF.Cos(sector / 2), MathF.Sin(sector / 2)) * 0.95f * inner);
        var edge = Vector2.Normalize(dent - tip);
        // Distance from the line through tip and dent, positive on the side of the centre. It is
        // the line and not the piece between them, hence only about right beyond the tip.
        return (q.Y - tip.Y) * edge.X - (q.X - tip.X) * edge.Y;
    }

    static float GetGlint(Vector2 p)
    {
        // Below 1 inside a four-pointed star: it reaches 1 along an axis, but on the diagonal only
        // 0.25 each way, where both roots are 0.5.
        var across = MathF.Sqrt(MathF.Abs(p.X)) + MathF.Sqrt(MathF.Abs(p.Y));
        return MathF.Pow(Rest(across), 1.3f) * 1.6f;
    }

    static float GetBox(Vector2 p, Vector2 half, float radius)
    {
        var d = Vector2.Abs(p) - half + new Vector2(radius);
        // The first part rounds the corners outside, the second counts depth inside. For the
        // paper's 0.8 by 0.52 the centre gives 0.1 + 0.42 = 0.52, the way to the nearest edge.
        return radius - Vector2.Max(d, Vector2.Zero).Length() - MathF.Min(MathF.Max(d.X, d.Y), 0);
    }

    static float GetHeart(Vector2 p)
    {
        p = new(MathF.Abs(p.X) * 1.15f, p.Y * 1.15f + 0.12f);
        // Lowers the point more the further it is from the middle line, which lifts the sides of a
        // circle into two lobes and leaves a notch between them.
        var top = p.Y - MathF.Sqrt(p.X) * 0.62f;
        return (0.86f - MathF.Sqrt(p.X * p.X + top * top * 1.2f)) * 0.7f;
    }

    static Vector2 GetSmoke(Vector2 p)
    {
        var (density, light) = (0f, 0f);
        for (var i = 0; i < 7; i++)
        {
            // One ball in the middle and six around it; the i * i, in radians, and the changing
            // distance make the ring uneven.
            var middle = i == 0 ? Vector2.Zero : Turn(new(0.42f, 0), i * TAU / 6 + i * i) * (0.9f + 0.1f * (i % 3));
            var ball = Rest((p - middle).LengthSquared() / 0.22f);
            density += ball;
            light += ball * (0.93f + 0.07f * Math.Clamp((p.Y - middle.Y) * 2.5f, -1, 1));
        }
        // Dividing by the density makes the light an average weighted by the balls, from 0.86 to
        // 1. Where no ball reaches there is nothing to divide by.
        return density <= 0 ? White(0) : new(light / density, MathF.Min(1, density * 1.1f));
    }

    static Vector2 GetSnow(Vector2 p)
    {
        var sector = TAU / 6;
        // Folds the six arms onto one along x; the absolute sine below also mirrors its two sides.
        var angle = Maths.Repeat(MathF.Atan2(p.Y, p.X) + sector / 2, sector) - sector / 2;
        var q = new Vector2(MathF.Cos(angle), MathF.Abs(MathF.Sin(angle))) * p.Length();
        var arm = MathF.Min(0.07f - q.Y, 0.9f - q.X);
        var twig = float.NegativeInfinity;
        foreach (var at in (ReadOnlySpan<float>)[0.35f, 0.6f])
        {
            var along = q - new Vector2(at, 0);
            // A twig leaves the arm at about 60 degrees, as 0.87 / 0.5 is the slope of its line.
            // The second term ends it 0.26 from its root.
            twig = MathF.Max(twig, MathF.Min(0.055f - MathF.Abs(along.Y * 0.5f - along.X * 0.87f), 0.26f - along.Length()));
        }
        return White(Edge(MathF.Max(arm, twig)));
    }

    static Vector2 GetBolt(Vector2 p)
    {
        // The middle line leaps at 0.1 and -0.1: between them it runs from -0.22 to 0.22, outside
        // them it starts again from 0. These leaps make the zigzag.
        var middle = p.Y > 0.1f ? 0.3f * (p.Y - 0.1f) : p.Y < -0.1f ? 0.3f * (p.Y + 0.1f) : -2.2f * p.Y;
        var half = 0.2f * (p.Y > 0 ? 1 : 1 + p.Y * 1.05f) + 0.03f;
        return White(Edge(MathF.Min(half - MathF.Abs(p.X - middle), 0.92f - MathF.Abs(p.Y)), 0.05f));
    }
}
