namespace Tumblebox;

/// <summary>One kind of item that is asked for, and how many are still missing.</summary>
public sealed class GoalItem
{
    /// <summary>No heap holds so many.</summary>
    const int MOST = 1000;

    public GoalItem(string id, int count, Dictionary<int, Dictionary<Item.Container, int>> containersPerShape)
    {
        this.id = ItemManager.ResolveID(id);
        // Whoever still has to fetch the toy, or all that have the tag, looks for another one.
        if (this.id.Length == 0 || ItemManager.GetProperties(this.id) is { } entry && !ItemManager.IsHere(entry))
            this.id = ItemManager.GetRandomID(Item.Type.NORMAL);
        total = remaining = count;
        this.containersPerShape = containersPerShape;
    }

    public GoalItem(JsonNode json) => Deserialize(json);

    public string id { get; private set; } = "";
    public int total { get; private set; }
    public int remaining { get; private set; }

    /// <summary>For each area of the board's shape, how many lie in which kind of box; null in a restored game, which has its heap.</summary>
    public Dictionary<int, Dictionary<Item.Container, int>>? containersPerShape { get; }

    public bool Submit(Item? item)
    {
        if (item == null || item.id != id || remaining <= 0)
            return false;
        remaining--;
        return true;
    }

    public void Reset() => remaining = total;

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["id"] = id;
        json["total"] = total;
        json["remaining"] = remaining;
        return json;
    }

    public void Deserialize(JsonNode json)
    {
        id = json["id"].asString;
        total = Math.Clamp(json["total"].asInt, 0, MOST);
        remaining = Math.Clamp(json["remaining"].asInt, 0, total);
    }
}
