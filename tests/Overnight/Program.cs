using Tumblebox.Tests;

namespace Tumblebox.Overnight;

/// <summary>
/// Breaks the game on purpose until it is stopped, and says what it couldn't stand. "inputs 4711" does once more, in this process, what a fault named;
/// "inputs" alone tries nothing else.
/// </summary>
static class Program
{
    /// <summary>
    /// What is tried, in turn. All that a trial does follows from its dice. It fails by an exception; a crash, and one that doesn't come to its
    /// end, are noticed by themselves.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Action<Random>> TRIALS = new Dictionary<string, Action<Random>>
    {
        ["inputs"] = DamagedInputs.Try,
        ["answers"] = DamagedAnswers.Try,
        ["wandering"] = Wandering.Try,
        ["endings"] = Endings.Try,
        ["kills"] = Kills.Try,
        ["extremes"] = Extremes.Try,
        ["playing"] = Playing.Try,
    };

    static async Task<int> Main(string[] arguments)
    {
        switch (arguments)
        {
            case []:
                await new Watch([.. TRIALS.Keys]).Run();
                return 0;
            case [Worker.ARGUMENT]:
                Worker.Run();
                return 0;
            case [var name] when TRIALS.ContainsKey(name):
                await new Watch([name]).Run();
                return 0;
            case [var name, var seed] when TRIALS.TryGetValue(name, out var trial):
                trial(new Random(int.Parse(seed)));
                Tally.Print(Tally.Take());
                Console.WriteLine("Nothing happened.");
                return 0;
            case ["save" or "buy" or "open", _]:
                Helper.Main(arguments);
                return 0;
            default:
                Console.Error.WriteLine($"There are {string.Join(", ", TRIALS.Keys)}, each with a number if you like.");
                return 2;
        }
    }
}
