namespace Tumblebox;

/// <summary>Chooses a range with two handles. A drag between them moves both; one up or down is left to the list around it.</summary>
public sealed class MinMaxSlider : Component, IPointerDrag, IDragChooser
{
    public enum DragState { BOTH, MIN, MAX }

    public readonly record struct MinMaxValues(float minValue, float maxValue, float minLimit, float maxLimit)
    {
        public static MinMaxValues DEFUALT => new(25, 75, 0, 100);

        public override string ToString() =>
            FormattableString.Invariant($"Values(min:{minValue}, max:{maxValue}) | Limits(min:{minLimit}, max:{maxLimit})");
    }

    public delegate void SliderEvent(float minValue, float maxValue);

    /// <summary>As a share of the track: what rounding may leave between handles that lie on each other.</summary>
    const float TOGETHER = 0.001f;

    float m_dragStartPosition;
    float m_dragStartMinValue01;
    float m_dragStartMaxValue01;
    DragState m_dragState;

    public event SliderEvent? OnValueChanged;

    /// <summary>The track; the own rectangle when not given.</summary>
    public RectTransform? sliderBounds { get; set; }
    public RectTransform? minHandle { get; set; }
    public RectTransform? maxHandle { get; set; }

    /// <summary>Stretched between the handles.</summary>
    public RectTransform? middleGraphic { get; set; }
    public Label? minText { get; set; }
    public Label? maxText { get; set; }
    public float minLimit { get; set; } = MinMaxValues.DEFUALT.minLimit;
    public float maxLimit { get; set; } = MinMaxValues.DEFUALT.maxLimit;
    public bool wholeNumbers { get; set; }
    public float minValue { get; set; } = MinMaxValues.DEFUALT.minValue;
    public float maxValue { get; set; } = MinMaxValues.DEFUALT.maxValue;

    public MinMaxValues Values => new(minValue, maxValue, minLimit, maxLimit);

    RectTransform track => sliderBounds == null ? rectTransform : sliderBounds;

    public void SetValues(MinMaxValues values) => SetValues(values.minValue, values.maxValue, values.minLimit, values.maxLimit);
    public void SetValues(float minValue, float maxValue) => SetValues(minValue, maxValue, minLimit, maxLimit);
    public void SetValuesWithoutNotify(float minValue, float maxValue) => SetValues(minValue, maxValue, minLimit, maxLimit, false);

    /// <summary>Values may lie outside the limits; only their handles stop there.</summary>
    public void SetValues(float minValue, float maxValue, float minLimit, float maxLimit, bool notify = true)
    {
        (this.minValue, this.maxValue) = (Snap(minValue), Snap(maxValue));
        SetLimits(minLimit, maxLimit);
        Place(minHandle, 0, this.minValue);
        Place(maxHandle, 1, this.maxValue);
        SetText(minText, this.minValue);
        SetText(maxText, this.maxValue);
        if (middleGraphic != null && minHandle != null && maxHandle != null)
        {
            (middleGraphic.anchorMin, middleGraphic.anchorMax) = (Vector2.Zero, Vector2.One);
            middleGraphic.offsetMin = new(minHandle.anchoredPosition.X, 0);
            middleGraphic.offsetMax = new(maxHandle.anchoredPosition.X, 0);
        }
        if (notify)
            Events.Raise(OnValueChanged, handler => handler(this.minValue, this.maxValue));
    }

    /// <summary>The values and the handles stay as they are.</summary>
    public void SetLimits(float minLimit, float maxLimit) => (this.minLimit, this.maxLimit) = (Snap(minLimit), Snap(maxLimit));

    bool IDragChooser.WantsDrag(Vector2 direction) => MathF.Abs(direction.X) >= MathF.Abs(direction.Y);

    void IPointerDrag.DragStart(PointerEvent e)
    {
        if (minHandle == null || maxHandle == null)
            return;
        // Where the finger went down is what it aimed at.
        m_dragStartPosition = e.pressPosition.X;
        m_dragStartMinValue01 = Value01(minHandle.position.X);
        m_dragStartMaxValue01 = Value01(maxHandle.position.X);
        // Handles that lie on each other can only be pulled apart: the way says which one is meant.
        var isTogether = m_dragStartMaxValue01 - m_dragStartMinValue01 < TOGETHER && IsInside(minHandle, m_dragStartPosition);
        m_dragState =
            isTogether ? e.position.X < m_dragStartPosition ? DragState.MIN : DragState.MAX :
            m_dragStartPosition < minHandle.position.X || IsInside(minHandle, m_dragStartPosition) ? DragState.MIN :
            m_dragStartPosition > maxHandle.position.X || IsInside(maxHandle, m_dragStartPosition) ? DragState.MAX : DragState.BOTH;
        if (m_dragState != DragState.BOTH)
            (m_dragState == DragState.MIN ? minHandle : maxHandle).SetAsLastSibling();
        Follow(e);
    }

    void IPointerDrag.Drag(PointerEvent e) => Follow(e);

    /// <summary>Of two handles that lie on each other at an end, the one that can leave it is on top.</summary>
    void IPointerDrag.DragEnd(PointerEvent e)
    {
        if (minHandle == null || maxHandle == null)
            return;
        if (Value01(maxHandle.position.X) < TOGETHER)
            maxHandle.SetAsLastSibling();
        else if (Value01(minHandle.position.X) > 1 - TOGETHER)
            minHandle.SetAsLastSibling();
    }

    protected override void Wake() => SetValuesWithoutNotify(minValue, maxValue);

    void Follow(PointerEvent e)
    {
        if (minHandle == null || maxHandle == null)
            return;
        var (min, max) = (Value01(minHandle.position.X), Value01(maxHandle.position.X));
        var pointer = Value01(e.position.X);
        var way = (e.position.X - m_dragStartPosition) / Utils.GetWorldSpaceRect(track).width;
        (min, max) = m_dragState switch
        {
            DragState.MIN => (MathF.Min(pointer, max), max),
            DragState.MAX => (min, MathF.Max(pointer, min)),
            _ => (Maths.Clamp01(m_dragStartMinValue01 + way), Maths.Clamp01(m_dragStartMaxValue01 + way)),
        };
        SetValues(Maths.Lerp(minLimit, maxLimit, min), Maths.Lerp(minLimit, maxLimit, max));
    }

    float Snap(float value) => wholeNumbers ? MathF.Round(value) : value;

    /// <summary>How far along the track a place on the screen is.</summary>
    float Value01(float x)
    {
        var area = Utils.GetWorldSpaceRect(track);
        return Maths.InverseLerp(area.xMin, area.xMax, x);
    }

    void Place(RectTransform? handle, int end, float value)
    {
        if (handle == null)
            return;
        handle.anchorMin = handle.anchorMax = new(end, 0.5f);
        handle.pivot = new(0.5f);
        var area = Utils.GetWorldSpaceRect(track);
        handle.position = new(Maths.Lerp(area.xMin, area.xMax, Maths.InverseLerp(minLimit, maxLimit, value)), area.center.Y, 0);
    }

    static bool IsInside(RectTransform handle, float x)
    {
        var area = Utils.GetWorldSpaceRect(handle);
        return x > area.xMin && x < area.xMax;
    }

    static void SetText(Label? label, float value)
    {
        if (label != null)
            label.text = $"{(int)MathF.Round(value)}";
    }
}
