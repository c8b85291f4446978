namespace Tumblebox.Tests;

/// <summary>A value that its own limits don't let through would quietly be another one in the game.</summary>
public sealed class LimitsPass : DataPass
{
    public override IEnumerable<string> FindFaults() => Find("JSON/Config/Android", ".json").SelectMany(path => FindFaults(path, JSONUtils.LoadResource(path + ".json"), ""));

    static IEnumerable<string> FindFaults(string path, JsonNode json, string key)
    {
        if (json.isObject)
            return json.members.SelectMany(member => FindFaults(path, member.Value, key.Length == 0 ? member.Key : $"{key}.{member.Key}"));
        return ConfigLimits.Keep(key, json, json) is var kept && kept.ToString() != json.ToString() ? [$"{path}: {key} is {json}, and {ConfigLimits.PATH} only lets it be {kept}."] : [];
    }
}
