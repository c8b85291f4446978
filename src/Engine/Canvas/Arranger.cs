using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>Places the children of its rectangle, or makes the rectangle as large as its content. Runs when they are looked at, not when they change.</summary>
public abstract class Arranger : Component
{
    bool m_mustMeasure = true;
    bool m_mustPlace = true;
    bool m_isBusy;
    Vector2 m_measuredFor;
    Vector2 m_placedFor;

    /// <summary>It waits for the end of the frame.</summary>
    internal bool isListed { get; set; }

    /// <summary>Something that the arrangement depends on is different now.</summary>
    public void MarkChanged()
    {
        if (m_isBusy)
            return;
        Layout.Change();
        m_mustMeasure = m_mustPlace = true;
        if (sceneObject == null || sceneObject.transform is not RectTransform rectangle)
            return;
        if (!isListed)
        {
            isListed = true;
            Layout.List(this);
        }
        if (FitsContent(0) || FitsContent(1))
            rectangle.MarkArrangement();
    }

    /// <summary>Whether the rectangle takes the size of its content along an axis, 0 being x and 1 being y.</summary>
    protected internal virtual bool FitsContent(int axis) => false;

    /// <summary>How large the content is along an axis. Asked for x first, so that a height can follow from the width.</summary>
    protected internal virtual float Measure(int axis) => 0;

    /// <summary>Puts the children in their places.</summary>
    protected internal virtual void Arrange() { }

    protected internal override void Enable() => MarkChanged();

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        MarkChanged();
    }

    internal bool MustMeasure(Vector2 size)
    {
        if (!m_mustMeasure && m_measuredFor == size)
            return false;
        m_mustMeasure = false;
        return true;
    }

    internal void Measured(Vector2 size) => m_measuredFor = size;

    internal float MeasureContent(int axis)
    {
        m_isBusy = true;
        try
        {
            return Measure(axis);
        }
        finally
        {
            m_isBusy = false;
        }
    }

    /// <summary>Arranges the children unless they are in their places already. True when it did.</summary>
    internal bool Place()
    {
        var size = rectTransform.settledSize;
        if (m_isBusy || !enabled || !m_mustPlace && m_placedFor == size)
            return false;
        m_mustPlace = false;
        m_placedFor = size;
        m_isBusy = true;
        try
        {
            Arrange();
        }
        finally
        {
            m_isBusy = false;
        }
        return true;
    }
}
