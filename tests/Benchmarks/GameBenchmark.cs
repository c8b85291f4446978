using System.Diagnostics;
using Tumblebox.Engine;

namespace Tumblebox.Benchmarks;

/// <summary>The whole game, as a player starts it.</summary>
static class GameBenchmark
{
    public static double MeasureStart()
    {
        var start = Stopwatch.GetTimestamp();
        var host = new WindowHost("Tumblebox");
        host.Start(static () =>
        {
            KeepOutOfPlayersFiles();
            GameStart.Run();
        });
        host.Step();
        var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        host.Quit();
        host.Step();
        return seconds;
    }

    /// <summary>The preferences hold the quality that suits this machine, for one.</summary>
    public static void KeepOutOfPlayersFiles() => Folders.persistent = Path.Combine(Path.GetTempPath(), "tumblebox-benchmarks");
}
