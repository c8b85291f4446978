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
        host.Start(GameStart.Run);
        host.Step();
        var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        host.Quit();
        host.Step();
        return seconds;
    }
}
