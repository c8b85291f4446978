namespace Tumblebox;

/// <summary>When the game was played, by the device's clock and by one that the player can't set.</summary>
public sealed class ProfileMeta() : ProfileEntry("meta")
{
    /// <summary>Starts of the game.</summary>
    public int sessions { get; set; }
    public DateTime createdTimestamp { get; set; }
    public DateTime modifiedTimestamp { get; set; }
    public DateTime currentSessionStart { get; set; }
    public DateTime previousSessionStart { get; set; }
    public DateTime previousSessionEnd { get; set; }

    /// <summary>As <see cref="modifiedTimestamp"/>, by the server's clock.</summary>
    public DateTime modifiedTimestampVerified { get; set; }
    public DateTime previousSessionEndVerified { get; set; }

    /// <summary>Counts a start of the game.</summary>
    public void NewSession()
    {
        sessions++;
        previousSessionStart = currentSessionStart;
        previousSessionEnd = modifiedTimestamp;
        currentSessionStart = Clock.utcNow;
        previousSessionEndVerified = modifiedTimestampVerified;
    }

    public override void Reset()
    {
        sessions = 0;
        createdTimestamp = modifiedTimestamp = Clock.utcNow;
        currentSessionStart = previousSessionStart = previousSessionEnd = default;
        modifiedTimestampVerified = previousSessionEndVerified = default;
    }

    public override void Load(JsonNode data, int version)
    {
        if (data.isAbsent)
            return;
        sessions = data["sessions"].asInt;
        createdTimestamp = JSONUtils.DecodeDate(data["createdTimestamp"]);
        modifiedTimestamp = JSONUtils.DecodeDate(data["modifiedTimestamp"]);
        currentSessionStart = JSONUtils.DecodeDate(data["currentSessionStart"]);
        previousSessionStart = JSONUtils.DecodeDate(data["previousSessionStart"]);
        previousSessionEnd = JSONUtils.DecodeDate(data["previousSessionEnd"]);
        modifiedTimestampVerified = JSONUtils.DecodeDate(data["modifiedTimestampVerified"]);
        previousSessionEndVerified = JSONUtils.DecodeDate(data["previousSessionEndVerified"]);
    }

    public override JsonNode Save(DateTime timestamp)
    {
        modifiedTimestamp = timestamp == default ? Clock.utcNow : timestamp;
        if (OnlineTimeManager.ready)
            modifiedTimestampVerified = OnlineTimeManager.utcNow;
        var json = JsonNode.NewObject();
        json["sessions"] = sessions;
        json["createdTimestamp"] = JSONUtils.EncodeDate(createdTimestamp);
        json["modifiedTimestamp"] = JSONUtils.EncodeDate(modifiedTimestamp);
        json["currentSessionStart"] = JSONUtils.EncodeDate(currentSessionStart);
        json["previousSessionStart"] = JSONUtils.EncodeDate(previousSessionStart);
        json["previousSessionEnd"] = JSONUtils.EncodeDate(previousSessionEnd);
        json["modifiedTimestampVerified"] = JSONUtils.EncodeDate(modifiedTimestampVerified);
        json["previousSessionEndVerified"] = JSONUtils.EncodeDate(previousSessionEndVerified);
        return json;
    }
}
