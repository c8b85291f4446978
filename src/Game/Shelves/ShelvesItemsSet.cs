namespace Tumblebox;

/// <summary>A family of toys for the shelves. Its kinds are numbered from 0.</summary>
/// <param name="path">What the pictures' names begin with.</param>
/// <param name="size">How many kinds there are.</param>
public sealed record ShelvesItemsSet([property: Saved] string id, [property: Saved] string path, [property: Saved] int size)
{
    const string PICTURE_PATH = "MiniGames/Shelves/Items/{0}{1:D2}";

    public static ShelvesItemsSet Deserialize(JsonNode json) => new(json["id"].asString, json["path"].asString, json["size"].asInt);

    public JsonNode Serialize() => SavedAttribute.Save(this);

    /// <summary>Null for a kind that there isn't.</summary>
    public Sprite? GetTexture(int itemIndex) =>
        itemIndex < 0 || itemIndex >= size ? null : ResourcesManager.Load<Sprite>(string.Format(PICTURE_PATH, path, itemIndex));
}
