namespace Tumblebox;

/// <summary>Lets a pattern drift across the picture beside it, also while the level stands still.</summary>
public sealed class UIUVAnimation : Component
{
    RawPicture m_image = null!;

    /// <summary>Patterns a second.</summary>
    public Vector2 velocity { get; set; } = new(10);

    protected override void Wake() => m_image = Get<RawPicture>()!;

    protected override void Update()
    {
        var rect = m_image.part;
        // It looks the same after a whole pattern, and keeps its accuracy for as long as the game runs.
        rect.x = Maths.Repeat(rect.x + velocity.X * Time.unscaledDelta, 1);
        rect.y = Maths.Repeat(rect.y + velocity.Y * Time.unscaledDelta, 1);
        m_image.part = rect;
    }
}
