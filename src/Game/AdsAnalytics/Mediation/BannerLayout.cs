namespace Tumblebox;

/// <summary>Where a banner lies.</summary>
public sealed class BannerLayout
{
    public enum BannerPosition { TOP_LEFT, TOP_CENTER, TOP_RIGHT, CENTERED, BOTTOM_LEFT, BOTTOM_CENTER, BOTTOM_RIGHT }

    public float maxWidth { get; set; }
    public float topOffset { get; set; }
    public float leftOffset { get; set; }
    public BannerPosition position { get; set; } = BannerPosition.BOTTOM_CENTER;
}
