namespace Tumblebox;

/// <summary>What the player and the people who help have had to do with each other.</summary>
public sealed class ProfileSupport() : ProfileEntry("support")
{
    /// <summary>When the player last opened the conversation, by the device's own clock.</summary>
    [Saved] public DateTime lastSupportUIDate { get; set; }

    /// <summary>The ids of the codes that have been redeemed, in upper case.</summary>
    [Saved] public List<string> messages { get; set; } = null!;

    public override void Load(JsonNode data, int version)
    {
        base.Load(data, version);
        messages = [.. messages.Select(static id => id.ToUpperInvariant()).Distinct()];
    }
}
