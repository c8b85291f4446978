namespace Tumblebox;

/// <summary>Who sails against the player in a tier. There are up to four kinds of opponents; the lists have an entry for each, the slowest first.</summary>
public sealed class NoLoseRaceTierData
{
    public NoLoseRaceTierData(JsonNode json) => Deserialize(json);

    /// <summary>How many losses the opponents share.</summary>
    [Saved] public int minLosses { get; private set; }
    [Saved] public int maxLosses { get; private set; }

    /// <summary>How often each kind is met.</summary>
    [Saved("hardnessProbability")] public int[] botHardnessProbability { get; private set; } = [];

    /// <summary>Minutes for a win.</summary>
    [Saved] public float[] minRateByHardness { get; private set; } = [];
    [Saved] public float[] maxRateByHardness { get; private set; } = [];

    /// <summary>How often each kind is the one that loses.</summary>
    [Saved] public int[] lossProbabilityByHardness { get; private set; } = [];

    public void Deserialize(JsonNode json) => SavedAttribute.Load(this, json);
    public JsonNode Serialize() => SavedAttribute.Save(this);
}
