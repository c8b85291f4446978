namespace Tumblebox;

/// <summary>Some items of a kind, as a level's file lists them.</summary>
public abstract class LevelItemProperties(string id, int count, Item.Container container, int shape)
{
    public const int DEFAULT_COUNT = 1;

    /// <summary>An item's id, "?" for any item, or "!" and a tag for any item that has it.</summary>
    public string id { get; set; } = id;
    public int count { get; set; } = count;

    /// <summary>What the items lie in.</summary>
    public Item.Container container { get; set; } = container;

    /// <summary>The area of the board's shape in which the items lie, from 1; 0 for anywhere.</summary>
    public int shape { get; set; } = shape;

    public virtual void Deserialize(JsonNode json)
    {
        id = json["id"].asString;
        count = json["count"].isAbsent ? DEFAULT_COUNT : json["count"].asInt;
        container = JSONUtils.DecodeEnum(json["container"], Item.Container.NONE);
        shape = json["shape"].asInt;
    }

    /// <param name="modifier">Only what fills the heap can have one.</param>
    protected JsonNode Serialize(Item.Modifier modifier)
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

    protected bool IsLike(LevelItemProperties? other) =>
        other != null && id == other.id && count == other.count && container == other.container && shape == other.shape;
}
