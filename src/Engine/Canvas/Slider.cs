/*
 * Turns a tap or drag into a value between two ends and shows it by a fill, a handle or both.
 * Pointer events go through Follow to the value property, which stores by Set and raises
 * OnChanged. Set is shared by the setters of the ends, the value and both parts, so whichever
 * comes last, the picture fits all of them.
 */
using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>A value between two ends, set by tapping on its rectangle or dragging along it.</summary>
public sealed class Slider : Pressable, IPointerClick, IPointerDrag, IDragChooser
{
    float m_min;
    float m_max = 1;
    float m_value;
    RectTransform? m_fill;
    RectTransform? m_handle;

    public event Action<float>? OnChanged;

    public float min { get => m_min; set => Set(ref m_min, value); }
    public float max { get => m_max; set => Set(ref m_max, value); }
    public bool wholeNumbers { get; set; }

    /// <summary>Shows the share by its fill if it has one, else by its width.</summary>
    public RectTransform? fill { get => m_fill; set => Set(ref m_fill, value); }

    /// <summary>Its anchors move along its parent.</summary>
    public RectTransform? handle { get => m_handle; set => Set(ref m_handle, value); }

    public float value
    {
        get => m_value;
        set
        {
            // An equal value raises nothing, so a listener may write it back without starting a
            // loop.
            if (m_value == value)
                return;
            SetSilently(value);
            Events.Raise(OnChanged, m_value);
        }
    }

    /// <summary>Exactly this value: only what the player drags snaps to whole numbers.</summary>
    public void SetSilently(float value) => Set(ref m_value, value);

    public bool WantsDrag(Vector2 direction) => MathF.Abs(direction.X) >= MathF.Abs(direction.Y);

    void IPointerClick.PointerClick(PointerEvent e) => Follow(e);
    void IPointerDrag.DragStart(PointerEvent e) => Follow(e);
    void IPointerDrag.Drag(PointerEvent e) => Follow(e);
    void IPointerDrag.DragEnd(PointerEvent e) { }

    void Follow(PointerEvent e)
    {
        // The handle's anchors count along its parent, so the finger is measured there too.
        var track = m_handle != null && m_handle.parent is RectTransform parent ? parent : rectTransform;
        if (!isUsable || !track.TryToLocal(e.position, out var point))
            return;
        var area = track.rect;
        var share = Maths.InverseLerp(area.x, area.xMax, point.X);
        var wanted = m_min + (m_max - m_min) * share;
        // With ends 0 and 10, a share of 0.26 gives 2.6, or 3 in whole numbers. Halves go to the
        // even neighbour: 2.5 becomes 2.
        value = wholeNumbers ? MathF.Round(wanted) : wanted;
    }

    /// <summary>
    /// The field must be written first, as the share is worked out from the fields. The value
    /// itself is not limited to the ends.
    /// </summary>
    void Set<T>(ref T field, T value)
    {
        field = value;
        var share = Maths.InverseLerp(m_min, m_max, m_value);
        if (m_fill != null)
        {
            var fillable = m_fill.Get<IFillable>();
            if (fillable.Exists())
                fillable.fillAmount = share;
            else
                m_fill.anchorMax = m_fill.anchorMax with { X = share };
        }
        if (m_handle == null)
            return;
        m_handle.anchorMin = m_handle.anchorMin with { X = share };
        m_handle.anchorMax = m_handle.anchorMax with { X = share };
    }
}
