namespace Tumblebox;

/// <summary>One board shape of the catalogue.</summary>
public sealed class ShapeProperties
{
    public ShapeProperties(JsonNode json) => Deserialize(json);

    public string id { get; private set; } = "";

    /// <summary>Levels may not use reserved ones.</summary>
    public Shape.Type type { get; private set; }
    public string templatePath { get; private set; } = "";
    public string portrait { get; private set; } = "";

    /// <summary>Fitted to the board as a whole, in place of stretching each side by itself.</summary>
    public bool preserveAspect { get; private set; }

    public void Deserialize(JsonNode json)
    {
        id = json["id"].asString;
        type = JSONUtils.DecodeEnum(json["type"], Shape.Type.NORMAL);
        templatePath = json["templatePath"].asString;
        portrait = json["portrait"].asString;
        preserveAspect = json["preserveAspect"].asBool;
    }

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["id"] = id;
        json["type"] = JSONUtils.EncodeEnum(type);
        json["templatePath"] = templatePath;
        json["portrait"] = portrait;
        json["preserveAspect"] = preserveAspect;
        return json;
    }
}
