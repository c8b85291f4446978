namespace Tumblebox;

/// <summary>When the game was played, by the device's clock and by one that the player can't set.</summary>
public sealed class ProfileMeta() : ProfileTimedEntry("meta")
{
    /// <summary>Starts of the game.</summary>
    [Saved] public int sessions { get; set; }
    [Saved] public DateTime createdTimestamp { get; set; }
    [Saved] public DateTime modifiedTimestamp { get; set; }
    [Saved] public DateTime currentSessionStart { get; set; }
    [Saved] public DateTime previousSessionStart { get; set; }
    [Saved] public DateTime previousSessionEnd { get; set; }

    /// <summary>As <see cref="modifiedTimestamp"/>, by the server's clock.</summary>
    [Saved] public DateTime modifiedTimestampVerified { get; set; }

    /// <summary>The same, as the present session found it, or an earlier one after which the player has yet to be welcomed back.</summary>
    [Saved] public DateTime previousSessionEndVerified { get; set; }
    [Saved] public bool isWelcomedBack { get; set; }

    /// <summary>Counts a start of the game.</summary>
    public void NewSession()
    {
        sessions++;
        previousSessionStart = currentSessionStart;
        previousSessionEnd = modifiedTimestamp;
        currentSessionStart = Clock.utcNow;
        if (isWelcomedBack || previousSessionEndVerified == default)
            previousSessionEndVerified = modifiedTimestampVerified;
        isWelcomedBack = false;
    }

    public override void Reset()
    {
        base.Reset();
        createdTimestamp = modifiedTimestamp = Clock.utcNow;
    }

    /// <summary>A player stays who they are, also when it isn't known how it was before. No session comes twice.</summary>
    public override JsonNode GoBack(JsonNode before, JsonNode since)
    {
        if (before.isAbsent)
            return since;
        before["sessions"] = since["sessions"];
        return before;
    }

    public override JsonNode Save(DateTime timestamp)
    {
        modifiedTimestamp = timestamp == default ? Clock.utcNow : timestamp;
        if (OnlineTimeManager.ready)
            modifiedTimestampVerified = OnlineTimeManager.utcNow;
        return base.Save(timestamp);
    }
}
