using System.Globalization;

namespace Tumblebox;

/// <summary>Writes the reports into the <see cref="EventLog"/>: who, in which run of the game, how far they had come and what they had.</summary>
public sealed class LocalFileAnalyticsLogger : AnalyticsLoggerBase
{
    public override void ReportEvent(string userID, string sessionID, DateTime timestamp, string eventID, Dictionary<string, object?>? parameters) =>
        Write(userID, sessionID, timestamp, eventID, new(parameters ?? []));

    public override void ReportTransaction(string userID, string sessionID, DateTime timestamp, string eventID, string spentType, string spentName,
        int spentAmount, string receivedType, string receivedName, int receivedAmount, Dictionary<string, object?>? parameters)
    {
        Write(userID, sessionID, timestamp, eventID, new(parameters ?? [])
        {
            ["spent"] = $"{spentAmount} {spentName}",
            ["received"] = $"{receivedAmount} {receivedName}",
        });
    }

    static void Write(string userID, string sessionID, DateTime timestamp, string eventID, Dictionary<string, object?> parameters)
    {
        CloudAnalyticsLogger.AddCommonParams(parameters);
        var line = JsonNode.NewObject();
        line["time"] = timestamp.ToString("s", CultureInfo.InvariantCulture);
        line["player"] = userID;
        line["session"] = sessionID;
        line["event"] = eventID;
        foreach (var (key, value) in parameters)
            line[key] = JSONUtils.GetJSON(value);
        EventLog.Write(line);
    }
}
