namespace Tumblebox;

/// <summary>
/// A section that goes by the calendar: how far the player is in an event, a sale or a day. After a start with a wrong clock it is as it was before.
/// What the player owns for good belongs into a section of another kind.
/// </summary>
public abstract class ProfileTimedEntry(string key) : ProfileEntry(key)
{
    /// <summary>The section when the clock was last right, and as it was left since, with its dates put right. For what must stay all the same.</summary>
    public virtual JsonNode GoBack(JsonNode before, JsonNode since) => before;

    /// <param name="names">The members that stay as they were left.</param>
    protected static JsonNode Keep(JsonNode before, JsonNode since, params ReadOnlySpan<string> names)
    {
        var json = JsonNode.NewObject();
        foreach (var (name, member) in before.members)
            json[name] = member;
        foreach (var name in names)
            json[name] = since[name];
        return json;
    }
}
