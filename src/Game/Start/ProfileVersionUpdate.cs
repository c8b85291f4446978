namespace Tumblebox;

/// <summary>What was last heard about the running version.</summary>
public sealed class ProfileVersionUpdate() : ProfileEntry("versionUpdate")
{
    /// <summary>By the device's clock, like <see cref="messageShownTime"/>.</summary>
    [Saved] public DateTime checkTime { get; set; }
    public VersionUpdateManager.Action result { get; set; }

    /// <summary>For which that was found.</summary>
    [Saved] public string version { get; set; } = "";
    [Saved] public DateTime messageShownTime { get; set; }

    public override void Reset()
    {
        base.Reset();
        result = VersionUpdateManager.Action.NONE;
    }

    public override void Load(JsonNode data, int version)
    {
        if (data.isAbsent)
            return;
        base.Load(data, version);
        result = VersionUpdateManager.ParseAction(data["result"].asString);
    }

    public override JsonNode Save(DateTime timestamp)
    {
        var json = base.Save(timestamp);
        json["result"] = $"{result}".ToLowerInvariant().Replace('_', '-');
        return json;
    }
}
