/*
 * Holds the waves of goals that a level defines, in the order they are played, and converts them
 * to and from JSON.
 */
namespace Tumblebox;

/// <summary>The goals of a level, wave by wave.</summary>
public sealed class GoalsProperties
{
    public GoalsProperties(params GoalWaveProperties[] waves) => this.waves = waves;

    public GoalsProperties(JsonNode json) => Deserialize(json);

    public GoalWaveProperties[] waves { get; set; } = [];

    /// <summary>Waves without items are dropped.</summary>
    public void Deserialize(JsonNode json)
    {
        // A level may have no goals at all, so only a node that is there and isn't an array is
        // refused.
        if (!json.isAbsent && !json.isArray)
            throw new FormatException("The goals of a level are a JSON array of waves.");
        waves = [.. json.Select(wave => new GoalWaveProperties(wave)).Where(wave => wave.items.Length > 0)];
    }

    public JsonNode Serialize() => JsonNode.NewArray(waves.Select(wave => wave.Serialize()));

    public GoalsProperties Clone() => new([.. waves.Select(wave => wave.Clone())]);

    /// <summary>
    /// Unlike the items within a wave, the waves themselves have to be in the same order.
    /// </summary>
    public bool Equals(GoalsProperties? other) =>
        other != null && waves.Length == other.waves.Length && waves.Zip(other.waves).All(pair => pair.First.Equals(pair.Second));
}
