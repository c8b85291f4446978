namespace Tumblebox;

/// <summary>Stretches its rectangle between two marks, wherever they go.</summary>
public sealed class ResizeToLocators : Component
{
    public Transform? topLeft { get; set; }
    public Transform? bottomRight { get; set; }

    protected override void Start() => Resize();

    /// <summary>Once the marks have moved, or it would be a frame behind.</summary>
    protected override void LateUpdate() => Resize();

    void Resize()
    {
        if (topLeft == null || bottomRight == null)
            return;
        var (from, to) = (topLeft.position, bottomRight.position);
        var size = new Vector2(MathF.Abs(from.X - to.X), MathF.Abs(from.Y - to.Y));
        rectTransform.size = size;
        rectTransform.position = new(from.X + size.X / 2, to.Y + size.Y / 2, 0);
    }
}
