namespace Tumblebox;

/// <summary>Moves its object through the world, or through the space of its parent.</summary>
public sealed class TweenPosition : Tweener
{
    public Vector3 from { get; set; }
    public Vector3 to { get; set; }
    public bool localPosition { get; set; }

    public override void Animate(float t) => Place(Easing.Apply(from, to, t, 1, easingType));

    /// <summary>To the start of the way, not to where it once stood.</summary>
    protected override void RestoreOriginalValue() => Place(from);

    void Place(Vector3 position)
    {
        if (localPosition)
            transform.localPosition = position;
        else
            transform.position = position;
    }
}
