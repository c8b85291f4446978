namespace Tumblebox;

public sealed class ProfileRating() : ProfileEntry("rating")
{
    [Saved] public bool rated { get; set; }
    [Saved] public int promptCounter { get; set; }

    /// <summary>By the device's clock.</summary>
    [Saved] public DateTime lastPrompt { get; set; }
    [Saved] public int ratedCounter { get; set; }

    /// <summary>The last time, like <see cref="lastRatedLevel"/>.</summary>
    [Saved] public int starsRated { get; set; }
    [Saved] public int lastRatedLevel { get; set; }

    public override void Load(JsonNode data, int version)
    {
        base.Load(data, version);
        if (data.isAbsent)
            return;
        // Old files know only whether there was a rating: who gave one isn't asked again.
        if (data["ratedCounter"].isAbsent)
            ratedCounter = rated ? 0 : 1;
        if (data["starsRated"].isAbsent)
            starsRated = rated ? -1 : 0;
        if (data["lastRatedLevel"].isAbsent)
            lastRatedLevel = rated ? -1 : 0;
    }
}
