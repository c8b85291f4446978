namespace Tumblebox;

/// <summary>Looks every frame which answers have come, and hands them out.</summary>
public sealed class AsyncWebRequestManager : Component
{
    readonly List<AsyncWebRequest> m_requests = [];

    public int activeRequests => m_requests.Count;

    public void Add(HttpRequest? request, AsyncWebRequest.Callback? callback, object? userData)
    {
        if (request != null)
            m_requests.Add(new(request, callback, userData));
    }

    /// <summary>Whoever waits hears of it in the next frame.</summary>
    public void Abort()
    {
        foreach (var request in m_requests)
            request.Abort();
    }

    protected override void Update()
    {
        for (var i = 0; i < m_requests.Count;)
        {
            var request = m_requests[i];
            if (!request.isAnswered)
            {
                i++;
                continue;
            }
            // Gone before anybody hears of it: whoever fails at an answer must not get it again, and be paid twice.
            m_requests.RemoveAt(i);
            try
            {
                request.Update();
            }
            catch (Exception error)
            {
                Log.Error($"An answer of the server was not taken well: {error}");
            }
        }
    }
}
