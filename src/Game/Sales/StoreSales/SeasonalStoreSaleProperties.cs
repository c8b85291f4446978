namespace Tumblebox;

/// <summary>A season's store: when it is open and what it wears.</summary>
public sealed class SeasonalStoreSaleProperties(JsonNode json)
{
    public string id { get; } = json["id"].asString;

    /// <summary>A <see cref="SaleTheme"/>.</summary>
    public string theme { get; } = json["theme"].asString;

    /// <summary>Both in UTC.</summary>
    public DateTime startTime { get; } = JSONUtils.DecodeDate(json["startTime"]);
    public DateTime endTime { get; } = JSONUtils.DecodeDate(json["endTime"]);
    public string storePopupName { get; } = json["storePopupName"].asString;
    public string buttonPath { get; } = json["uiPrefabButton"].asString;
    public string bottomBarButtonPath { get; } = json["uiPrefabBottomBarButton"].asString;
    public string storeContentPath { get; } = json["uiPrefabStoreContent"].asString;
}
