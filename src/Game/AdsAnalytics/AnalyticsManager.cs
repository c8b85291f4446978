namespace Tumblebox;

[NotRunning]
public partial class AnalyticsManager
{
    public static void ReportEvent(string eventID, Dictionary<string, object?>? parameters) { }
}
