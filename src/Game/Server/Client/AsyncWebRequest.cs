namespace Tumblebox;

/// <summary>A question that is on its way, and who waits for the answer.</summary>
public sealed class AsyncWebRequest
{
    /// <param name="code">The host's status; 0 when nothing arrived.</param>
    /// <param name="text">Null when the answer is empty.</param>
    public delegate void Callback(int code, string? text, object? userData);

    readonly Callback? m_callback;
    readonly object? m_userData;
    HttpRequest? m_request;

    /// <summary>Sends it at once.</summary>
    public AsyncWebRequest(HttpRequest? request, Callback? callback, object? userData)
    {
        (m_request, m_callback, m_userData) = (request, callback, userData);
        done = request == null;
        request?.Send();
    }

    /// <summary>The answer has been delivered.</summary>
    public bool done { get; private set; }

    internal bool isAnswered => m_request is not { isDone: false };

    public void Abort() => m_request?.Abort();

    public void Update()
    {
        if (m_request is not { isDone: true } request)
            return;
        (m_request, done) = (null, true);
        try
        {
            m_callback?.Invoke(request.status, request.bytes.Length == 0 ? null : request.text, m_userData);
        }
        finally
        {
            request.Dispose();
        }
    }
}
