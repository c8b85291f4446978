using System.Diagnostics;
using Tumblebox.Engine;
using Tumblebox.Workshop;

namespace Tumblebox.Benchmarks;

/// <summary>
/// Everything that "Openings.json" lists, one after the other in the same game. Each frame counts a sixtieth of a second however long it takes, and
/// comes as soon as the one before it is done: what moves, moves and is drawn as on a player's screen.
/// </summary>
sealed class ScreenBenchmark
{
    const int FRAME_RATE = 60;
    const double OPENING_SECONDS = 2.5;
    const double REST_SECONDS = 2;
    const string HOME = "mainScreen";

    /// <param name="share">How much of a core it takes at rest, in percent.</param>
    /// <param name="opening">The longest frame when it opens for the first time, in milliseconds.</param>
    /// <param name="reopening">The same at the second time.</param>
    /// <param name="bytes">Allocated in a frame at rest, the median.</param>
    readonly record struct Result(string name, double share, double opening, double reopening, double bytes);

    readonly List<Result> m_results = [];
    readonly List<double> m_memory = [];

    /// <param name="names">What to open; all when there are none.</param>
    public void Run(string[] names)
    {
        var host = GameBenchmark.Start(1.0 / FRAME_RATE);
        GameBenchmark.Run(host, static () => Scene.Find<Loader>() == null && ScreenManager.currentScreenName.Length > 0);
        ScreenManager.Close();
        var openings = new Openings();
        using var process = Process.GetCurrentProcess();
        foreach (var name in Openings.screens.Concat(Openings.popups).Where(name => names.Length == 0 || names.Contains(name)))
        {
            var opening = Open(name);
            GameBenchmark.Run(host, OPENING_SECONDS);
            var (share, bytes) = Rest();
            m_results.Add(new(name, share, opening, Open(name), bytes));
            process.Refresh();
            m_memory.Add(process.WorkingSet64 / 1e6);
        }
        HeapBenchmark.Close(host);

        double Open(string name)
        {
            // Popups that name no screen lie over home.
            ScreenManager.SetScreen(HOME, resetNavigation: true);
            GameBenchmark.Run(host, 1);
            var longest = 0.0;
            for (var i = 0; i < FRAME_RATE; i++)
            {
                var start = Stopwatch.GetTimestamp();
                if (i == 0)
                    openings.Open(name);
                host.Step();
                longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
            return longest;
        }

        (double share, double bytes) Rest()
        {
            var allocated = new long[(int)(REST_SECONDS * FRAME_RATE)];
            process.Refresh();
            var before = process.TotalProcessorTime;
            for (var i = 0; i < allocated.Length; i++)
            {
                var bytes = GC.GetAllocatedBytesForCurrentThread();
                host.Step();
                allocated[i] = GC.GetAllocatedBytesForCurrentThread() - bytes;
            }
            process.Refresh();
            Array.Sort(allocated);
            return ((process.TotalProcessorTime - before).TotalSeconds / REST_SECONDS * 100, allocated[allocated.Length / 2]);
        }
    }

    /// <summary>A row for the dearest of each kind, and one for whatever else is beyond its limit.</summary>
    public void Print(Table table)
    {
        const double MOST_SHARE = 33;
        foreach (var result in m_results.Where(static r => r.share > MOST_SHARE || r.name.StartsWith(HOME, StringComparison.Ordinal) || r.name.StartsWith("game", StringComparison.Ordinal)))
            table.Add($"\"{result.name}\" at rest, of a core (%)", MOST_SHARE, result.share);
        Add("the dearest at rest, of a core (%)", MOST_SHARE, static r => r.share);
        Add("longest frame when it opens for the first time (ms)", 100, static r => r.opening);
        Add("longest frame when it opens again (ms)", 33, static r => r.reopening);
        Add("memory a frame at rest, median (bytes)", 0, static r => r.bytes);
        table.Add($"the game's memory with {m_results.Count} screens and popups opened (MB)", 450, m_memory.Max());

        void Add(string what, double atMost, Func<Result, double> of)
        {
            var worst = m_results.MaxBy(of);
            table.Add($"{what}: {worst.name}", atMost, of(worst));
        }
    }
}
