namespace Tumblebox;

/// <summary>The bundle of levels that was downloaded.</summary>
public sealed class ProfileRemoteLevels() : ProfileEntry("remoteLevels")
{
    /// <summary>Where it came from.</summary>
    public string url { get; set; } = "";
    public DateTime downloadDate { get; set; }

    // An empty object reads as the defaults.
    public override void Reset() => Load(JsonNode.NewObject(), Profile.FORMAT_VERSION);

    public override void Load(JsonNode data, int version)
    {
        if (data.isAbsent)
            return;
        url = data["url"].asString;
        downloadDate = JSONUtils.DecodeDate(data["downloadDate"]);
    }

    public override JsonNode Save(DateTime timestamp)
    {
        var json = JsonNode.NewObject();
        json["url"] = url;
        json["downloadDate"] = JSONUtils.EncodeDate(downloadDate);
        return json;
    }
}
