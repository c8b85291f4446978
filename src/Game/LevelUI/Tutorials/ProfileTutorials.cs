namespace Tumblebox;

/// <summary>The lessons that the player had, skipped ones too.</summary>
public sealed class ProfileTutorials() : ProfileEntry("tutorials")
{
    /// <summary>Their ids.</summary>
    public HashSet<string> completed { get; private set; } = [];

    public override void Reset() => completed = [];

    public override void Load(JsonNode data, int version)
    {
        if (!data.isAbsent)
            completed = [.. data["completed"].Select(static id => id.asString)];
    }

    public override JsonNode Save(DateTime timestamp)
    {
        var json = JsonNode.NewObject();
        json["completed"] = JsonNode.NewArray(completed.Select(static id => (JsonNode)id));
        return json;
    }
}
