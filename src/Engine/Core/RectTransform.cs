using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>
/// A rectangle on the canvas. Its corners hang on four anchors in the parent's rectangle (0 to 1 across it), so it grows
/// and moves with the parent.
/// </summary>
public sealed class RectTransform : Transform
{
    Vector2 m_anchorMin = new(0.5f);
    Vector2 m_anchorMax = new(0.5f);
    Vector2 m_pivot = new(0.5f);
    Vector2 m_anchoredPosition;
    Vector2 m_sizeDelta = new(100);
    float m_depth;

    internal RectTransform(SceneObject owner) : base(owner) { }

    public Vector2 anchorMin { get => m_anchorMin; set => Set(ref m_anchorMin, value); }
    public Vector2 anchorMax { get => m_anchorMax; set => Set(ref m_anchorMax, value); }

    /// <summary>The point (0 to 1 across the rectangle) that position, rotation and scale are about.</summary>
    public Vector2 pivot { get => m_pivot; set => Set(ref m_pivot, value); }

    /// <summary>From the anchors' reference point to the pivot.</summary>
    public Vector2 anchoredPosition { get => m_anchoredPosition; set => Set(ref m_anchoredPosition, value); }

    /// <summary>How much larger the rectangle is than the space between its anchors.</summary>
    public Vector2 sizeDelta { get => m_sizeDelta; set => Set(ref m_sizeDelta, value); }

    /// <summary>From the lower left anchor to the lower left corner.</summary>
    public Vector2 offsetMin
    {
        get => m_anchoredPosition - m_sizeDelta * m_pivot;
        set
        {
            var change = value - offsetMin;
            sizeDelta -= change;
            anchoredPosition += change * (Vector2.One - m_pivot);
        }
    }

    /// <summary>From the upper right anchor to the upper right corner.</summary>
    public Vector2 offsetMax
    {
        get => m_anchoredPosition + m_sizeDelta * (Vector2.One - m_pivot);
        set
        {
            var change = value - offsetMax;
            sizeDelta += change;
            anchoredPosition += change * m_pivot;
        }
    }

    /// <summary>The rectangle in its own space, the pivot being (0, 0).</summary>
    public Rect rect
    {
        get
        {
            var size = this.size;
            return new(-m_pivot.X * size.X, -m_pivot.Y * size.Y, size.X, size.Y);
        }
    }

    public Vector2 size
    {
        get => ParentSize * (m_anchorMax - m_anchorMin) + m_sizeDelta;
        set => sizeDelta = value - ParentSize * (m_anchorMax - m_anchorMin);
    }

    public override Vector3 localPosition
    {
        get => new(AnchorPoint + m_anchoredPosition, m_depth);
        set
        {
            m_depth = value.Z;
            anchoredPosition = new Vector2(value.X, value.Y) - AnchorPoint;
        }
    }

    /// <summary>The corners in canvas units: lower left, upper left, upper right, lower right.</summary>
    public void GetCorners(Span<Vector3> corners)
    {
        var r = rect;
        corners[0] = ToWorld(new(r.xMin, r.yMin, 0));
        corners[1] = ToWorld(new(r.xMin, r.yMax, 0));
        corners[2] = ToWorld(new(r.xMax, r.yMax, 0));
        corners[3] = ToWorld(new(r.xMax, r.yMin, 0));
    }

    /// <summary>Whether a point on the screen lies on the rectangle.</summary>
    public bool Contains(Vector2 screenPoint)
    {
        var local = ToLocal(new(screenPoint, 0));
        return rect.Contains(new(local.X, local.Y));
    }

    Vector2 ParentSize => m_parent is RectTransform parent ? parent.size : Vector2.Zero;

    Vector2 AnchorPoint => m_parent is RectTransform parent
        ? parent.rect.position + parent.size * (m_anchorMin + (m_anchorMax - m_anchorMin) * m_pivot)
        : Vector2.Zero;

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        MarkMoved();
        MarkArrangement();
    }
}
