using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;

namespace Tumblebox.Engine;

/// <summary>Where a second start of the game rings, so that the window of the first comes to the front.</summary>
sealed class Doorbell : IDisposable
{
    const int PATIENCE_MS = 1000;

    readonly CancellationTokenSource m_end = new();
    readonly string m_name = FindName();
    volatile bool m_hasRung;

    public Doorbell() => _ = Task.Run(Listen);

    /// <summary>Somebody rang since this was last asked.</summary>
    public bool TakeRing()
    {
        var hasRung = m_hasRung;
        m_hasRung = false;
        return hasRung;
    }

    /// <summary>Nobody may be there to hear it.</summary>
    public static void Ring()
    {
        try
        {
            using var pipe = new NamedPipeClientStream(".", FindName(), PipeDirection.Out, PipeOptions.CurrentUserOnly);
            pipe.Connect(PATIENCE_MS);
        }
        catch (Exception error) when (error is TimeoutException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The game that runs can't be called: {error.Message}");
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
                m_hasRung = true;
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
