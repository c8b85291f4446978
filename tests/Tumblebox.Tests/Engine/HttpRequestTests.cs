/*
 * Checks web requests against a host served inside the process and against a real listener on this
 * machine. Time is virtual during each test, so the latency and timeout of the inner host pass
 * when a test begins a frame, while real answers are awaited by spinning. The flag is static, so
 * disposing resets it for other tests.
 */
using System.Net;
using System.Text;

namespace Tumblebox.Tests;

public sealed class HttpRequestTests : IDisposable
{
    public HttpRequestTests() => Time.isVirtual = true;

    public void Dispose() => Time.isVirtual = false;

    static HttpRequest Sent(HttpRequest request)
    {
        request.Send();
        return request;
    }

    [Fact]
    public void AHostInTheProcessAnswersAfterItsLatency()
    {
        // The differing capital shows that host names match in any case. A handler that throws
        // becomes status 500.
        var host = HttpRequest.Serve("Shop.example", r => r.method == "POST" ? HttpReply.Ok(r.ReadBody() + "!") : throw new InvalidOperationException("only POST"));
        host.latency = 1;

        var request = Sent(HttpRequest.Post("https://shop.example/buy", "apple"));
        Time.BeginFrame(0.9);
        Assert.Equal(HttpRequest.Result.RUNNING, request.result);
        Time.BeginFrame(0.2);
        Assert.Equal((HttpRequest.Result.DONE, 200, "apple!"), (request.result, request.status, request.text));

        var broken = Sent(HttpRequest.Get("https://shop.example/"));
        Time.BeginFrame(1.1);
        Assert.Equal((HttpRequest.Result.ERROR_STATUS, 500), (broken.result, broken.status));

        host.isSilent = true;
        var waiting = HttpRequest.Get("https://shop.example/");
        // Set before sending. The silent host leaves it to the timeout: 3.9 is short of 4, another
        // 0.2 passes it.
        waiting.timeout = 4;
        waiting.Send();
        Time.BeginFrame(3.9);
        Assert.False(waiting.isDone);
        Time.BeginFrame(0.2);
        Assert.Equal((HttpRequest.Result.CONNECTION_ERROR, 0), (waiting.result, waiting.status));
    }

    /// <summary>
    /// The result is read right after sending, with no frame begun, so the refusal must come at
    /// once.
    /// </summary>
    [Theory]
    [InlineData("file:///etc/hostname")]
    [InlineData("no address")]
    public void OnlyWebAddressesAreAsked(string url) => Assert.Equal(HttpRequest.Result.CONNECTION_ERROR, Sent(HttpRequest.Get(url)).result);

    [Fact]
    public void ARealHostGetsHeadersAndBody()
    {
        using var listener = new HttpListener();
        var address = $"http://localhost:{FreePort()}/";
        listener.Prefixes.Add(address);
        listener.Start();
        var request = HttpRequest.Post(address, "ü");
        request.SetHeader("Content-Type", "application/json");
        request.SetHeader("X-Key", "7");
        request.Send();

        // Blocks until a request arrives, so the request has to be sent before.
        var context = listener.GetContext();
        using var body = new StreamReader(context.Request.InputStream);
        var seen = $"{context.Request.ContentType} {context.Request.Headers["X-Key"]} {body.ReadToEnd()}";
        context.Response.StatusCode = 404;
        context.Response.Close(Encoding.UTF8.GetBytes("gone"), true);

        Assert.True(SpinWait.SpinUntil(() => request.isDone, 10_000));
        Assert.Equal("application/json 7 ü", seen);
        Assert.Equal((HttpRequest.Result.ERROR_STATUS, 404, "gone"), (request.result, request.status, request.text));

        // With the listener stopped nobody answers at the address, which gives an error without a
        // status.
        listener.Stop();
        var refused = Sent(HttpRequest.Get(address));
        Assert.True(SpinWait.SpinUntil(() => refused.isDone, 10_000));
        Assert.Equal((HttpRequest.Result.CONNECTION_ERROR, 0), (refused.result, refused.status));
    }

    static int FreePort()
    {
        // Port 0 lets the system pick a free one; disposing the probe on return releases it for
        // the listener.
        using var probe = new System.Net.Sockets.TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }
}
