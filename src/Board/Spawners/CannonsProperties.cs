namespace Tumblebox;

/// <summary>The cannons of a level: how many there are and what they fire.</summary>
public sealed class CannonsProperties
{
    public CannonsProperties(int count, Cannon.Mode mode, string item)
    {
        this.count = count;
        this.mode = mode;
        this.item = item;
    }

    public CannonsProperties(JsonNode json) => Deserialize(json);

    public int count { get; set; }
    public Cannon.Mode mode { get; set; }

    /// <summary>The id of the item that is fired in mode <see cref="Cannon.Mode.ITEM"/>.</summary>
    public string item { get; set; } = "";

    public void Deserialize(JsonNode json)
    {
        count = json["count"].asInt;
        mode = JSONUtils.DecodeEnum(json["mode"], Cannon.Mode.ITEM);
        item = json["item"].asString;
    }

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["count"] = count;
        json["mode"] = JSONUtils.EncodeEnum(mode);
        if (mode == Cannon.Mode.ITEM)
            json["item"] = item;
        return json;
    }

    public CannonsProperties Clone() => new(count, mode, item);

    public bool Equals(CannonsProperties? other) => other != null && count == other.count && mode == other.mode && item == other.item;
}
