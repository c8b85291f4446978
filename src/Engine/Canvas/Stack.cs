using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>Puts the active children in a row, from the left, or in a column, from the top.</summary>
public sealed class Stack : Arranger
{
    bool m_vertical;
    float m_spacing;
    Vector4 m_padding;
    Vector2 m_align = new(0.5f);
    bool m_fitsContent;
    bool m_stretchesAcross;

    public bool vertical { get => m_vertical; set => Set(ref m_vertical, value); }
    public float spacing { get => m_spacing; set => Set(ref m_spacing, value); }

    /// <summary>Left, bottom, right, top.</summary>
    public Vector4 padding { get => m_padding; set => Set(ref m_padding, value); }

    /// <summary>Where the children go when there is room left, 0 to 1 along each axis.</summary>
    public Vector2 align { get => m_align; set => Set(ref m_align, value); }

    /// <summary>Its own rectangle becomes as large as the children need, along each axis on which its anchors lie together.</summary>
    public bool fitsContent { get => m_fitsContent; set => Set(ref m_fitsContent, value); }

    /// <summary>Children fill the room across.</summary>
    public bool stretchesAcross { get => m_stretchesAcross; set => Set(ref m_stretchesAcross, value); }

    int along => m_vertical ? 1 : 0;

    protected internal override bool FitsContent(int axis) => m_fitsContent && (axis == along || !m_stretchesAcross);

    protected internal override float Measure(int axis)
    {
        // How high a child is may depend on how wide it is.
        if (axis == along)
            StretchAcross(rectTransform.settledSize);
        float length = 0, widest = 0;
        var count = 0;
        foreach (var child in new ArrangedChildren(rectTransform))
        {
            // One that follows this rectangle across has no say in how wide it is.
            if (axis != along && child.anchorMin[axis] != child.anchorMax[axis])
                continue;
            var size = child.size[axis];
            length += size;
            widest = MathF.Max(widest, size);
            count++;
        }
        var content = axis == along ? length + m_spacing * Math.Max(0, count - 1) : widest;
        return MathF.Max(0, content) + m_padding[axis] + m_padding[axis + 2];
    }

    protected internal override void Arrange()
    {
        var room = rectTransform.rect;
        var (start, end) = (room.position + new Vector2(m_padding.X, m_padding.Y), new Vector2(room.xMax, room.yMax) - new Vector2(m_padding.Z, m_padding.W));
        var across = 1 - along;
        StretchAcross(room.size);
        var length = -m_spacing;
        foreach (var child in new ArrangedChildren(rectTransform))
            length += child.size[along] + m_spacing;
        var left = end[along] - start[along] - MathF.Max(0, length);
        // A column begins at the top, but its alignment counts from the bottom like all others.
        var at = m_vertical ? end.Y - left * (1 - m_align.Y) : start.X + left * m_align.X;
        foreach (var child in new ArrangedChildren(rectTransform))
        {
            var size = child.size;
            var corner = new Vector2();
            corner[across] = start[across] + (end[across] - start[across] - size[across]) * m_align[across];
            corner[along] = m_vertical ? at - size.Y : at;
            child.PlaceAt(corner + size * child.pivot);
            at += m_vertical ? -size.Y - m_spacing : size.X + m_spacing;
        }
    }

    void StretchAcross(Vector2 room)
    {
        if (!m_stretchesAcross)
            return;
        var across = 1 - along;
        foreach (var child in new ArrangedChildren(rectTransform))
        {
            var size = child.size;
            size[across] = MathF.Max(0, room[across] - m_padding[across] - m_padding[across + 2]);
            child.size = size;
        }
    }
}
