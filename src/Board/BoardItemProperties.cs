namespace Tumblebox;

/// <summary>Some items of a kind that fill a level's heap.</summary>
public sealed class BoardItemProperties : LevelItemProperties
{
    public BoardItemProperties(string id, int count = DEFAULT_COUNT, Item.Container container = Item.Container.NONE,
        Item.Modifier modifier = Item.Modifier.NONE, int shape = 0) : base(id, count, container, shape) => this.modifier = modifier;

    public BoardItemProperties(JsonNode json) : this("") => Deserialize(json);

    public Item.Modifier modifier { get; set; }

    public override void Deserialize(JsonNode json)
    {
        base.Deserialize(json);
        modifier = JSONUtils.DecodeEnum(json["modifier"], Item.Modifier.NONE);
    }

    public JsonNode Serialize() => Serialize(modifier);

    public BoardItemProperties Clone() => new(id, count, container, modifier, shape);

    public bool Equals(BoardItemProperties? other) => IsLike(other) && modifier == other!.modifier;
}
