namespace Tumblebox;

/// <summary>A short train of the calendar: when it runs, and what it looks like.</summary>
public sealed class CustomEndlessSaleProperties(JsonNode json)
{
    public string id { get; } = json["id"].asString;

    /// <summary>Both in UTC.</summary>
    public DateTime startTime { get; } = JSONUtils.DecodeDate(json["startTime"]);
    public DateTime endTime { get; } = JSONUtils.DecodeDate(json["endTime"]);
    public string popupName { get; } = json["popupName"].asString;

    /// <summary>The template of the button's look; empty for the usual one.</summary>
    public string buttonPath { get; } = json["uiPrefabButton"].asString;

    /// <summary>It only opens when this warm-up challenge is done; empty when it doesn't care.</summary>
    public string relatedToWarmUpChallengeID { get; } = json["relatedToWarmUpChallengeID"].asString;

    /// <summary>The <see cref="SaleTheme"/> that window and button wear.</summary>
    public string theme { get; } = json["theme"].asString;
}
