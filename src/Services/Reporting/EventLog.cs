namespace Tumblebox.Services;

/// <summary>
/// "events.log" in the player's folder: what the game tells the world, a line of JSON each. Nothing leaves the machine. When it is full it becomes
/// "events.older.log", and a new one begins.
/// </summary>
public static class EventLog
{
    const long MOST_BYTES = 1 << 20;

    static string path => Path.Combine(Folders.persistent, "events.log");
    static string olderPath => Path.Combine(Folders.persistent, "events.older.log");

    public static void Delete() => Folders.Forget("events.*");

    public static void Write(JsonNode line)
    {
        try
        {
            if (Device.freeBytes == 0)
                return;
            if (new FileInfo(path) is { Exists: true, Length: > MOST_BYTES } log)
                log.MoveTo(olderPath, overwrite: true);
            File.AppendAllText(path, line + "\n");
        }
        catch (Exception error)
        {
            Log.Warning($"An event was not written down: {error.Message}");
        }
    }

    /// <param name="service">Whom the game told it.</param>
    internal static void Write(string service, string eventID, IEnumerable<KeyValuePair<string, JsonNode>> values)
    {
        var line = JsonNode.NewObject();
        line["time"] = Clock.utcNow.ToString("s", System.Globalization.CultureInfo.InvariantCulture);
        line["service"] = service;
        line["event"] = eventID;
        foreach (var (key, value) in values)
            line[key] = value;
        Write(line);
    }
}
