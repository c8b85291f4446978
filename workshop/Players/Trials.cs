using System.Collections.Concurrent;
using System.Diagnostics;

namespace Tumblebox.Workshop;

/// <summary>Many players at once, each in a process of its own: there is one game in each.</summary>
static class Trials
{
    // What the game logs comes in between.
    const string ANSWER = "played: ";

    /// <param name="players">How many play at the same time.</param>
    /// <param name="onDone">Is told one by one.</param>
    public static async Task Run(IEnumerable<Trial> trials, int players, Action<Trial, Outcome> onDone)
    {
        // Later levels take the longest: they begin first.
        var waiting = new ConcurrentQueue<Trial>(trials.OrderByDescending(trial => trial.number));
        await Task.WhenAll(Enumerable.Range(0, Math.Min(players, waiting.Count)).Select(_ => Task.Run(async () =>
        {
            using var player = Start("player");
            var errors = player.StandardError.ReadToEndAsync();
            while (waiting.TryDequeue(out var trial))
            {
                await player.StandardInput.WriteLineAsync(trial.ToString());
                var outcome = await ReadAnswer(player.StandardOutput) ?? throw new InvalidOperationException($"{trial}: {await errors}");
                lock (waiting)
                    onDone(trial, outcome);
            }
            player.StandardInput.Close();
            await player.WaitForExitAsync();
        })));
    }

    /// <summary>The other side: plays what it is told until nobody tells it any more.</summary>
    public static void Answer()
    {
        while (Console.ReadLine() is { } trial)
        {
            // What was played before would change the heap, and which of the processes plays what is chance.
            var host = PlayRoom.Open(seed: 1);
            // Not everybody finds them.
            Config.SetRawEntry("game.elements.clock.timeAdded", Config.GetValue("game.elements.clock.timeAdded", 0f) / 2);
            var (seconds, clock) = Trial.Parse(trial).Run(host);
            Console.WriteLine($"{ANSWER}{seconds} {clock}");
        }
    }

    static async Task<Outcome?> ReadAnswer(StreamReader output)
    {
        while (await output.ReadLineAsync() is { } line)
        {
            if (line.StartsWith(ANSWER, StringComparison.Ordinal))
            {
                float[] numbers = [.. line[ANSWER.Length..].Split(' ').Select(number => float.Parse(number))];
                return new(numbers[0], numbers[1]);
            }
        }
        return null;
    }

    /// <summary>The workshop once more, as a process of its own.</summary>
    public static Process Start(params string[] arguments)
    {
        var info = new ProcessStartInfo("dotnet", [typeof(Trials).Assembly.Location, .. arguments])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            // More threads for each would only get into each other's way, and whoever plays for an hour should run at full speed from the start.
            Environment = { ["DOTNET_PROCESSOR_COUNT"] = "1", ["DOTNET_TieredCompilation"] = "0" },
        };
        return Process.Start(info)!;
    }
}
