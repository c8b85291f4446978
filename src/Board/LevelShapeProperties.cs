namespace Tumblebox;

/// <summary>Which shape the board of a level has; an empty id means none.</summary>
public sealed class LevelShapeProperties
{
    public LevelShapeProperties(string id) => this.id = id;

    public LevelShapeProperties(JsonNode json) => Deserialize(json);

    public string id { get; set; } = "";

    public void Deserialize(JsonNode json) => id = json["id"].asString;

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["id"] = id;
        return json;
    }

    public LevelShapeProperties Clone() => new(id);

    public bool Equals(LevelShapeProperties? other) => id == (other?.id ?? "");
}
