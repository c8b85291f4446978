namespace Tumblebox;

/// <summary>All the ways in which a level differs for some players; the first that fits a player counts.</summary>
public sealed class SegmentationOverridesProperties
{
    public SegmentationOverridesProperties(params SegmentationOverrideProperties[] overrides) => this.overrides = overrides;

    public SegmentationOverridesProperties(JsonNode json) => Deserialize(json);

    public SegmentationOverrideProperties[]? overrides { get; set; }

    public void Deserialize(JsonNode json) =>
        overrides = json is { isArray: true, count: > 0 } ? [.. json.Select(item => new SegmentationOverrideProperties(item))] : null;

    /// <summary>Leaves out what would change nothing.</summary>
    public JsonNode Serialize() => JsonNode.NewArray((overrides ?? []).Where(o => !SegmentationOverrideProperties.IsNullOrDefault(o)).Select(o => o.Serialize()));

    public SegmentationOverridesProperties Clone() => new() { overrides = overrides?.Select(o => o.Clone()).ToArray() };

    /// <summary>No list and an empty one are the same.</summary>
    public bool Equals(SegmentationOverridesProperties? other)
    {
        var (ours, theirs) = (overrides ?? [], other?.overrides ?? []);
        return ours.Length == theirs.Length && ours.Zip(theirs).All(pair => pair.First.Equals(pair.Second));
    }

    public static bool IsNullOrDefault(SegmentationOverridesProperties? prop) =>
        prop?.overrides == null || prop.overrides.All(SegmentationOverrideProperties.IsNullOrDefault);
}
