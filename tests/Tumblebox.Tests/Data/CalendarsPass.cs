using System.Text.RegularExpressions;

namespace Tumblebox.Tests;

/// <summary>Home grows plainer when a calendar ends, and nobody would know why: all go on as long as the longest.</summary>
public sealed partial class CalendarsPass : DataPass
{
    /// <summary>No calendar pauses for longer.</summary>
    const int MONTHS = 2;

    public override IEnumerable<string> FindFaults()
    {
        var calendars = Directory.GetFiles(Path.Combine(Folders.assets, "JSON"), "*.json")
            .Select(static path => (name: Path.GetFileName(path), ends: End().Matches(File.ReadAllText(path)).Select(static end => DateTime.Parse($"{end.Groups[1]}-{end.Groups[2]}-{end.Groups[3]}")).ToArray()))
            .Where(static calendar => calendar.ends.Length > 0)
            .Select(static calendar => (calendar.name, end: calendar.ends.Max()))
            .ToArray();
        var last = calendars.Max(static calendar => calendar.end);
        return calendars.Where(calendar => calendar.end < last.AddMonths(-MONTHS)).Select(calendar => $"{calendar.name} ends on {calendar.end:yyyy-MM-dd}, and others only on {last:yyyy-MM-dd}.");
    }

    [GeneratedRegex("""
        "end(?:Time|Date)": "(\d{4})-?(\d\d)-?(\d\d)
        """)]
    private static partial Regex End();
}
