using System.Text.RegularExpressions;

namespace Tumblebox.Overnight;

/// <summary>Keeps all processors busy with trials, and prints each kind of fault when it comes up first.</summary>
sealed partial class Watch(string[] trials)
{
    static readonly TimeSpan REPORT_INTERVAL = TimeSpan.FromMinutes(5);

    /// <summary>How often each kind has come up.</summary>
    readonly Dictionary<string, int> m_faults = [];

    readonly Dictionary<string, int> m_done = [];
    int m_tried;
    DateTime m_reportedAt = DateTime.UtcNow;

    /// <summary>Until somebody presses Ctrl+C.</summary>
    public async Task Run()
    {
        using var end = new CancellationTokenSource();
        Console.CancelKeyPress += (_, e) =>
        {
            e.Cancel = true;
            end.Cancel();
        };
        await Task.WhenAll(Enumerable.Range(0, Environment.ProcessorCount).Select(_ => Task.Run(() => Work(end.Token))));
        Report();
    }

    async Task Work(CancellationToken end)
    {
        while (!end.IsCancellationRequested)
        {
            using var worker = new Worker();
            for (var isWell = true; isWell;)
            {
                var (trial, seed) = (trials[Interlocked.Increment(ref m_tried) % trials.Length], Random.Shared.Next());
                var fault = await worker.Try(trial, seed, Count, end);
                if (end.IsCancellationRequested)
                    return;
                isWell = fault == null;
                Note(trial, seed, fault);
            }
        }
    }

    void Count(string kind, int count)
    {
        lock (m_faults)
            m_done[kind] = m_done.GetValueOrDefault(kind) + count;
    }

    void Note(string trial, int seed, string? fault)
    {
        lock (m_faults)
        {
            if (fault != null)
            {
                var kind = $"{trial}: {Numbers().Replace(fault, "0")}";
                m_faults[kind] = m_faults.GetValueOrDefault(kind) + 1;
                if (m_faults[kind] == 1)
                    Console.WriteLine($"{trial} {seed}\n    {fault.ReplaceLineEndings("\n    ")}");
            }
            if (DateTime.UtcNow - m_reportedAt >= REPORT_INTERVAL)
                Report();
        }
    }

    void Report()
    {
        m_reportedAt = DateTime.UtcNow;
        Console.WriteLine($"{m_tried} tried, {m_faults.Values.Sum()} faults of {m_faults.Count} kinds.");
        Tally.Print(m_done);
    }

    [GeneratedRegex("[0-9]+")]
    private static partial Regex Numbers();
}
