namespace Tumblebox;

/// <summary>Moves its rectangle about its anchor.</summary>
public sealed class TweenAnchoredPosition : Tweener
{
    Vector2 m_originalPosition;

    public Vector2 from { get; set; }
    public Vector2 to { get; set; }

    public override void Animate(float t) => rectTransform.anchoredPosition = new(Easing.Apply(from.X, to.X, t, 1, easingType), Easing.Apply(from.Y, to.Y, t, 1, easingType));

    protected override void CacheOriginalValue() => m_originalPosition = rectTransform.anchoredPosition;
    protected override void RestoreOriginalValue() => rectTransform.anchoredPosition = m_originalPosition;
}
