namespace Tumblebox;

/// <summary>One season, or a part of it with a sale of its own: when it is, and what wears it. What is empty stays in its usual dress.</summary>
public sealed class SeasonalEventProperties(JsonNode json)
{
    static readonly TimeSpan TURN = TimeSpan.FromHours(11);
    static readonly TimeSpan GAP = TimeSpan.FromSeconds(5);

    public string id { get; } = json["id"].asString;

    /// <summary>In UTC, as the end. All of the game's weeks turn at the same hour.</summary>
    public DateTime startDate { get; } = JSONUtils.DecodeDate(json["startDate"]).Date + TURN;

    /// <summary>Never before the first moment there is: a season without an end is none.</summary>
    public DateTime endDate { get; } = JSONUtils.DecodeDate(json["endDate"]).Date + TURN - GAP;

    /// <summary>Worn until the hour, when its next part may begin: nobody changes clothes for five seconds.</summary>
    public bool IsWorn(DateTime time) => startDate <= time && time < endDate + GAP;

    public string saleProductID { get; } = json["saleProductID"].asString;
    public string salePopupID { get; } = json["salePopupID"].asString;
    public string saleButtonPrefab { get; } = json["saleButtonPrefab"].asString;
    public string endlessPopupID { get; } = json["endlessPopupID"].asString;
    public string endlessButtonPrefab { get; } = json["endlessButtonPrefab"].asString;
    public string pickOnePopupID { get; } = json["pickOnePopupID"].asString;
    public string pickOneButtonPrefab { get; } = json["pickOneButtonPrefab"].asString;
    public string weeklyChallengeTitle { get; } = json["weeklyChallengeTitle"].asString;
    public string levelCounter { get; } = json["levelCounter"].asString;
    public string playButtonDecoration { get; } = json["playButtonDecoration"].asString;

    /// <summary>The toy town behind home and its neighbours.</summary>
    public string scenery { get; } = json["scenery"].asString;
}
