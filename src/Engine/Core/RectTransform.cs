using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>
/// A rectangle on the canvas. Its corners hang on four anchors in the parent's rectangle (0 to 1 across it), so it grows
/// and moves with the parent. One that begins a canvas is the screen itself.
/// </summary>
public sealed class RectTransform : Transform
{
    const int NO_AXIS = -1;

    Vector2 m_anchorMin = new(0.5f);
    Vector2 m_anchorMax = new(0.5f);
    Vector2 m_pivot = new(0.5f);
    Vector2 m_anchoredPosition;
    Vector2 m_sizeDelta = new(100);
    float m_depth;

    Vector2 m_size;
    int m_settledAt = -1;
    bool m_isSettling;
    int m_measuredAxis = NO_AXIS;
    bool m_isLoopReported;

    int m_knownComponents = -1;
    Arranger? m_arranger;
    bool m_isScreen;

    internal RectTransform(SceneObject owner) : base(owner) { }

    public Vector2 anchorMin { get => m_anchorMin; set => SetShape(ref m_anchorMin, value); }
    public Vector2 anchorMax { get => m_anchorMax; set => SetShape(ref m_anchorMax, value); }

    /// <summary>The point (0 to 1 across the rectangle) that position, rotation and scale are about.</summary>
    public Vector2 pivot { get => m_pivot; set => SetShape(ref m_pivot, value); }

    /// <summary>From the anchors' reference point to the pivot.</summary>
    public Vector2 anchoredPosition
    {
        get
        {
            SettleRectangle();
            return m_anchoredPosition;
        }
        set
        {
            if (m_anchoredPosition == value || !IsNumber(value))
                return;
            m_anchoredPosition = value;
            MarkMoved();
        }
    }

    /// <summary>How much larger the rectangle is than the space between its anchors.</summary>
    public Vector2 sizeDelta
    {
        get
        {
            SettleRectangle();
            return m_sizeDelta;
        }
        set => SetShape(ref m_sizeDelta, value);
    }

    /// <summary>From the lower left anchor to the lower left corner.</summary>
    public Vector2 offsetMin
    {
        get => anchoredPosition - m_sizeDelta * m_pivot;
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
        get => anchoredPosition + m_sizeDelta * (Vector2.One - m_pivot);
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
        get
        {
            SettleRectangle();
            return m_size;
        }
        set => sizeDelta = value - parentSize * (m_anchorMax - m_anchorMin);
    }

