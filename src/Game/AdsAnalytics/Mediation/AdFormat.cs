namespace Tumblebox;

/// <summary>The network's own numbers.</summary>
public enum AdFormat
{
    BANNERS = 1,
    INTERSTITIALS = 2,
    REWARDED_VIDEOS = 4,

    /// <summary>A rectangle in the midst of things.</summary>
    MREC = 5,
}
