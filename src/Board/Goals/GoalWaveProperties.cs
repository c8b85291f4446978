/*
 * Holds the goal entries of one wave as a level defines them, and converts them to and from a JSON
 * array.
 */
namespace Tumblebox;

/// <summary>The items that are asked for at the same time.</summary>
public sealed class GoalWaveProperties
{
    public GoalWaveProperties(params GoalItemProperties[] items) => this.items = items;

    public GoalWaveProperties(JsonNode json) => Deserialize(json);

    public GoalItemProperties[] items { get; set; } = [];

    public void Deserialize(JsonNode json)
    {
        if (!json.isArray)
            throw new FormatException("A wave of goals is a JSON array of items.");
        items = [.. json.Select(item => new GoalItemProperties(item))];
    }

    public JsonNode Serialize() => JsonNode.NewArray(items.Select(item => item.Serialize()));

    /// <summary>
    /// The entries are cloned too, so editing the copy leaves this wave as it is.
    /// </summary>
    public GoalWaveProperties Clone() => new([.. items.Select(item => item.Clone())]);

    /// <summary>The order of the items doesn't count.</summary>
    public bool Equals(GoalWaveProperties? other) =>
        other != null && items.Length == other.items.Length
        && ById(items).Zip(ById(other.items)).All(pair => pair.First.Equals(pair.Second));

    /// <summary>
    /// Sorts into a new sequence, so Equals finds [b, a] and [a, b] alike while both arrays keep
    /// their order.
    /// </summary>
    static IEnumerable<GoalItemProperties> ById(GoalItemProperties[] items) => items.OrderBy(item => item.id, StringComparer.Ordinal);
}
