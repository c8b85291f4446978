namespace Tumblebox.Engine;

/// <summary>A host inside this process, with the moods of a real one.</summary>
public sealed class HttpHost
{
    readonly Func<HttpRequest, HttpReply> m_handler;

    internal HttpHost(Func<HttpRequest, HttpReply> handler) => m_handler = handler;

    public const double LATENCY = 0.05;

    /// <summary>Seconds until an answer shows.</summary>
    public double latency { get; set; } = LATENCY;

    /// <summary>Can't be reached: its handler hears of nothing.</summary>
    public bool isOffline { get; set; }

    /// <summary>Takes requests and never answers.</summary>
    public bool isSilent { get; set; }

    /// <summary>An error status to answer everything with; 0 for none.</summary>
    public int failure { get; set; }

    /// <summary>Chooses the mood anew for each request.</summary>
    public Action<HttpHost>? chooseMood { get; set; }

    internal Task<HttpReply> Answer(HttpRequest request)
    {
        chooseMood?.Invoke(this);
        if (isOffline)
            return Task.FromException<HttpReply>(new HttpRequestException("The host can't be reached."));
        if (isSilent)
            return new TaskCompletionSource<HttpReply>().Task;
        if (failure != 0)
            return Task.FromResult(HttpReply.Failed(failure));
        try
        {
            return Task.FromResult(m_handler(request));
        }
        catch (Exception error)
        {
            Log.Error($"The host of {request.url} failed: {error}");
            return Task.FromResult(HttpReply.Failed(500));
        }
    }
}
