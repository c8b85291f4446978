using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>Puts the active children in rows of equal cells, from the upper left on. Every child becomes as large as a cell.</summary>
public sealed class Grid : Arranger
{
    Vector2 m_cell = new(100);
    Vector2 m_gaps;
    Vector4 m_padding;
    int m_columns;
    bool m_fitsContent;
    float m_align = 0.5f;
    bool m_centersRest;

    public Vector2 cell { get => m_cell; set => Set(ref m_cell, value); }
    public Vector2 gaps { get => m_gaps; set => Set(ref m_gaps, value); }

    /// <summary>Left, bottom, right, top.</summary>
    public Vector4 padding { get => m_padding; set => Set(ref m_padding, value); }

    /// <summary>0 for as many as there is room for.</summary>
    public int columns { get => m_columns; set => Set(ref m_columns, value); }

    /// <summary>Where the rows go when there is room left, 0 to 1 from the left.</summary>
    public float align { get => m_align; set => Set(ref m_align, value); }

    /// <summary>A last row that isn't full stands in the middle.</summary>
    public bool centersRest { get => m_centersRest; set => Set(ref m_centersRest, value); }

    /// <summary>Its own rectangle becomes as high as the rows need, and with a given number of columns as wide.</summary>
    public bool fitsContent { get => m_fitsContent; set => Set(ref m_fitsContent, value); }

    protected internal override bool FitsContent(int axis) => m_fitsContent && (axis == 1 || m_columns > 0);

    protected internal override float Measure(int axis)
    {
        var cells = axis == 0 ? m_columns : (CountChildren() + FindColumns() - 1) / FindColumns();
        return MathF.Max(0, cells * (m_cell[axis] + m_gaps[axis]) - m_gaps[axis]) + m_padding[axis] + m_padding[axis + 2];
    }

    protected internal override void Arrange()
    {
        var room = rectTransform.rect;
        var columns = FindColumns();
        var used = columns * (m_cell.X + m_gaps.X) - m_gaps.X;
        var left = room.x + m_padding.X + (room.width - m_padding.X - m_padding.Z - used) * m_align;
        var top = room.yMax - m_padding.W;
        var count = m_centersRest ? CountChildren() : 0;
        var rest = count % columns;
        var index = 0;
        foreach (var child in new ArrangedChildren(rectTransform))
        {
            child.size = m_cell;
            if (rest > 0 && index == count - rest)
                left += (columns - rest) * (m_cell.X + m_gaps.X) / 2;
            var corner = new Vector2(left + index % columns * (m_cell.X + m_gaps.X), top - index / columns * (m_cell.Y + m_gaps.Y) - m_cell.Y);
            child.PlaceAt(corner + m_cell * child.pivot);
            index++;
        }
    }

    int FindColumns()
    {
        if (m_columns > 0)
            return m_columns;
        var room = rectTransform.settledSize.X - m_padding.X - m_padding.Z + m_gaps.X;
        return Math.Max(1, (int)((room + 0.01f) / MathF.Max(1, m_cell.X + m_gaps.X)));
    }

    int CountChildren()
    {
        var count = 0;
        foreach (var _ in new ArrangedChildren(rectTransform))
            count++;
        return count;
    }
}
