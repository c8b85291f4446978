namespace Tumblebox;

/// <summary>What kind of player this is, and what that was concluded from.</summary>
public sealed class ProfileSegmentation() : ProfileEntry("segmentation")
{
    [Saved] public SegmentationManager.SourceSegment sourceSegment { get; set; }
    [Saved] public SegmentationManager.SkillSegment skillSegment { get; set; }
    [Saved] public SegmentationManager.HabitSegment habitSegment { get; set; }

    /// <summary>Lower case; empty until it is known.</summary>
    [Saved] public string countryCode { get; set; } = "";
    [Saved] public int totalPurchaseCount { get; set; }
    [Saved] public DateTime lastPurchaseDate { get; set; }
    [Saved] public int rewardedVideosWatched { get; set; }

    /// <summary>Who brought the player, and by which campaign.</summary>
    [Saved] public string originChannel { get; set; } = "";
    [Saved] public string originCampaign { get; set; } = "";

    /// <summary>Seconds that the first levels took together.</summary>
    [Saved] public float initialLevelsDuration { get; set; }
    [Saved] public int performanceLevelCount { get; set; }

    /// <summary>The share of their time that later levels took.</summary>
    [Saved] public float performanceAverage { get; set; }
}
