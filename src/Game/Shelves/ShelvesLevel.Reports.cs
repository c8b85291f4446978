namespace Tumblebox;

/// <summary>What the makers of the levels want to know.</summary>
public partial class ShelvesLevel
{
    /// <summary>The game's id in the catalogue of small games.</summary>
    public const string GAME_ID = "shelves";

    string properties => m_properties?.Serialize().ToString() ?? "";

    /// <param name="result">"victory", "defeat" or "aborted".</param>
    public void ReportEnd(string result)
    {
        var report = NewReport();
        report["levelResult"] = result;
        report["levelAttempts"] = Profile.miniGames.levelAttempts;
        report["levelTotalTime"] = (int)m_stats.totalDuration;
        if (!m_stats.completed)
            report["miniGameProperties"] = properties;
        AnalyticsManager.ReportEvent("miniGameEnded", report);
    }

    void ReportStart()
    {
        var report = NewReport();
        report["levelAttempts"] = Profile.miniGames.levelAttempts;
        report["levelGoalSize"] = m_goals.total;
        report["miniGameProperties"] = properties;
        AnalyticsManager.ReportEvent("miniGameStarted", report);
    }

    Dictionary<string, object?> NewReport() => new()
    {
        ["gameName"] = GAME_ID,
        ["miniGameLevel"] = index + 1,
        ["miniGameLevelIndex"] = originalIndex + 1,
    };
}
