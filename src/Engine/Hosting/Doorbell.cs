using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;

namespace Tumblebox.Engine;

/// <summary>Where a second start of the game rings, so that the window of the first comes to the front, and says what it was started for.</summary>
sealed class Doorbell : IDisposable
{
    const int PATIENCE_MS = 100;

    readonly CancellationTokenSource m_end = new();
    readonly string m_name = FindName();
    volatile string[]? m_ring;

    public Doorbell() => _ = Task.Run(Listen);

    /// <summary>What somebody said who rang since this was last asked; null when nobody did.</summary>
    public string[]? TakeRing()
    {
        var ring = m_ring;
        m_ring = null;
        return ring;
    }

    /// <returns>Whether somebody was there to hear it.</returns>
    public static bool Ring(IReadOnlyList<string> words)
    {
        try
        {
            using var pipe = new NamedPipeClientStream(".", FindName(), PipeDirection.Out, PipeOptions.CurrentUserOnly);
            pipe.Connect(PATIENCE_MS);
            using var writer = new StreamWriter(pipe);
            foreach (var word in words)
                writer.WriteLine(word);
            return true;
        }
        catch (Exception error) when (error is TimeoutException or IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    public void Dispose() => m_end.Cancel();

    async Task Listen()
    {
        try
        {
            while (!m_end.IsCancellationRequested)
            {
                using var pipe = new NamedPipeServerStream(m_name, PipeDirection.In, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
                await pipe.WaitForConnectionAsync(m_end.Token).ConfigureAwait(false);
                using var reader = new StreamReader(pipe);
                m_ring = (await reader.ReadToEndAsync(m_end.Token).ConfigureAwait(false)).Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            }
        }
        catch (Exception error) when (error is OperationCanceledException or IOException or UnauthorizedAccessException)
        {
            // The game runs as well without a bell.
        }
    }

    /// <summary>Games with other files of their own are others, and ring elsewhere.</summary>
    static string FindName() => "tumblebox-" + Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(Folders.persistent)))[..16];
}
