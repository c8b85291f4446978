namespace Tumblebox;

/// <summary>Some items of a kind that the player has to collect.</summary>
public sealed class GoalItemProperties
{
    public const int DEFAULT_COUNT = 1;

    public GoalItemProperties(string id, int count = DEFAULT_COUNT, Item.Container container = Item.Container.NONE, int shape = 0)
    {
        this.id = id;
        this.count = count;
        this.container = container;
        this.shape = shape;
    }

    public GoalItemProperties(JsonNode json) => Deserialize(json);

    /// <summary>An item's id, "?" for any item, or "!" and a tag for any item that has it.</summary>
    public string id { get; set; } = "";
    public int count { get; set; }

    /// <summary>What the items lie in.</summary>
    public Item.Container container { get; set; }

    /// <summary>The area of the board's shape in which the items lie, from 1; 0 for anywhere.</summary>
    public int shape { get; set; }

    public void Deserialize(JsonNode json)
    {
        id = json["id"].asString;
        count = json["count"].isAbsent ? DEFAULT_COUNT : json["count"].asInt;
        container = JSONUtils.DecodeEnum(json["container"], Item.Container.NONE);
        shape = json["shape"].asInt;
    }

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["id"] = id;
        if (count != DEFAULT_COUNT)
            json["count"] = count;
        if (container != Item.Container.NONE)
            json["container"] = JSONUtils.EncodeEnum(container);
        if (shape != 0)
            json["shape"] = shape;
        return json;
    }

    public GoalItemProperties Clone() => new(id, count, container, shape);

    public bool Equals(GoalItemProperties? other) =>
        other != null && id == other.id && count == other.count && container == other.container && shape == other.shape;
}
