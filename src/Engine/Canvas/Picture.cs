using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>Shows a sprite: whole, with fixed borders, or filled up to an amount. Without a sprite it is a plain area.</summary>
public class Picture : Graphic, IFillable
{
    const int NINE = 9;
    const int ROUND_PIECES = 8;

    static List<Picture>? m_arrivals;

    public enum Kind
    {
        SIMPLE,
        SLICED,
        FILLED_HORIZONTAL,
        FILLED_VERTICAL,

        /// <summary>Clockwise from the top.</summary>
        FILLED_ROUND,

        /// <summary>Fixed borders, as wide as the amount says.</summary>
        SLICED_AND_FILLED,
    }

    public Sprite? sprite
    {
        get;
        set
        {
            field = value;
            if (isActiveAndEnabled)
                Enable();
        }
    }

    public Kind kind { get; set; }

    /// <summary>0 to 1; above 1 shows full, and what is not a number shows nothing.</summary>
    public float fillAmount { get; set; } = 1;

    /// <summary>Fills from the right, from the top, or against the clock.</summary>
    public bool fillsBackwards { get; set; }
    public bool preserveAspect { get; set; }

    /// <summary>Left, bottom, right, top: what keeps its size, in the sprite's pixels. Only asked for when the sprite has none of its own.</summary>
    public Vector4 border { get; set; }

    /// <summary>How large the fixed borders are drawn, in canvas units a pixel.</summary>
    public float borderScale { get; set; } = 1;

    float amount => float.IsNaN(fillAmount) ? 0 : Maths.Clamp01(fillAmount);

    protected internal override void Enable()
    {
        if (sprite != null && App.hasWindow)
            (m_arrivals ??= []).Add(this);
    }

    /// <summary>Has the files of all that came into sight unpacked side by side. What was made and hidden again at once can wait.</summary>
    internal static void ExpectArrivals()
    {
        foreach (var picture in m_arrivals ?? [])
        {
            if (picture.isActiveAndEnabled)
                picture.sprite?.texture.Expect();
        }
        m_arrivals?.Clear();
    }

    internal override void Draw(CanvasPainter painter, in Look look)
    {
        var area = FindArea();
        var matrix = FindMatrix(look);
        if (sprite == null)
        {
            var isFilled = kind is Kind.FILLED_HORIZONTAL or Kind.FILLED_VERTICAL or Kind.SLICED_AND_FILLED;
            painter.AddArea(look, isFilled ? Cut(area, kind == Kind.FILLED_VERTICAL ? 1 : 0) : area, matrix, shownColor);
            return;
        }
        var part = PictureQuads.PartOf(sprite);
        switch (kind)
        {
            case Kind.SLICED:
                DrawSlices(painter, look, sprite, area, part, matrix);
                break;
            case Kind.SLICED_AND_FILLED:
                if (amount > 0)
                    DrawSlices(painter, look, sprite, Cut(area, 0), part, matrix);
                break;
            case Kind.FILLED_HORIZONTAL or Kind.FILLED_VERTICAL:
                var axis = kind == Kind.FILLED_HORIZONTAL ? 0 : 1;
                new PictureQuads(painter, look, sprite.texture, matrix, area, 1, shownColor).Add(Cut(area, axis), Cut(part, axis));
                break;
            case Kind.FILLED_ROUND when amount < 1:
                DrawRound(new(painter, look, sprite.texture, matrix, area, ROUND_PIECES, shownColor), area, part);
                break;
            default:
                PictureQuads.Draw(painter, look, sprite.texture, matrix, area, part, shownColor);
                break;
        }
    }

    Rect FindArea()
    {
        var area = rectTransform.rect;
        if (!preserveAspect || sprite == null || sprite.part.width <= 0 || sprite.part.height <= 0)
            return area;
        return area.Fit(sprite.part.size);
    }

    Rect Cut(Rect whole, int axis)
    {
        var (min, max) = (whole.position, new Vector2(whole.xMax, whole.yMax));
        var length = whole.size[axis] * amount;
        if (fillsBackwards)
            min[axis] = max[axis] - length;
        else
            max[axis] = min[axis] + length;
        return Rect.FromCorners(min, max);
    }

    void DrawSlices(CanvasPainter painter, in Look look, Sprite sprite, Rect area, Rect part, in Matrix4x4 matrix)
    {
        var fixedPixels = sprite.border == Vector4.Zero ? border : sprite.border;
        var edges = fixedPixels * borderScale;
        // Borders that don't fit side by side share what there is.
        var shrink = new Vector2(
            MathF.Min(1, area.width / MathF.Max(0.01f, edges.X + edges.Z)),
            MathF.Min(1, area.height / MathF.Max(0.01f, edges.Y + edges.W)));
        var texel = part.size / Vector2.Max(Vector2.One, sprite.part.size);
        Span<float> xs = [area.x, area.x + edges.X * shrink.X, area.xMax - edges.Z * shrink.X, area.xMax];
        Span<float> ys = [area.y, area.y + edges.Y * shrink.Y, area.yMax - edges.W * shrink.Y, area.yMax];
        Span<float> us = [part.x, part.x + fixedPixels.X * texel.X, part.xMax - fixedPixels.Z * texel.X, part.xMax];
        Span<float> vs = [part.y, part.y + fixedPixels.Y * texel.Y, part.yMax - fixedPixels.W * texel.Y, part.yMax];
        var quads = new PictureQuads(painter, look, sprite.texture, matrix, area, NINE, shownColor);
        for (var i = 0; i < NINE; i++)
        {
            var (x, y) = (i % 3, i / 3);
            quads.Add(Rect.FromCorners(new(xs[x], ys[y]), new(xs[x + 1], ys[y + 1])), Rect.FromCorners(new(us[x], vs[y]), new(us[x + 1], vs[y + 1])));
        }
    }

    /// <summary>A pie that grows by eighths, each a triangle between the middle and the rectangle's edge.</summary>
    void DrawRound(PictureQuads quads, Rect area, Rect part)
    {
        var turn = amount * ROUND_PIECES;
        for (var i = 0; i < turn; i++)
        {
            var from = PointAt(i);
            var to = PointAt(MathF.Min(i + 1, turn));
            quads.Add(area.center, In(area, from), In(area, to), In(area, to), part.center, In(part, from), In(part, to), In(part, to));
        }

        static Vector2 In(Rect whole, Vector2 point) => whole.center + whole.size * point;
    }

    /// <summary>On the edge of a square of size 1 around zero, so many eighths of a turn from the top.</summary>
    Vector2 PointAt(float eighths)
    {
        var (sin, cos) = MathF.SinCos(eighths * MathF.Tau / ROUND_PIECES);
        var point = new Vector2(fillsBackwards ? -sin : sin, cos);
        return point * (0.5f / MathF.Max(MathF.Abs(sin), MathF.Abs(cos)));
    }
}
