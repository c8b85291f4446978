using System.Text;

namespace Tumblebox.Engine;

/// <summary>
/// One question to a host: start it with <see cref="Send"/> and look at <see cref="result"/> every frame. It calls
/// nobody back, so an answer never arrives in the middle of something else.
/// </summary>
public sealed class HttpRequest : IOperation, IDisposable
{
    public enum Result { RUNNING, CONNECTION_ERROR, ERROR_STATUS, DATA_ERROR, DONE }

    /// <summary>A host that doesn't stop talking must not fill the memory.</summary>
    const int MOST_BYTES = 1 << 27;

    static readonly HttpClient CLIENT = new() { Timeout = System.Threading.Timeout.InfiniteTimeSpan, MaxResponseContentBufferSize = MOST_BYTES };

    static Dictionary<string, HttpHost>? m_hosts;

    readonly Dictionary<string, string> m_headers = [];
    readonly CancellationTokenSource m_abort = new();
    Task<HttpReply>? m_answer;
    HttpReply m_reply;
    double m_sentAt;
    double m_arrivesAt;

    HttpRequest(string method, string url, byte[]? body)
    {
        this.method = method;
        this.url = url;
        this.body = body;
    }

    public string method { get; }
    public string url { get; }

    /// <summary>Whole seconds until the request is given up; 0 waits for ever.</summary>
    public int timeout { get; set; }

    /// <summary>The status that the host gave; 0 when nothing arrived.</summary>
    public int status => m_reply.status;

    /// <summary>What went wrong, in words for a log.</summary>
    public string error { get; private set; } = "";

    public byte[] bytes => m_reply.bytes ?? [];
    public string text => Encoding.UTF8.GetString(bytes);

    public Result result
    {
        get
        {
            if (field == Result.RUNNING && m_answer != null)
                field = Poll();
            return field;
        }
        private set;
    }

    public bool isDone => result != Result.RUNNING;

    internal byte[]? body { get; }

    public static HttpRequest Get(string url) => new("GET", url, null);

    public static HttpRequest Post(string url, byte[] body) => new("POST", url, body);

    public static HttpRequest Post(string url, string body) => Post(url, Encoding.UTF8.GetBytes(body));

    /// <summary>
    /// Answers a host's requests inside this process, in place of the network. The handler runs when a request is sent;
    /// the answer shows after the host's latency.
    /// </summary>
    public static HttpHost Serve(string host, Func<HttpRequest, HttpReply> handler) => (m_hosts ??= [])[host.ToLowerInvariant()] = new HttpHost(handler);

    public void SetHeader(string name, string value) => m_headers[name] = value;

    /// <summary>Empty when it isn't set.</summary>
    public string GetHeader(string name) => m_headers.GetValueOrDefault(name, "");

    public void Send()
    {
        m_sentAt = Time.sinceStart;
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
            Fail(Result.CONNECTION_ERROR, "The address makes no sense.");
        else if (m_hosts != null && m_hosts.TryGetValue(address.Host, out var host))
        {
            m_answer = host.Answer(this);
            m_arrivesAt = m_sentAt + host.latency;
        }
        else
            m_answer = SendOut(address);
    }

    /// <summary>Gives up. The host may have done what it was asked for all the same.</summary>
    public void Abort()
    {
        if (!isDone)
            Fail(Result.CONNECTION_ERROR, "The request was aborted.");
    }

    public void Dispose() => Abort();

    /// <summary>The body as the handler of a served host sees it.</summary>
    public string ReadBody() => body == null ? "" : Encoding.UTF8.GetString(body);

    Result Poll()
    {
        var now = Time.sinceStart;
        if (timeout > 0 && now >= m_sentAt + timeout && (!m_answer!.IsCompleted || m_arrivesAt > m_sentAt + timeout))
            return Fail(Result.CONNECTION_ERROR, "The host took too long.");
        if (!m_answer!.IsCompleted || now < m_arrivesAt)
            return Result.RUNNING;
        if (m_answer.IsCompletedSuccessfully)
        {
            m_reply = m_answer.Result;
            if (m_reply.status < 400)
                return Result.DONE;
            error = $"The host answered with status {m_reply.status}.";
            return Result.ERROR_STATUS;
        }
        var fault = m_answer.Exception?.InnerException;
        // A body that breaks off is the host's fault, not the network's: there was an answer.
        var isBadData = fault is HttpRequestException { HttpRequestError: HttpRequestError.InvalidResponse or HttpRequestError.ResponseEnded };
        return Fail(isBadData ? Result.DATA_ERROR : Result.CONNECTION_ERROR, fault?.Message ?? "The request was cancelled.");
    }

    Result Fail(Result outcome, string reason)
    {
        m_abort.Cancel();
        error = reason;
        return result = outcome;
    }

    async Task<HttpReply> SendOut(Uri address)
    {
        using var message = new HttpRequestMessage(new HttpMethod(method), address);
        message.Headers.ExpectContinue = false;
        if (body != null)
            message.Content = new ByteArrayContent(body);
        foreach (var (name, value) in m_headers)
        {
            if (message.Headers.TryAddWithoutValidation(name, value) || message.Content is not { } content)
                continue;
            content.Headers.Remove(name);
            content.Headers.TryAddWithoutValidation(name, value);
        }
        using var response = await CLIENT.SendAsync(message, m_abort.Token).ConfigureAwait(false);
        return new((int)response.StatusCode, await response.Content.ReadAsByteArrayAsync(m_abort.Token).ConfigureAwait(false));
    }
}
