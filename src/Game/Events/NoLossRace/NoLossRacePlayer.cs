/*
 * Carries one racer to and from JSON. Serialize and Deserialize must use the same six keys, or a
 * value is lost on the way back. rank is no constructor parameter, so Deserialize sets it in the
 * initializer, once name and score have gone to the base.
 */
namespace Tumblebox;

/// <summary>Somebody in the race, the player or an opponent.</summary>
/// <param name="score">Wins in a row.</param>
public sealed class NoLossRacePlayer(string name, int badge, int score, bool inTeam, bool isUser = false) : ContestPlayer(name, score, isUser)
{
    /// <summary>The team's.</summary>
    public int badge { get; } = badge;
    public bool inTeam { get; } = inTeam;

    public static NoLossRacePlayer Deserialize(JsonNode json) =>
        new(json["name"].asString, json["badge"].asInt, json["score"].asInt, json["inTeam"].asBool, json["isUser"].asBool) { rank = json["rank"].asInt };

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["name"] = name;
        json["score"] = score;
        json["rank"] = rank;
        json["isUser"] = isUser;
        json["inTeam"] = inTeam;
        json["badge"] = badge;
        return json;
    }
}
