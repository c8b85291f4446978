namespace Tumblebox;

/// <summary>What kind of player this is, and what that was concluded from.</summary>
public sealed class ProfileSegmentation() : ProfileEntry("segmentation")
{
    public SegmentationManager.SourceSegment sourceSegment { get; set; }
    public SegmentationManager.SkillSegment skillSegment { get; set; }
    public SegmentationManager.HabitSegment habitSegment { get; set; }

    /// <summary>Lower case; empty until it is known.</summary>
    public string countryCode { get; set; } = "";
    public int totalPurchaseCount { get; set; }
    public DateTime lastPurchaseDate { get; set; }
    public int rewardedVideosWatched { get; set; }

    /// <summary>Who brought the player, and by which campaign.</summary>
    public string originChannel { get; set; } = "";
    public string originCampaign { get; set; } = "";

    /// <summary>Seconds that the first levels took together.</summary>
    public float initialLevelsDuration { get; set; }
    public int performanceLevelCount { get; set; }

    /// <summary>The share of their time that later levels took.</summary>
    public float performanceAverage { get; set; }

    // An empty object reads as the defaults.
    public override void Reset() => Load(JsonNode.NewObject(), Profile.FORMAT_VERSION);

    public override void Load(JsonNode data, int version)
    {
        if (data.isAbsent)
            return;
        sourceSegment = JSONUtils.DecodeEnum(data["sourceSegment"], SegmentationManager.SourceSegment.UNKNOWN);
        skillSegment = JSONUtils.DecodeEnum(data["skillSegment"], SegmentationManager.SkillSegment.UNKNOWN);
        habitSegment = JSONUtils.DecodeEnum(data["habitSegment"], SegmentationManager.HabitSegment.UNKNOWN);
        countryCode = data["countryCode"].asString;
        totalPurchaseCount = data["totalPurchaseCount"].asInt;
        lastPurchaseDate = JSONUtils.DecodeDate(data["lastPurchaseDate"]);
        rewardedVideosWatched = data["rewardedVideosWatched"].asInt;
        originChannel = data["originChannel"].asString;
        originCampaign = data["originCampaign"].asString;
        initialLevelsDuration = data["initialLevelsDuration"].asFloat;
        performanceLevelCount = data["performanceLevelCount"].asInt;
        performanceAverage = data["performanceAverage"].asFloat;
    }

    public override JsonNode Save(DateTime timestamp)
    {
        var json = JsonNode.NewObject();
        json["sourceSegment"] = JSONUtils.EncodeEnum(sourceSegment);
        json["skillSegment"] = JSONUtils.EncodeEnum(skillSegment);
        json["habitSegment"] = JSONUtils.EncodeEnum(habitSegment);
        json["countryCode"] = countryCode;
        json["totalPurchaseCount"] = totalPurchaseCount;
        json["lastPurchaseDate"] = JSONUtils.EncodeDate(lastPurchaseDate);
        json["rewardedVideosWatched"] = rewardedVideosWatched;
        json["originChannel"] = originChannel;
        json["originCampaign"] = originCampaign;
        json["initialLevelsDuration"] = initialLevelsDuration;
        json["performanceLevelCount"] = performanceLevelCount;
        json["performanceAverage"] = performanceAverage;
        return json;
    }
}
