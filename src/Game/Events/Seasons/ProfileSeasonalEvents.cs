namespace Tumblebox;

public sealed class ProfileSeasonalEvents() : ProfileEntry("seasonalEvents")
{
    /// <summary>The seasons whose sale was bought.</summary>
    [Saved] public List<string> purchases { get; set; } = [];

    /// <summary>When the sale last opened by itself, in UTC.</summary>
    [Saved] public DateTime lastSalePrompt { get; set; }
}
