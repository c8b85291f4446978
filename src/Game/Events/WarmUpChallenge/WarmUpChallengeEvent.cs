using System.Collections.Immutable;

namespace Tumblebox;

/// <summary>One warm-up: when it is, and what it looks like.</summary>
public sealed class WarmUpChallengeEvent(JsonNode json)
{
    public string id { get; } = json["id"].asString;

    /// <summary>In UTC, as the end.</summary>
    public DateTime startTime { get; } = JSONUtils.DecodeDate(json["startTime"]);
    public DateTime endTime { get; } = JSONUtils.DecodeDate(json["endTime"]);
    public string popupName { get; } = json["popupName"].asString;

    /// <summary>The template of its button at home.</summary>
    public string buttonPath { get; } = json["buttonPath"].asString;

    /// <summary>What to find in levels.</summary>
    public string gamePlayIcon { get; } = json["gamePlayIcon"].asString;

    /// <summary>The beginning of its texts' names. Warm-ups of the same kind share them.</summary>
    public string stringsKey { get; } = json["stringsKey"].asString;

    public string titleID => stringsKey + "WarmUpChallengeTutorialTitle";

    /// <summary>The second and third picture of its lesson.</summary>
    public ImmutableArray<string> tutorialOverlayImages { get; } = [json["tutorialOverlayIcon2"].asString, json["tutorialOverlayIcon3"].asString];

    /// <summary>Which of the frozen gifts is seen when a tier is paid.</summary>
    public string rewardOverlayContainer { get; } = json["rewardOverlayContainer"].asString;

    /// <summary>It has tiers and prizes of its own.</summary>
    public bool isCollectionEvent { get; } = json["isCollectionEvent"].asBool;

    public bool isRunning => startTime <= OnlineTimeManager.utcNow && OnlineTimeManager.utcNow < endTime;
}
