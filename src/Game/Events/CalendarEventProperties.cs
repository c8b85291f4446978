namespace Tumblebox;

/// <summary>What the events of a calendar have in common, and what the one looks like that was loaded last: each has a file of its own.</summary>
/// <typeparam name="T">What tells one event from the other.</typeparam>
/// <param name="screen">What was made ahead for one event and never opened shows that one.</param>
public abstract class CalendarEventProperties<T>(string screen) where T : notnull
{
    /// <summary>The event whose file was asked for last, whether it could be read or not.</summary>
    public T? eventId { get; private set; }

    /// <summary>That file could be read.</summary>
    public bool isEventLoaded { get; private set; }

    /// <param name="isInUse">The player is at it just now.</param>
    public bool TryToLoad(T id, bool isInUse)
    {
        (eventId, isEventLoaded) = (id, false);
        try
        {
            LoadEventData(Read(GetPath(id)));
        }
        catch (Exception error)
        {
            Log.Warning($"[{screen}] {error.Message}");
            return false;
        }
        if (!isInUse)
            ScreenManager.DestroyScreen(screen);
        return isEventLoaded = true;
    }

    public abstract void LoadEventData(JsonNode data);

    protected abstract string GetPath(T id);

    /// <exception cref="InvalidDataException">There is nothing at this path.</exception>
    protected static JsonNode Read(string path) => JSONUtils.LoadResource(path) is { isObject: true } data ? data : throw new InvalidDataException($"There is no event in {path}.");

    protected static string[] ReadTexts(JsonNode list) => [.. list.Select(static text => text.asString)];
}
