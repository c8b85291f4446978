namespace Tumblebox.Engine;

/// <summary>Makes the rectangle as large as the text of the label beside it.</summary>
public sealed class ContentSize : Arranger
{
    bool m_fitsWidth;
    bool m_fitsHeight = true;
    float m_mostWidth;

    public bool fitsWidth { get => m_fitsWidth; set => Set(ref m_fitsWidth, value); }
    public bool fitsHeight { get => m_fitsHeight; set => Set(ref m_fitsHeight, value); }

    /// <summary>From here on the text wraps; 0 for never.</summary>
    public float mostWidth { get => m_mostWidth; set => Set(ref m_mostWidth, value); }

    protected internal override bool FitsContent(int axis) => axis == 0 ? m_fitsWidth : m_fitsHeight;

    protected internal override float Measure(int axis)
    {
        var label = Get<Label>();
        if (label == null)
            return rectTransform.settledSize[axis];
        if (axis == 1)
            return label.MeasureHeight(rectTransform.settledSize.X);
        var width = label.preferredWidth;
        return m_mostWidth > 0 ? MathF.Min(width, m_mostWidth) : width;
    }
}
