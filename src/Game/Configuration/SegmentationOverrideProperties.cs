namespace Tumblebox;

/// <summary>How a level differs for some players.</summary>
public sealed class SegmentationOverrideProperties
{
    public SegmentationOverrideProperties(SegmentationOverrides.Platform platform, SegmentationManager.SourceSegment sourceSegment,
        SegmentationManager.SkillSegment skillSegment, float levelTimeMultiplier, float goalItemsMultiplier, float boardItemsMultiplier)
    {
        this.platform = platform;
        this.sourceSegment = sourceSegment;
        this.skillSegment = skillSegment;
        this.levelTimeMultiplier = levelTimeMultiplier;
        this.goalItemsMultiplier = goalItemsMultiplier;
        this.boardItemsMultiplier = boardItemsMultiplier;
    }

    public SegmentationOverrideProperties(JsonNode json) => Deserialize(json);

    public SegmentationOverrides.Platform platform { get; set; }

    /// <summary>UNKNOWN for players of every source.</summary>
    public SegmentationManager.SourceSegment sourceSegment { get; set; }

    /// <summary>UNKNOWN for players of every skill.</summary>
    public SegmentationManager.SkillSegment skillSegment { get; set; }
    public float levelTimeMultiplier { get; set; }
    public float goalItemsMultiplier { get; set; }
    public float boardItemsMultiplier { get; set; }

    public void Deserialize(JsonNode json)
    {
        platform = JSONUtils.DecodeEnum(json["platform"], SegmentationOverrides.Platform.ALL);
        sourceSegment = JSONUtils.DecodeEnum(json["source"], SegmentationManager.SourceSegment.UNKNOWN);
        skillSegment = JSONUtils.DecodeEnum(json["skill"], SegmentationManager.SkillSegment.UNKNOWN);
        levelTimeMultiplier = Multiplier(json["time"]);
        goalItemsMultiplier = Multiplier(json["goals"]);
        boardItemsMultiplier = Multiplier(json["board"]);
    }

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        if (platform != SegmentationOverrides.Platform.ALL)
            json["platform"] = JSONUtils.EncodeEnum(platform);
        if (sourceSegment != SegmentationManager.SourceSegment.UNKNOWN)
            json["source"] = JSONUtils.EncodeEnum(sourceSegment);
        if (skillSegment != SegmentationManager.SkillSegment.UNKNOWN)
            json["skill"] = JSONUtils.EncodeEnum(skillSegment);
        if (!IsOne(levelTimeMultiplier))
            json["time"] = levelTimeMultiplier;
        if (!IsOne(goalItemsMultiplier))
            json["goals"] = goalItemsMultiplier;
        if (!IsOne(boardItemsMultiplier))
            json["board"] = boardItemsMultiplier;
        return json;
    }

    /// <summary>Whether this is meant for the player as he is now. The game counts as the Android one on every machine.</summary>
    public bool Applies() =>
        platform != SegmentationOverrides.Platform.IOS
        && (sourceSegment == SegmentationManager.SourceSegment.UNKNOWN || sourceSegment == Profile.segmentation.sourceSegment)
        && (skillSegment == SegmentationManager.SkillSegment.UNKNOWN || skillSegment == Profile.segmentation.skillSegment);

    public SegmentationOverrideProperties Clone() => (SegmentationOverrideProperties)MemberwiseClone();

    public bool Equals(SegmentationOverrideProperties? other) =>
        other != null && platform == other.platform && sourceSegment == other.sourceSegment && skillSegment == other.skillSegment
        && Maths.Approximately(levelTimeMultiplier, other.levelTimeMultiplier)
        && Maths.Approximately(goalItemsMultiplier, other.goalItemsMultiplier)
        && Maths.Approximately(boardItemsMultiplier, other.boardItemsMultiplier);

    /// <summary>True when it would change nothing for anybody.</summary>
    public static bool IsNullOrDefault(SegmentationOverrideProperties? prop) =>
        prop == null || (IsOne(prop.levelTimeMultiplier) && IsOne(prop.goalItemsMultiplier) && IsOne(prop.boardItemsMultiplier));

    static float Multiplier(JsonNode json) => json.isAbsent ? 1 : json.asFloat;

    static bool IsOne(float value) => Maths.Approximately(value, 1);
}
