namespace Tumblebox.Workshop;

/// <summary>What becomes of players who do the same every day, side by side.</summary>
static class Lives
{
    /// <summary>So many live at the same time, each in a process of its own: somebody may want to work meanwhile.</summary>
    const int MOST_AT_ONCE = 3;

    /// <summary>Between columns.</summary>
    const int GAP = 2;

    // What the game logs comes in between.
    const string ROW = "lived: ";

    /// <param name="arguments">Some of the <see cref="Habits"/>, or none for all, and a <see cref="LifePlan"/>.</param>
    public static async Task Print(IReadOnlyList<string> arguments)
    {
        var named = Habits.ALL.Where(habits => arguments.Contains(habits.name)).ToList();
        var players = named.Count > 0 ? named : [.. Habits.ALL];
        var plan = arguments.Except(players.Select(static player => player.name)).ToArray();
        var rows = new List<(string name, string[] values)>();
        var options = new ParallelOptions { MaxDegreeOfParallelism = MOST_AT_ONCE };
        await Parallel.ForAsync(0, players.Count, options, async (column, _) =>
        {
            var life = await Run([players[column].name, .. plan]);
            lock (rows)
                Merge(rows, life, column, players.Count);
        });
        rows.Insert(0, ("", [.. players.Select(static player => player.name)]));
        var widths = Enumerable.Range(0, players.Count).Select(column => rows.Max(row => row.values[column].Length) + GAP).ToList();
        var first = rows.Max(static row => row.name.Length) + GAP;
        foreach (var (name, values) in rows)
            Console.WriteLine((name.PadRight(first) + string.Concat(values.Zip(widths, static (value, width) => value.PadRight(width)))).TrimEnd());
    }

    /// <summary>The other side: lives one of them.</summary>
    public static void Live(string name, IReadOnlyList<string> plan)
    {
        var diary = new Life(Habits.ALL.First(habits => habits.name == name), LifePlan.Parse(plan)).Live();
        foreach (var (row, value) in diary.Sum())
            Console.WriteLine($"{ROW}{row}\t{value}");
    }

    static async Task<List<(string name, string value)>> Run(string[] arguments)
    {
        using var process = Trials.Start(["life", .. arguments]);
        process.StandardInput.Close();
        var errors = process.StandardError.ReadToEndAsync();
        var rows = new List<(string, string)>();
        while (await process.StandardOutput.ReadLineAsync() is { } line)
        {
            if (line.StartsWith(ROW, StringComparison.Ordinal) && line[ROW.Length..].Split('\t') is [var name, var value])
                rows.Add((name, value));
        }
        return rows.Count > 0 ? rows : throw new InvalidOperationException($"{string.Join(' ', arguments)}: {await errors}");
    }

    /// <summary>Not everybody wins the same prizes: a row that is new comes behind the one that it followed.</summary>
    static void Merge(List<(string name, string[] values)> rows, List<(string name, string value)> life, int column, int columns)
    {
        var place = 0;
        foreach (var (name, value) in life)
        {
            var known = rows.FindIndex(row => row.name == name);
            if (known < 0)
                rows.Insert(known = place, (name, [.. Enumerable.Repeat("", columns)]));
            rows[known].values[column] = value;
            place = known + 1;
        }
    }
}
