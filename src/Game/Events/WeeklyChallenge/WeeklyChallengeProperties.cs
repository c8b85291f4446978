namespace Tumblebox;

/// <summary>A toy that has weeks of its own.</summary>
public sealed class WeeklyChallengeProperties(JsonNode json)
{
    const int DAYS = 7;

    /// <summary>Also the beginning of its texts' names.</summary>
    public string id { get; } = json["id"].asString;

    /// <summary>What to find in levels.</summary>
    public string goalItem { get; } = json["goalItem"].asString;

    /// <summary>The template of those who look over the edge of its windows.</summary>
    public string uiPrefab { get; } = json["uiPrefab"].asString;

    /// <summary>It comes in its own weeks alone. The others also fill those that nobody has planned.</summary>
    public bool isFixed { get; } = json["isFixed"].asBool;

    /// <summary>The Fridays on which it begins.</summary>
    public IReadOnlyList<DateTime> startDates { get; } = [.. (json["startDate"].isArray ? json["startDate"] : JsonNode.NewArray([json["startDate"]])).Select(static date => JSONUtils.DecodeDate(date))];

    public DateTime startDate => startDates.FirstOrDefault();

    public bool IsInWeek(DateTime time)
    {
        foreach (var start in startDates)
        {
            if (start < time && time < start.AddDays(DAYS))
                return true;
        }
        return false;
    }
}
