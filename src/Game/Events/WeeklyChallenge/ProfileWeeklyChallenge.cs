namespace Tumblebox;

public sealed class ProfileWeeklyChallenge() : ProfileTimedEntry("weeklyChallenge")
{
    /// <summary>Gifts that some players may have taken; nothing asks for them any more.</summary>
    [Saved] public List<int> claimedGifts { get; set; } = null!;

    /// <summary>Towards the present tier, with what the last one left over.</summary>
    [Saved] public int tierItemsCollected { get; set; }

    /// <summary>Empty between two weeks.</summary>
    [Saved("currentChallenge")] public string currentChallengeId { get; set; } = "";

    /// <summary>In UTC.</summary>
    [Saved] public DateTime endDate { get; set; }

    /// <summary>The first is 0; behind the last, everything is paid.</summary>
    [Saved] public int currentTier { get; set => field = Math.Max(value, 0); }

    /// <summary>The challenge has introduced itself: its first level holds a fixed number of toys.</summary>
    [Saved] public bool didGenerateItemsOnNewChallenge { get; set; }
    [Saved] public bool userHasPurchasedTheSale { get; set; }

    /// <summary>Until then everything found counts twice. In UTC.</summary>
    [Saved] public DateTime doubleItemsEndDate { get; set; }

    /// <summary>Hours of double toys are the player's own, like those of free lives.</summary>
    public override JsonNode GoBack(JsonNode before, JsonNode since) => Keep(before, since, "doubleItemsEndDate");
}