    public override Vector3 localPosition
    {
        get
        {
            SettleRectangle();
            return m_isScreen ? new(m_size * m_pivot, 0) : new(anchorPoint + m_anchoredPosition, m_depth);
        }
        set
        {
            if (m_depth != value.Z)
            {
                m_depth = value.Z;
                MarkMoved();
            }
            anchoredPosition = new Vector2(value.X, value.Y) - anchorPoint;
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
    public bool Contains(Vector2 screenPoint) => TryToLocal(screenPoint, out var point) && rect.Contains(point);

    /// <summary>Finds the point of the rectangle that is seen at a point on the screen; there is none while it is squeezed to a line.</summary>
    public bool TryToLocal(Vector2 screenPoint, out Vector2 point)
    {
        var m = matrix;
        var way = screenPoint - new Vector2(m.M41, m.M42);
        var area = m.M11 * m.M22 - m.M12 * m.M21;
        point = new Vector2(way.X * m.M22 - way.Y * m.M21, way.Y * m.M11 - way.X * m.M12) / area;
        return area != 0;
    }

    /// <summary>The size as it was last settled, for whoever is settling it.</summary>
    internal Vector2 settledSize => m_size;

    /// <summary>Puts the pivot somewhere in the parent's own space, without telling the arranger that is doing it.</summary>
    internal void PlaceAt(Vector2 point)
    {
        var place = point - anchorPoint;
        if (m_anchoredPosition == place)
            return;
        m_anchoredPosition = place;
        MarkMoved();
    }

    internal override void MarkArrangement()
    {
        Layout.Change();
        if (m_parent is RectTransform parent)
            parent.MarkContent();
    }

    /// <summary>What the rectangle shows has another size now; matters if it follows its content.</summary>
    internal void MarkContent()
    {
        var arranger = FindArranger();
        if (arranger != null)
            arranger.MarkChanged();
    }

    protected override bool PrepareSettle()
    {
        SettleRectangle();
        return false;
    }

    /// <summary>Makes size and place right: first the ancestors', then the own content's, then where the parent's arranger puts it.</summary>
    internal void SettleRectangle()
    {
        if (m_settledAt == Layout.version || m_isSettling)
            return;
        var parent = m_parent as RectTransform;
        if (!ReferenceEquals(parent, null))
            parent.SettleRectangle();
        m_isSettling = true;
        SettleSize(parent);
        m_isSettling = false;
        if (!ReferenceEquals(parent, null))
        {
            // The parent only wants to know how large this is; it comes to the places later.
            if (parent.m_isSettling)
                return;
            var arranger = parent.FindArranger();
            if (arranger != null && arranger.Place())
                SettleSize(parent);
        }
        m_settledAt = Layout.version;
    }

    void SettleSize(RectTransform? parent)
    {
        var arranger = FindArranger();
        TakeSize(parent);
        if (ReferenceEquals(arranger, null) || !arranger.enabled || !arranger.MustMeasure(m_size))
            return;
        for (var axis = 0; axis < 2; axis++)
        {
            // Where its anchors are apart, the rectangle follows its parent, not its content.
            if (!arranger.FitsContent(axis) || m_anchorMin[axis] != m_anchorMax[axis] || m_isScreen)
                continue;
            m_measuredAxis = axis;
            m_sizeDelta[axis] = arranger.MeasureContent(axis);
            m_measuredAxis = NO_AXIS;
            TakeSize(parent);
        }
        arranger.Measured(m_size);
    }

    void TakeSize(RectTransform? parent)
    {
        var size = m_isScreen ? Display.size : m_sizeDelta;
        if (!ReferenceEquals(parent, null))
        {
            var share = m_anchorMax - m_anchorMin;
            if (parent.m_measuredAxis != NO_AXIS && share[parent.m_measuredAxis] != 0)
            {
                ReportLoop(parent);
                share[parent.m_measuredAxis] = 0;
            }
            size += parent.m_size * share;
        }
        if (size == m_size)
            return;
        m_size = size;
        Layout.Change();
        MarkMoved();
    }

    void ReportLoop(RectTransform parent)
    {
        if (m_isLoopReported)
            return;
        m_isLoopReported = true;
        Log.Error($"The size of {Path(this)} depends on itself: it follows {parent.name}, which follows its content.");

        static string Path(Transform t) => t.m_parent == null ? t.name : $"{Path(t.m_parent)}/{t.name}";
    }

    Vector2 parentSize => m_parent is RectTransform parent ? parent.size : Vector2.Zero;

    Vector2 anchorPoint => m_parent is RectTransform parent
        ? parent.rect.position + parent.size * (m_anchorMin + (m_anchorMax - m_anchorMin) * m_pivot)
        : Vector2.Zero;

    Arranger? FindArranger()
    {
        var components = sceneObject.components;
        if (m_knownComponents == components.Count && (ReferenceEquals(m_arranger, null) || !m_arranger.m_isDestroyed))
            return m_arranger;
        m_knownComponents = components.Count;
        m_arranger = null;
        m_isScreen = false;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i].m_isDestroyed)
                continue;
            if (components[i] is Arranger arranger)
                m_arranger = arranger;
            else if (components[i] is Canvas)
                m_isScreen = m_parent is not RectTransform;
        }
        return m_arranger;
    }

    void SetShape(ref Vector2 field, Vector2 value)
    {
        if (field == value || !IsNumber(value))
            return;
        field = value;
        MarkMoved();
        MarkArrangement();
    }

    // A share of nothing (0/0) must not make a whole screen vanish.
    static bool IsNumber(Vector2 value) => float.IsFinite(value.X) && float.IsFinite(value.Y);
}
