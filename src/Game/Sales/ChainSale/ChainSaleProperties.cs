namespace Tumblebox;

/// <summary>A chain of offers in the calendar.</summary>
public sealed class ChainSaleProperties(JsonNode json) : CalendarSaleProperties(json)
{
    const string CHESTS = "Textures/Shop/KeyChests/";

    public string chestPath => CHESTS + theme;
    public string openChestPath => $"{CHESTS}{theme}Open";
    public string popupName { get; } = json["popupName"].asString;
    public string shareStringKey { get; } = json["shareStringKey"].asString;
    public string shareImagePath { get; } = json["shareImagePath"].asString;
}
