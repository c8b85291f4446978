namespace Tumblebox;

/// <summary>Some items of a kind that fill a level's heap.</summary>
public sealed class BoardItemProperties
{
    public const int DEFAULT_COUNT = 1;

    public BoardItemProperties(string id, int count = DEFAULT_COUNT, Item.Container container = Item.Container.NONE,
        Item.Modifier modifier = Item.Modifier.NONE, int shape = 0)
    {
        this.id = id;
        this.count = count;
        this.container = container;
        this.modifier = modifier;
        this.shape = shape;
    }

    public BoardItemProperties(JsonNode json) => Deserialize(json);

    /// <summary>An item's id, "?" for any item, or "!" and a tag for any item that has it.</summary>
    public string id { get; set; } = "";
    public int count { get; set; }
    public Item.Container container { get; set; }
    public Item.Modifier modifier { get; set; }

    /// <summary>The area of the board's shape in which the items lie, from 1; 0 for anywhere.</summary>
    public int shape { get; set; }

    public void Deserialize(JsonNode json)
    {
        id = json["id"].asString;
        count = json["count"].isAbsent ? DEFAULT_COUNT : json["count"].asInt;
        container = JSONUtils.DecodeEnum(json["container"], Item.Container.NONE);
        modifier = JSONUtils.DecodeEnum(json["modifier"], Item.Modifier.NONE);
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
        if (modifier != Item.Modifier.NONE)
            json["modifier"] = JSONUtils.EncodeEnum(modifier);
        if (shape != 0)
            json["shape"] = shape;
        return json;
    }

    public BoardItemProperties Clone() => new(id, count, container, modifier, shape);

    public bool Equals(BoardItemProperties? other) =>
        other != null && id == other.id && count == other.count && container == other.container && modifier == other.modifier && shape == other.shape;
}
