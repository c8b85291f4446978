namespace Tumblebox;

/// <summary>Points at several things that are asked for.</summary>
[NotRunning]
public sealed class SuperHint : Component
{
    /// <summary>With all that is marked now.</summary>
    public static event Action<Item[]> OnUsed { add { } remove { } }

    public static int price => Config.GetValue("game.boosts.superHint.price", 0);

    public void Init(Board board, Goals goals) { }
    public void Reset() { }
    public bool Use(bool preferHidden) => false;

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["items"] = JsonNode.NewArray();
        return json;
    }

    public void Deserialize(JsonNode json) { }
}
