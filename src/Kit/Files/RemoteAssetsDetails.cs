namespace Tumblebox;

/// <summary>Which packages of things to load there are, and when each is fetched.</summary>
public sealed class RemoteAssetsDetails(JsonNode json)
{
    /// <param name="required">The game doesn't start without it.</param>
    /// <param name="trigger">When it is fetched without being asked for.</param>
    public sealed record LabelProperties(string name, bool required, string trigger);

    public IReadOnlyList<LabelProperties> labels { get; } =
        [.. json["labels"].Select(static label => new LabelProperties(label["name"].asString, label["required"].asBool, label["trigger"].asString))];
}
