namespace Tumblebox;

/// <summary>What the player has set in the options.</summary>
public sealed partial class ProfileSettings() : ProfileEntry("settings")
{
    public General general { get; } = new();
    public Audio audio { get; } = new();

    public override void Reset()
    {
        general.Reset();
        audio.Reset();
    }

    public override void Load(JsonNode data, int version)
    {
        if (data.isAbsent)
            return;
        foreach (ProfileEntry entry in (ReadOnlySpan<ProfileEntry>)[general, audio])
        {
            if (data[entry.key].isAbsent)
                entry.Reset();
            else
                entry.Load(data[entry.key], version);
        }
    }

    public override JsonNode Save(DateTime timestamp)
    {
        var json = JsonNode.NewObject();
        json[general.key] = general.Save(timestamp);
        json[audio.key] = audio.Save(timestamp);
        return json;
    }
}
