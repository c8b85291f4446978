namespace Tumblebox;

/// <summary>Who the player is to the game's server.</summary>
public sealed class ProfileServer() : ProfileTimedEntry("server")
{
    const int MEDALS_KEY = 0x5C1B97E3;

    MaskedCount m_medals = new(MEDALS_KEY);

    /// <summary>Empty as long as the server doesn't know the player.</summary>
    [Saved] public string token { get; set; } = "";
    [Saved] public string advertisingId { get; set; } = "";
    [Saved] public string friendlyId { get; set; } = "";

    /// <summary>Where the player first had opponents. They are drawn for it: so they are there before the server's answer, and the same on a new phone.</summary>
    [Saved] public string firstDevice { get; set; } = "";

    /// <summary>What others see; empty until the player has chosen it.</summary>
    [Saved] public string nickname { get; set; } = "";

    /// <summary>The one in which the medals were won.</summary>
    [Saved] public string season { get; set; } = "";
    [Saved] public string affiliateId { get; set; } = "";
    [Saved] public string affiliatedBy { get; set; } = "";
    [Saved] public int medals { get => m_medals.value; set => m_medals.value = value; }
    [Saved] public int totalAffiliated { get; set; }

    [Saved] public List<UnsentResult> unsentResults { get; set; } = null!;

    /// <summary>Only the season's medals go by the calendar. Those won in one that never was count for the right one.</summary>
    public override JsonNode GoBack(JsonNode before, JsonNode since)
    {
        if (before["season"].asString is { Length: > 0 } right && right != since["season"].asString)
            (since["season"], since["medals"]) = (right, before["medals"].asInt + since["medals"].asInt);
        return since;
    }
}
