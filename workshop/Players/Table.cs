using System.Diagnostics;

namespace Tumblebox.Workshop;

/// <summary>Who wins which level, and with how much time left.</summary>
static class Table
{
    static readonly TimeSpan SAVING_INTERVAL = TimeSpan.FromSeconds(20);

    static readonly (string title, Level.Difficulty difficulty, Speed speed)[] COLUMNS =
    [
        ("quick", Level.Difficulty.NORMAL, Speed.QUICK), ("ordinary", Level.Difficulty.NORMAL, Speed.ORDINARY), ("slow", Level.Difficulty.NORMAL, Speed.SLOW),
        ("easy, slow", Level.Difficulty.EASY, Speed.SLOW),
    ];

    /// <summary>Lets players play what they haven't played yet, and prints the percent of the time that each has left.</summary>
    /// <param name="arguments">Levels like "7" or "20-40", "holidays" for theirs, speeds, "seeds=2", "players=3".</param>
    public static async Task Print(IReadOnlyList<string> arguments)
    {
        LevelHost.Start();
        var (seeds, players) = (ReadNumber(arguments, "seeds=", 1), ReadNumber(arguments, "players=", Environment.ProcessorCount));
        var speeds = Enum.GetValues<Speed>().Where(speed => arguments.Contains(JSONUtils.EnumToKey(speed))).DefaultIfEmpty(Speed.ORDINARY).ToList();
        var numbers = arguments.Contains("holidays") ? HolidayLevels.numbers.ToList()
            : arguments.Where(argument => char.IsDigit(argument[0])).DefaultIfEmpty($"1-{LevelManager.count}").SelectMany(LevelShop.ReadRange).ToList();
        var scores = new Scores();
        var missing =
            from number in numbers
            from column in COLUMNS
            where speeds.Contains(column.speed)
            from seed in Enumerable.Range(1, seeds).Skip(scores.Find(number, column.difficulty, Get(number, column.difficulty), column.speed).Count)
            select new Trial(number, column.difficulty, column.speed, seed);
        var watch = Stopwatch.StartNew();
        await Trials.Run(missing.ToList(), players, (trial, outcome) =>
        {
            scores.Add(trial.number, trial.difficulty, Get(trial.number, trial.difficulty), trial.speed, outcome.seconds);
            if (watch.Elapsed < SAVING_INTERVAL)
                return;
            scores.Save();
            watch.Restart();
        });
        scores.Save();
        Console.WriteLine($"level  badge   clock toys goals {string.Concat(COLUMNS.Select(column => $"{column.title,16}"))}");
        foreach (var number in numbers)
            PrintRow(number, scores);
    }

    static int ReadNumber(IEnumerable<string> arguments, string name, int otherwise) =>
        arguments.FirstOrDefault(argument => argument.StartsWith(name, StringComparison.Ordinal)) is { } found
            ? int.Parse(found[name.Length..]) : otherwise;

    static LevelProperties Get(int number, Level.Difficulty difficulty) => LevelShop.Read(number, difficulty);

    static void PrintRow(int number, Scores scores)
    {
        var level = Get(number, Level.Difficulty.NORMAL);
        var goals = level.goals!.waves.Sum(wave => wave.items.Sum(item => item.count));
        var toys = goals + level.board!.items.Sum(item => item.count);
        var badge = level.badge == Level.Badge.NONE ? "" : $"{level.badge}";
        var left = string.Concat(COLUMNS.Select(column => $"{FindLeft(column.difficulty, column.speed),16}"));
        Console.WriteLine($"{number,5}  {badge,-7} {level.duration,5} {toys,4} {goals,5} {left}");

        string FindLeft(Level.Difficulty difficulty, Speed speed)
        {
            var played = Get(number, difficulty);
            var clock = Outcome.GetClock(played);
            return string.Join(' ', scores.Find(number, difficulty, played, speed).Select(seconds => $"{100 * new Outcome(seconds, clock).left:0}"));
        }
    }
}
