namespace Tumblebox.Workshop;

/// <summary>Reads all levels as the game does, prints what its validator has to say, and drops their heaps to see how they lie.</summary>
static class LevelInspector
{
    /// <param name="levels">Whose heaps are dropped, like "20-40"; all of them when there is none.</param>
    /// <returns>False when anything was found.</returns>
    public static bool Inspect(string[] levels)
    {
        var host = LevelHost.Start();
        var issues = Enumerable.Range(0, LevelManager.count)
            .SelectMany(index => Enum.GetValues<Level.Difficulty>().SelectMany(difficulty => LevelValidator.ValidateEmbedded(index, difficulty)))
            .Concat(HolidayLevels.numbers.SelectMany(ValidateHoliday)).Cast<LevelValidator.Issue>().ToList();
        foreach (var error in host.errors)
            Console.WriteLine(error);
        foreach (var issue in issues)
            Console.WriteLine($"Level {issue.index + 1} ({$"{issue.difficulty}".ToLowerInvariant()}) {issue.severity}: {issue.description}");
        var errors = host.errors.Count;
        var numbers = levels.Length > 0 ? [.. levels.SelectMany(LevelShop.ReadRange)] : Enumerable.Range(1, LevelManager.count).Concat(HolidayLevels.numbers).ToList();
        var heaps = 0;
        foreach (var fault in HeapInspector.Inspect(numbers))
        {
            Console.WriteLine(fault);
            heaps++;
        }
        Console.WriteLine($"{LevelManager.count} levels in two difficulties, {issues.Count} issues; {numbers.Count} heaps, {heaps} don't lie as they should");
        return issues.Count + errors + heaps == 0;
    }

    static List<ValidationIssue> ValidateHoliday(int number)
    {
        var issues = new List<ValidationIssue>();
        LevelValidator.Validate(Level.Mode.HOLIDAY_CHALLENGE, HolidayLevels.PathOf(number), number, Level.Difficulty.NORMAL, LevelShop.Read(number, Level.Difficulty.NORMAL),
            issues, breakOnError: false, ValidationIssue.Severity.WARNING);
        return issues;
    }
}
