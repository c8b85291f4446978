namespace Tumblebox;

/// <summary>Pulls something that is asked for into the drop target.</summary>
[NotRunning]
public sealed class Magnet : Component
{
    public static event Action OnUsed { add { } remove { } }
    public static event Action OnDone { add { } remove { } }

    public static int price => Config.GetValue("game.boosts.magnet.price", 0);

    public void Init(Board board, Goals goals) { }
    public void Reset() { }
    public bool Use() => false;
    public JsonNode Serialize() => JsonNode.NewObject();
    public void Deserialize(JsonNode json) { }
}
