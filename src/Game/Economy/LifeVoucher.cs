namespace Tumblebox;

/// <summary>Spare lives that wait until the player takes them.</summary>
public sealed class LifeVoucher(LifeVoucher.SourceType sourceType, string sourceData, int count)
{
    public enum SourceType { REWARD, STORE, TEAM_MATE }

    const int MOST = 1000;

    public LifeVoucher(SourceType sourceType, int count) : this(sourceType, "", count) { }

    public LifeVoucher(JsonNode node) : this(SourceType.REWARD, 0) => Deserialize(node);

    public SourceType sourceType { get; private set; } = sourceType;

    /// <summary>Who sent them, when it was a team mate.</summary>
    public string sourceData { get; private set; } = sourceData;
    public int count { get; private set; } = count;

    public void Deserialize(JsonNode node)
    {
        sourceType = JSONUtils.DecodeEnum(node["sourceType"], SourceType.REWARD);
        sourceData = node["sourceData"].asString;
        count = Math.Clamp(node["count"].asInt, 0, MOST);
    }

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["sourceType"] = JSONUtils.EncodeEnum(sourceType);
        if (sourceData.Length > 0)
            json["sourceData"] = sourceData;
        json["count"] = count;
        return json;
    }
}
