namespace Tumblebox;

/// <summary>What happened in the running attempt.</summary>
public sealed class ShelvesLevelStats
{
    [Saved] public int matchesMade { get; set; }

    /// <summary>Seconds that were given.</summary>
    [Saved] public float originalDuration { get; set; }

    /// <summary>Seconds in which the clock ran.</summary>
    [Saved] public float totalDuration { get; set; }

    /// <summary>The level was won.</summary>
    [Saved] public bool completed { get; set; }

    public void Reset() => Deserialize(JsonNode.absent);

    public JsonNode Serialize() => SavedAttribute.Save(this);

    public void Deserialize(JsonNode json) => SavedAttribute.Load(this, json);
}
