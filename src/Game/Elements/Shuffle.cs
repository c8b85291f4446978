namespace Tumblebox;

/// <summary>Whirls the heap up, once its fan has charged.</summary>
[NotRunning]
public sealed class Shuffle : Component
{
    public bool ready => false;

    /// <summary>0 to 1.</summary>
    public float progress => 0;

    public void Init(Board board) { }
    public void Reset() { }

    /// <param name="assistFactor">The share of what is asked for that comes up, 0 to 1.</param>
    public bool Use(Goals goals, float assistFactor) => false;

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["timeRemaining"] = 0;
        return json;
    }

    public void Deserialize(JsonNode json) { }
}
