using System.Globalization;

namespace Tumblebox;

/// <summary>
/// Writes the reports into "events.log" in the player's folder, a line of JSON each: who, in which run of the game, and how far they had come.
/// Nothing leaves the machine.
/// </summary>
public sealed class LocalFileAnalyticsLogger : AnalyticsLoggerBase
{
    const long MOST_BYTES = 1 << 20;

    static string path => Path.Combine(Folders.persistent, "events.log");
    static string olderPath => Path.Combine(Folders.persistent, "events.older.log");

    public override void Init(string userID, string sessionID)
    {
        try
        {
            if (new FileInfo(path) is { Exists: true, Length: > MOST_BYTES } log)
                log.MoveTo(olderPath, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The log of events grows on: {error.Message}");
        }
    }

    public override void ReportEvent(string userID, string sessionID, DateTime timestamp, string eventID, Dictionary<string, object?>? parameters) =>
        Write(userID, sessionID, timestamp, eventID, parameters);

    public override void ReportTransaction(string userID, string sessionID, DateTime timestamp, string eventID, string spentType, string spentName,
        int spentAmount, string receivedType, string receivedName, int receivedAmount, Dictionary<string, object?>? parameters)
    {
        Write(userID, sessionID, timestamp, eventID, new(parameters ?? [])
        {
            ["spent"] = $"{spentAmount} {spentName}",
            ["received"] = $"{receivedAmount} {receivedName}",
        });
    }

    static void Write(string userID, string sessionID, DateTime timestamp, string eventID, Dictionary<string, object?>? parameters)
    {
        var line = JsonNode.NewObject();
        line["time"] = timestamp.ToString("s", CultureInfo.InvariantCulture);
        line["player"] = userID;
        line["session"] = sessionID;
        line["playerLevel"] = Profile.progress.level + 1;
        line["event"] = eventID;
        foreach (var (key, value) in parameters ?? [])
            line[key] = JSONUtils.GetJSON(value);
        try
        {
            File.AppendAllText(path, line + "\n");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"An event was not written down: {error.Message}");
        }
    }
}
