namespace Tumblebox;

/// <summary>A sale that a calendar has: when it runs, and what it wears.</summary>
public abstract class CalendarSaleProperties(JsonNode json)
{
    public string id { get; } = json["id"].asString;

    /// <summary>In UTC, like the end.</summary>
    public DateTime startTime { get; } = JSONUtils.DecodeDate(json["startTime"]);
    public DateTime endTime { get; } = JSONUtils.DecodeDate(json["endTime"]);

    /// <summary>The <see cref="SaleTheme"/> of its window and its button.</summary>
    public string theme { get; } = json["theme"].asString;

    /// <summary>Of a button at home that isn't like the others; empty for the usual one.</summary>
    public string buttonPath { get; } = json["uiPrefabButton"].asString;

    /// <summary>What reports tell it by.</summary>
    public string reportID => TimeUtils.WriteDay(startTime);

    /// <summary>The products or rewards of the three steps that a template names. Where it names fewer, nothing is in the last ones.</summary>
    public static string[] ReadSteps(JsonNode ids)
    {
        string[] steps = ["", "", ""];
        ids.Select(static id => id.asString).ToArray().CopyTo(steps, 0);
        return steps;
    }

    public bool IsRunningAt(DateTime utc) => startTime <= utc && utc < endTime;
}
