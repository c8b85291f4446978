using System.Diagnostics;
using System.Runtime;
using Tumblebox.Engine;
using Tumblebox.Workshop;

namespace Tumblebox.Benchmarks;

/// <summary>
/// Screens and popups of "Openings.json", one after the other in the same game. What moves, moves and is drawn as on a player's screen.
/// </summary>
sealed class ScreenBenchmark
{
    const string HOME = "mainScreen";
    const int FRAME_RATE = 60;
    const int FRAMES_BETWEEN = 20;
    const int FRAMES_OF_OPENING = 40;
    const int LONGEST_TO_SETTLE = 600;
    const int FRAMES_AT_REST = 120;
    const int FRAMES_TO_SETTLE = 60;

    readonly WindowHost m_host = GameBenchmark.Start();
    readonly Process m_process = Process.GetCurrentProcess();
    readonly Table m_table;
    readonly Openings m_openings;

    public ScreenBenchmark(Table table)
    {
        m_table = table;
        GameBenchmark.Run(m_host, static () => Scene.Find<Loader>() == null && ScreenManager.currentScreenName.Length > 0);
        ScreenManager.Close();
        m_openings = new();
        // A game in a visible window falls asleep when nobody has touched it for ten minutes.
        m_host.isHidden = true;
    }

    /// <summary>All of home, each other screen and, of the popups that a feature has, the first: names begin with the feature's.</summary>
    static IEnumerable<string> usual => Openings.screens.Where(static name => name.StartsWith(HOME, StringComparison.Ordinal))
        .Concat(Openings.screens.DistinctBy(Openings.NameOf)).Append("game/first level")
        .Concat(Openings.popups.DistinctBy(static name => string.Concat(name.TakeWhile(char.IsAsciiLetterLower)))).Distinct();

    /// <summary>One state of everything that a player can open, and all of home.</summary>
    static IEnumerable<string> all => usual.Concat(Openings.screens.Concat(Openings.popups).DistinctBy(Openings.NameOf)).Distinct();

    /// <param name="names">What to open: "all", or when there are none, <see cref="usual"/>.</param>
    public void Run(string[] names)
    {
        string[] wanted = names is [] ? [.. usual] : names is ["all"] ? [.. all] : names;
        m_table.Begin("at rest, and the longest frame of opening",
            ("% of a core", 33), ("pictures/s", double.NaN), ("bytes/frame", 0), ("first (ms)", 100), ("again (ms)", 33), ("memory (MB)", 450));
        foreach (var name in wanted)
        {
            var isScreen = Openings.screens.Contains(name);
            var opening = Open();
            Settle();
            var (share, pictures, bytes) = Rest();
            Leave();
            var again = Open();
            Leave();
            m_process.Refresh();
            m_table.Add(name, share, pictures, bytes, opening, again, m_process.WorkingSet64 / 1e6);

            double Open()
            {
                m_openings.Prepare(name);
                Run(FRAMES_BETWEEN);
                var longest = 0.0;
                // As home does when it is left.
                for (var isReady = !isScreen; !isReady;)
                    longest = Math.Max(longest, Run(1, () => isReady = ScreenManager.Prepare(Openings.NameOf(name))));
                return Math.Max(longest, Run(FRAMES_OF_OPENING, () => m_openings.Show(name)));
            }
        }
        HeapBenchmark.Close(m_host);
    }

    void Leave()
    {
        PopupManager.Close();
        // A level that is left stands still.
        if (Scene.Find<Level>() is var level && level != null)
            level.sceneObject.SetActive(false);
        // A prize that nobody takes would lie behind all that comes next.
        foreach (var reveal in Scene.FindAll<RewardReveal>())
            reveal.sceneObject.SetActive(false);
        ScreenManager.Close();
        m_openings.Open(HOME);
        Run(FRAMES_BETWEEN);
    }

    /// <param name="act">Done in the first of them.</param>
    /// <returns>The longest frame, in milliseconds.</returns>
    double Run(int frames, Action? act = null)
    {
        var longest = 0.0;
        for (var i = 0; i < frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            if (i == 0 && act != null)
                act();
            m_host.Step();
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return longest;
    }

    /// <summary>Runs on at a player's pace until what has opened stands. What only lives on moves so slowly that every other frame brings a picture, where no graphics card helps.</summary>
    void Settle()
    {
        m_host.frameTime = 0;
        for (var (frames, pictures) = (0, FRAMES_TO_SETTLE); frames < LONGEST_TO_SETTLE && pictures > FRAMES_TO_SETTLE / 2; frames += FRAMES_TO_SETTLE)
        {
            pictures = -m_host.pictureCount;
            Run(FRAMES_TO_SETTLE);
            pictures += m_host.pictureCount;
        }
    }

    /// <summary>
    /// At a player's pace, for a processor that is woken for each picture has more to do. Of the frames that bring one, the median says what one allocates;
    /// their number says how lively it is.
    /// </summary>
    (double share, double pictures, double bytes) Rest()
    {
        var allocated = new List<double>(FRAMES_AT_REST);
        m_host.Step();
        var (start, before) = (Stopwatch.GetTimestamp(), FindWork());
        for (var i = 0; i < FRAMES_AT_REST; i++)
        {
            var (pictures, bytes) = (m_host.pictureCount, GC.GetAllocatedBytesForCurrentThread());
            m_host.Step();
            if (m_host.pictureCount > pictures)
                allocated.Add(GC.GetAllocatedBytesForCurrentThread() - bytes);
        }
        var (work, seconds) = (FindWork() - before, Stopwatch.GetElapsedTime(start).TotalSeconds);
        m_host.frameTime = 1.0 / FRAME_RATE;
        allocated.Sort();
        return (work / seconds * 100, allocated.Count / seconds, allocated.Count == 0 ? 0 : allocated[allocated.Count / 2]);
    }

    /// <summary>Seconds of processor time so far, without those in which code was compiled: that ends after the first minutes.</summary>
    double FindWork()
    {
        m_process.Refresh();
        return (m_process.TotalProcessorTime - JitInfo.GetCompilationTime()).TotalSeconds;
    }
}
