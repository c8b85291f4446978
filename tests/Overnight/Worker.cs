using System.Collections.Concurrent;
using System.Diagnostics;

namespace Tumblebox.Overnight;

/// <summary>A process that tries one thing after the other, and may die of it.</summary>
sealed class Worker : IDisposable
{
    public const string ARGUMENT = "worker";

    // What the game logs comes in between.
    const string ANSWER = "tried: ";
    const string GOOD = "good";
    const string COUNTED = "counted: ";

    /// <summary>Whoever does nothing for so long waits for what never comes. On a busy machine everybody gets a little done.</summary>
    static readonly TimeSpan PATIENCE = TimeSpan.FromMinutes(10);
    static readonly TimeSpan LEAST_WORK = TimeSpan.FromSeconds(1);

    /// <summary>Of the processor's own time: no trial takes as long.</summary>
    static readonly TimeSpan MOST_WORK = TimeSpan.FromMinutes(5);

    /// <summary>What it said last; most of all when it died.</summary>
    const int MOST_LINES = 12;

    /// <summary>Takes all that it leaves behind.</summary>
    readonly string m_folder = Directory.CreateTempSubdirectory("tumblebox-overnight").FullName;

    readonly Process m_process;
    readonly Queue<string> m_lastLines = [];

    public Worker()
    {
        var info = new ProcessStartInfo("dotnet", [typeof(Worker).Assembly.Location, ARGUMENT])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            // More threads for each would only get into each other's way.
            Environment = { ["DOTNET_PROCESSOR_COUNT"] = "1", ["TMPDIR"] = m_folder, ["TEMP"] = m_folder, ["TMP"] = m_folder },
        };
        m_process = Process.Start(info)!;
        m_process.ErrorDataReceived += (_, e) => Remember(e.Data);
        m_process.BeginErrorReadLine();
    }

    /// <summary>Null when all is well; otherwise what was wrong, and the process may be gone.</summary>
    /// <param name="count">Hears what was done, and how often.</param>
    public async Task<string?> Try(string trial, int seed, Action<string, int> count, CancellationToken isOver)
    {
        try
        {
            var end = GetWork() + MOST_WORK;
            await m_process.StandardInput.WriteLineAsync($"{trial} {seed}");
            while (await ReadLine(end, isOver) is { } line)
            {
                if (line.StartsWith(ANSWER, StringComparison.Ordinal))
                    return line == ANSWER + GOOD ? null : line[ANSWER.Length..].Replace('\t', '\n');
                if (line.StartsWith(COUNTED, StringComparison.Ordinal) && line[COUNTED.Length..].Split(' ', 2) is [var number, var kind])
                    count(kind, int.Parse(number));
                else
                    Remember(line);
            }
        }
        catch (Exception error) when (error is OperationCanceledException or TimeoutException)
        {
            return $"It came to a stop.\n{Recall()}";
        }
        catch (IOException)
        {
            // Gone before it heard of it.
        }
        await m_process.WaitForExitAsync();
        return $"It crashed.\n{Recall()}";
    }

    public void Dispose()
    {
        if (!m_process.HasExited)
            m_process.Kill(entireProcessTree: true);
        m_process.WaitForExit();
        m_process.Dispose();
        Directory.Delete(m_folder, true);
    }

    /// <summary>The other side: tries what it is told until nobody tells it any more.</summary>
    public static void Run()
    {
        var orders = new BlockingCollection<string>();
        // Also in the midst of a trial that never ends.
        new Thread(() =>
        {
            while (Console.ReadLine() is { } order)
                orders.Add(order);
            Environment.Exit(0);
        }) { IsBackground = true }.Start();
        foreach (var order in orders.GetConsumingEnumerable())
        {
            var (trial, seed) = (order.Split(' ')[0], int.Parse(order.Split(' ')[1]));
            var answer = GOOD;
            try
            {
                Program.TRIALS[trial](new Random(seed));
            }
            catch (Exception error)
            {
                answer = error.ToString().ReplaceLineEndings("\t");
            }
            foreach (var (kind, count) in Tally.Take())
                Console.WriteLine($"{COUNTED}{count} {kind}");
            Console.WriteLine(ANSWER + answer);
        }
    }

    /// <param name="end">When it has worked for so long, it is given up.</param>
    async Task<string?> ReadLine(TimeSpan end, CancellationToken isOver)
    {
        var line = m_process.StandardOutput.ReadLineAsync(isOver).AsTask();
        var before = GetWork();
        while (before < end && await Task.WhenAny(line, Task.Delay(PATIENCE, isOver)) != line)
        {
            var now = GetWork();
            if (now - before < LEAST_WORK)
                throw new TimeoutException();
            before = now;
        }
        return before < end ? await line : throw new TimeoutException();
    }

    /// <summary>The processor's time that it has had; none when it is gone.</summary>
    TimeSpan GetWork()
    {
        try
        {
            m_process.Refresh();
            return m_process.TotalProcessorTime;
        }
        catch (InvalidOperationException)
        {
            return TimeSpan.Zero;
        }
    }

    void Remember(string? line)
    {
        lock (m_lastLines)
        {
            if (line != null)
                m_lastLines.Enqueue(line);
            if (m_lastLines.Count > MOST_LINES)
                m_lastLines.Dequeue();
        }
    }

    string Recall()
    {
        lock (m_lastLines)
            return string.Join('\n', m_lastLines);
    }
}
