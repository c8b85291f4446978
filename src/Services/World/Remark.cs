namespace Tumblebox.Services;

/// <summary>What somebody says, in no language yet.</summary>
/// <param name="part">Of the topic's lists: 0 for an opening with what follows it, 1 for an answer.</param>
/// <param name="number">Which line of its topic this is in the team.</param>
/// <param name="values">Whom or what it names.</param>
sealed record Remark(string topic, int part, long number, params object[] values)
{
    /// <summary>Null for a line that the player wrote.</summary>
    public static Remark? Read(JsonNode json) =>
        json.isObject ? new(json["topic"].asString, Math.Clamp(json["part"].asInt, 0, 1), Math.Max(0, json["number"].asLong), [.. json["values"].Select(static value => value.asString)]) : null;

    public JsonNode Write()
    {
        var json = JsonNode.NewObject();
        json["topic"] = topic;
        json["part"] = part;
        json["number"] = number;
        json["values"] = JsonNode.NewArray(values.Select(static value => (JsonNode)$"{value}"));
        return json;
    }
}
