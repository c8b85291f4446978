using System.Text.RegularExpressions;

namespace Tumblebox.Tests;

/// <summary>A reminder has its words in the catalogue, and its moment in the code. One that lacks either never comes, and nobody would say so.</summary>
public sealed partial class RemindersPass : DataPass
{
    const string CATALOGUE = "LocalNotificationsManager.Catalogue.cs";

    [GeneratedRegex("""\bvoid (Schedule\w+Notifications)\(\)""")]
    private static partial Regex Planner();

    /// <summary>Some are one of several, and their number is put together.</summary>
    [GeneratedRegex("""\b(?:After|AfterIfPositive|BeforeEnd|WhileRunning|NextStart|WeeklyStart|NextWeek|OnWeekDay|FirstDay)\((?:PickOne\()?"(\w+)"|\$?"(comeBack|motivational)""")]
    private static partial Regex Plan();

    public override IEnumerable<string> FindFaults()
    {
        var files = Directory.GetFiles(Path.Combine(Folders.assets, "../src/Game/Events/Notifications"), "*.cs").Where(static file => Path.GetFileName(file) != CATALOGUE);
        var code = string.Concat(files.Select(File.ReadAllText));
        foreach (var planner in Planner().Matches(code).Select(static m => m.Groups[1].Value).Where(name => Regex.Count(code, $@"\b{name}\b") < 2))
            yield return $"Nobody asks {planner} what it has to remind of.";
        var planned = Plan().Matches(code).Select(static m => Trim(m.Groups[1].Value + m.Groups[2].Value)).ToHashSet();
        var known = LocalNotificationsManager.properties.Keys.Select(Trim).ToHashSet();
        foreach (var id in planned.Except(known))
            yield return $"{CATALOGUE}: the reminder \"{id}\" has no words.";
        foreach (var id in known.Except(planned))
            yield return $"{CATALOGUE}: nothing plans the reminder \"{id}\".";
    }

    static string Trim(string id) => id.TrimEnd('0', '1', '2', '3', '4', '5', '6', '7', '8', '9');
}
