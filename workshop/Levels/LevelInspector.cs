namespace Tumblebox.Workshop;

/// <summary>Reads all levels as the game does and prints what its validator has to say.</summary>
static class LevelInspector
{
    /// <summary>False when anything was found.</summary>
    public static bool Inspect()
    {
        var host = LevelHost.Start();
        var issues = Enumerable.Range(0, LevelManager.count)
            .SelectMany(index => Enum.GetValues<Level.Difficulty>().SelectMany(difficulty => LevelValidator.ValidateEmbedded(index, difficulty)))
            .Concat(HolidayLevels.numbers.SelectMany(ValidateHoliday)).Cast<LevelValidator.Issue>().ToList();
        foreach (var error in host.errors)
            Console.WriteLine(error);
        foreach (var issue in issues)
            Console.WriteLine($"Level {issue.index + 1} ({$"{issue.difficulty}".ToLowerInvariant()}) {issue.severity}: {issue.description}");
        Console.WriteLine($"{LevelManager.count} levels in two difficulties, {issues.Count} issues");
        return issues.Count + host.errors.Count == 0;
    }

    static List<ValidationIssue> ValidateHoliday(int number)
    {
        var issues = new List<ValidationIssue>();
        LevelValidator.Validate(Level.Mode.HOLIDAY_CHALLENGE, HolidayLevels.PathOf(number), number, Level.Difficulty.NORMAL, LevelShop.Read(number, Level.Difficulty.NORMAL),
            issues, breakOnError: false, ValidationIssue.Severity.WARNING);
        return issues;
    }
}
