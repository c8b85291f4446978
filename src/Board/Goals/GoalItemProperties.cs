/*
 * Describes one goal entry of a level, leaving storage and comparison to LevelItemProperties.
 */
namespace Tumblebox;

/// <summary>Some items of a kind that the player has to collect.</summary>
public sealed class GoalItemProperties : LevelItemProperties
{
    public GoalItemProperties(string id, int count = DEFAULT_COUNT, Item.Container container = Item.Container.NONE, int shape = 0)
        : base(id, count, container, shape) { }

    public GoalItemProperties(JsonNode json) : this("") => Deserialize(json);

    /// <summary>
    /// Goals have no modifier to choose, so the base class is given NONE each time.
    /// </summary>
    public JsonNode Serialize() => Serialize(Item.Modifier.NONE);

    public GoalItemProperties Clone() => new(id, count, container, shape);

    public bool Equals(GoalItemProperties? other) => IsLike(other);
}
