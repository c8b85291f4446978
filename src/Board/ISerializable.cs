namespace Tumblebox;

/// <summary>A part of an item, or a booster, that has something of its own to keep in a saved game.</summary>
[SceneInterface]
public interface ISerializable
{
    string key { get; }
    JsonNode Serialize();
    void Deserialize(JsonNode json);
}
