namespace Tumblebox;

/// <summary>A short train in the calendar.</summary>
public sealed class CustomEndlessSaleProperties(JsonNode json) : CalendarSaleProperties(json)
{
    public string popupName { get; } = json["popupName"].asString;

    /// <summary>It only opens when this warm-up challenge is done; empty when it doesn't care.</summary>
    public string relatedToWarmUpChallengeID { get; } = json["relatedToWarmUpChallengeID"].asString;
}
