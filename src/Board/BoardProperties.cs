namespace Tumblebox;

/// <summary>What lies in a level's heap besides its goals.</summary>
public sealed class BoardProperties
{
    public BoardProperties(params BoardItemProperties[] items) => this.items = items;

    public BoardProperties(JsonNode json) => Deserialize(json);

    public BoardItemProperties[] items { get; set; } = [];

    public void Deserialize(JsonNode json)
    {
        if (!json.isAbsent && !json.isArray)
            throw new FormatException("The board of a level is a JSON array of items.");
        items = [.. json.Select(item => new BoardItemProperties(item))];
    }

    public JsonNode Serialize() => JsonNode.NewArray(items.Select(item => item.Serialize()));

    public BoardProperties Clone() => new([.. items.Select(item => item.Clone())]);

    public bool Equals(BoardProperties? other) =>
        other != null && items.Length == other.items.Length && items.Zip(other.items).All(pair => pair.First.Equals(pair.Second));
}
