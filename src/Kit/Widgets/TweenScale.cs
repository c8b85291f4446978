namespace Tumblebox;

public sealed class TweenScale : Tweener
{
    Vector3 m_originalScale;

    public Vector3 from { get; set; } = Vector3.One;
    public Vector3 to { get; set; } = Vector3.One;

    public override void Animate(float t) => transform.localScale = Easing.Apply(from, to, t, 1, easingType);

    protected override void CacheOriginalValue() => m_originalScale = transform.localScale;
    protected override void RestoreOriginalValue() => transform.localScale = m_originalScale;
}
