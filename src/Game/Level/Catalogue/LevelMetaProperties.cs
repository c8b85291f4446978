namespace Tumblebox;

/// <summary>What is kept in mind of every level, without its goals and its heap.</summary>
public sealed class LevelMetaProperties
{
    public LevelMetaProperties() { }

    public LevelMetaProperties(Level.Badge badge) => this.badge = badge;

    public LevelMetaProperties(JsonNode json) => Deserialize(json);

    public LevelMetaProperties(string path) : this(JSONUtils.LoadResource(path)) { }

    public Level.Badge badge { get; set; }

    public void Deserialize(JsonNode json) => badge = JSONUtils.DecodeEnum(json["badge"], Level.Badge.NONE);

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["badge"] = JSONUtils.EncodeEnum(badge);
        return json;
    }
}
