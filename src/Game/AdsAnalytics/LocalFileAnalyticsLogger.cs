using System.Globalization;

namespace Tumblebox;

/// <summary>Writes the reports into "events.log" in the player's folder, a line of JSON each. Nothing leaves the machine.</summary>
public sealed class LocalFileAnalyticsLogger : AnalyticsLoggerBase
{
    const long MOST_BYTES = 1 << 20;

    static string path => Path.Combine(Folders.persistent, "events.log");

    public override void Init(string userID, string sessionID)
    {
        try
        {
            if (new FileInfo(path) is { Exists: true, Length: > MOST_BYTES } log)
                log.Delete();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The old events stay: {error.Message}");
        }
    }

    public override void ReportEvent(string userID, string sessionID, DateTime timestamp, string eventID, Dictionary<string, object?>? parameters) =>
        Write(timestamp, eventID, parameters);

    public override void ReportTransaction(string userID, string sessionID, DateTime timestamp, string eventID, string spentType, string spentName,
        int spentAmount, string receivedType, string receivedName, int receivedAmount, Dictionary<string, object?>? parameters)
    {
        Write(timestamp, eventID, new(parameters ?? [])
        {
            ["spent"] = $"{spentAmount} {spentName}",
            ["received"] = $"{receivedAmount} {receivedName}",
        });
    }

    static void Write(DateTime timestamp, string eventID, Dictionary<string, object?>? parameters)
    {
        var line = JsonNode.NewObject();
        line["time"] = timestamp.ToString("s", CultureInfo.InvariantCulture);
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
