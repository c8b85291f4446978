namespace Tumblebox;

/// <summary>A season's store in the calendar.</summary>
public sealed class SeasonalStoreSaleProperties(JsonNode json) : CalendarSaleProperties(json)
{
    public string storePopupName { get; } = json["storePopupName"].asString;
    public string bottomBarButtonPath { get; } = json["uiPrefabBottomBarButton"].asString;
    public string storeContentPath { get; } = json["uiPrefabStoreContent"].asString;
}
