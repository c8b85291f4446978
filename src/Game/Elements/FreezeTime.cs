namespace Tumblebox;

/// <summary>Stops the clock for a while.</summary>
[NotRunning]
public sealed class FreezeTime : Component
{
    public bool isActive => false;

    public void Init(Board board, Cannons cannons) { }
    public void Reset() { }
    public bool Use() => false;

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["timeRemaining"] = 0;
        return json;
    }

    public void Deserialize(JsonNode json) { }
}
