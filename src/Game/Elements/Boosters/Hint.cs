namespace Tumblebox;

/// <summary>Points at something that is asked for.</summary>
[NotRunning]
public sealed class Hint : Component
{
    /// <summary>With what it points at.</summary>
    public static event Action<Item> OnUsed { add { } remove { } }

    public static int price => Config.GetValue("game.boosts.hint.price", 0);

    public void Init(Board board, Goals goals) { }
    public void Reset() { }
    public bool Use(bool preferHidden) => false;

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["item"] = "";
        return json;
    }

    public void Deserialize(JsonNode json) { }
}
