/*
 * Turns one catalogue entry from JSON into properties and back; ItemManager builds these and
 * indexes them by id, type and tag.
 */
namespace Tumblebox;

/// <summary>One toy of the catalogue.</summary>
public sealed class ItemProperties
{
    public ItemProperties(JsonNode json) => Deserialize(json);

    public string id { get; private set; } = "";
    public Item.Type type { get; private set; }

    /// <summary>What it is made of: its model, its colliders, its body.</summary>
    public string templatePath { get; private set; } = "";

    /// <summary>Its picture for cards and icons.</summary>
    public string portrait { get; private set; } = "";
    /// <summary>
    /// Replacing or editing these leaves ItemManager's tag index stale until its Save runs. Order
    /// counts: Save compares in sequence, so a mere reordering is stored as a change.
    /// </summary>
    public List<string> tags { get; set; } = [];

    /// <summary>
    /// On an entry already in the catalogue, a new id or type would leave ItemManager's
    /// dictionaries under the old keys.
    /// </summary>
    public void Deserialize(JsonNode json)
    {
        id = json["id"].asString;
        type = JSONUtils.DecodeEnum(json["type"], Item.Type.NORMAL);
        templatePath = json["templatePath"].asString;
        portrait = json["portrait"].asString;
        tags = [.. json["tags"].Select(tag => tag.asString)];
    }

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["id"] = id;
        json["type"] = JSONUtils.EncodeEnum(type);
        json["templatePath"] = templatePath;
        json["portrait"] = portrait;
        // ItemManager.Save takes this array alone out of the result.
        json["tags"] = JsonNode.NewArray(tags.Select(tag => (JsonNode)tag));
        return json;
    }
}
