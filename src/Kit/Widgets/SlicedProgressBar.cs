namespace Tumblebox;

/// <summary>A bar that grows by its size, so that its round ends stay round.</summary>
public sealed class SlicedProgressBar : Component
{
    public enum FillDirection { LEFT_TO_RIGHT, RIGHT_TO_LEFT, TOP_TO_BOTTOM, BOTTOM_TO_TOP }

    Graphic? m_image;
    Vector2 m_originalSize;
    float m_fill;

    public FillDirection fillDirection { get; set; }

    /// <summary>0 to 1.</summary>
    public float initialFill { get; set; }

    /// <summary>The shortest it gets.</summary>
    public float minimumSize { get; set; }

    public float fillAmount
    {
        get => m_fill;
        set
        {
            Init();
            m_fill = Maths.Clamp01(value);
            var axis = fillDirection is FillDirection.LEFT_TO_RIGHT or FillDirection.RIGHT_TO_LEFT ? 0 : 1;
            var pivot = rectTransform.pivot;
            pivot[axis] = fillDirection is FillDirection.LEFT_TO_RIGHT or FillDirection.BOTTOM_TO_TOP ? 0 : 1;
            MovePivot(pivot);
            var size = m_originalSize;
            size[axis] = MathF.Max(minimumSize, size[axis] * m_fill);
            rectTransform.size = size;
        }
    }

    public void SetAlpha(float alpha)
    {
        Init();
        Utils.SetAlpha(m_image, alpha);
    }

    protected override void Wake()
    {
        if (m_image == null)
            fillAmount = initialFill;
    }

    void Init()
    {
        if (m_image != null)
            return;
        m_image = Get<Graphic>();
        if (m_image is not (Plate or Picture { kind: Picture.Kind.SLICED }))
            Log.Error("This component only works on sliced images");
        m_originalSize = rectTransform.size;
    }

    /// <summary>The bar stays where it is on the screen.</summary>
    void MovePivot(Vector2 pivot)
    {
        var way = new Vector3((pivot - rectTransform.pivot) * rectTransform.size, 0) * rectTransform.localScale;
        var place = rectTransform.localPosition + Vector3.Transform(way, rectTransform.localRotation);
        rectTransform.pivot = pivot;
        rectTransform.localPosition = place;
    }
}
