namespace Tumblebox;

/// <summary>Fades its object: all that hangs below it if it is a group, else the graphic alone.</summary>
public class TweenAlpha : Tweener
{
    CanvasGroup? m_canvasGroup;
    Graphic? m_graphic;
    bool m_cached;
    float m_originalAlpha;

    public float from { get; set; }
    public float to { get; set; } = 1;

    float alpha
    {
        get
        {
            Find();
            return m_canvasGroup != null ? m_canvasGroup.alpha : m_graphic != null ? m_graphic.opacity : 1;
        }
        set
        {
            Find();
            if (m_canvasGroup != null)
                m_canvasGroup.alpha = value;
            else if (m_graphic != null)
                m_graphic.opacity = value;
        }
    }

    public override void Animate(float t) => alpha = Easing.Apply(from, to, t, 1, easingType);

    protected override void CacheOriginalValue() => m_originalAlpha = alpha;
    protected override void RestoreOriginalValue() => alpha = m_originalAlpha;

    void Find()
    {
        if (m_cached)
            return;
        m_canvasGroup = Get<CanvasGroup>();
        m_graphic = Get<Graphic>();
        m_cached = true;
    }
}
