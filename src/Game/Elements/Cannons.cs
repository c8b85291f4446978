namespace Tumblebox;

/// <summary>Up to four cannons at the edges, which fire items onto the heap.</summary>
[NotRunning]
public sealed class Cannons : Component
{
    /// <summary>In the running level.</summary>
    public int count => 0;

    /// <summary>All of them at once.</summary>
    public bool frozen { get; set; }

    public void Init(Board board, Goals goals) { }
    public void Load(CannonsProperties? props) { }
    public void SetGameArea(Rect gameAreaScreenSpace) { }

    /// <summary>They stay where they are, but fire no more.</summary>
    public void Deactivate() { }
    public void Hide() { }
    public JsonNode Serialize() => JsonNode.NewArray();
    public void Deserialize(JsonNode json) { }
}
