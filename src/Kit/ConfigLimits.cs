using System.IO.Enumeration;

namespace Tumblebox;

/// <summary>The least and the most that each number of the configuration may be.</summary>
static class ConfigLimits
{
    public const string PATH = "JSON/Config/Limits.json";

    static (string names, double least, double most)[]? m_limits;

    /// <summary>The value itself when there is nothing wrong with it, and the nearest that can be when there is.</summary>
    /// <param name="known">What it replaces: a number stays a number.</param>
    public static JsonNode Keep(string key, JsonNode value, JsonNode known)
    {
        if (value.isArray)
            return value.All(static one => !one.isNumber) ? value : JsonNode.NewArray(value.Select(one => Keep(key, one, one)));
        if (!value.isNumber && !known.isNumber)
            return value;
        m_limits ??= [.. JSONUtils.LoadResource(PATH).members.Where(static line => line.Value.isArray).Select(static line => (line.Key, line.Value[0].asDouble, line.Value[1].asDouble))];
        var (_, least, most) = Array.Find(m_limits, limit => FileSystemName.MatchesSimpleExpression(limit.names, key, ignoreCase: false));
        if (least == most)
            return value;
        var number = value.asDouble;
        if (number >= least && number <= most)
            return value.isNumber ? value : number;
        Log.Warning($"\"{key}\" can't be {value}.");
        return Math.Clamp(number, least, most);
    }
}
