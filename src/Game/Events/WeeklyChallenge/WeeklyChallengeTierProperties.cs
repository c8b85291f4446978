namespace Tumblebox;

/// <summary>One step of every week.</summary>
public sealed class WeeklyChallengeTierProperties(JsonNode json)
{
    /// <summary>A table of <see cref="RewardManager"/>.</summary>
    public string reward { get; } = json["reward"].asString;

    /// <summary>So many toys after the tier before.</summary>
    public int goalSize { get; } = Math.Max(json["goalSize"].asInt, 1);
}
