namespace Tumblebox;

/// <summary>When a chain of offers runs, and what it looks like: a line of the calendar.</summary>
public sealed class ChainSaleProperties(JsonNode json)
{
    const string CHESTS = "Textures/Shop/KeyChests/";

    public string id { get; } = json["id"].asString;

    /// <summary>In UTC, like the end.</summary>
    public DateTime startTime { get; } = JSONUtils.DecodeDate(json["startTime"]);
    public DateTime endTime { get; } = JSONUtils.DecodeDate(json["endTime"]);

    /// <summary>A line of the sales' themes.</summary>
    public string theme { get; } = json["theme"].asString;
    public string chestPath => CHESTS + theme;
    public string openChestPath => $"{CHESTS}{theme}Open";
    public string popupName { get; } = json["popupName"].asString;

    /// <summary>Of a button at home that isn't like the others; empty for the usual one.</summary>
    public string buttonPath { get; } = json["uiPrefabButton"].asString;
    public string shareStringKey { get; } = json["shareStringKey"].asString;
    public string shareImagePath { get; } = json["shareImagePath"].asString;

    public bool IsRunningAt(DateTime utc) => startTime <= utc && utc < endTime;
}
