using System.IO.Compression;
using System.Text;

namespace Tumblebox.Tests;

public sealed class OnlineTimeManagerTests
{
    static readonly DateTime SERVER_TIME = new(2031, 2, 3, 4, 5, 6, DateTimeKind.Utc);

    readonly HeadlessHost m_host = new();
    readonly List<string> m_heard = [];

    HttpHost Start(string answer)
    {
        var service = default(HttpHost)!;
        m_host.Start(() =>
        {
            service = HttpRequest.Serve(new Uri(TimeService.URL).Host, _ => HttpReply.Ok(answer));
            OnlineTimeManager.OnSynchronized += () => m_heard.Add("in time");
            OnlineTimeManager.OnSynchronizationFailed += () => m_heard.Add("failed");
            new SceneObject("Time").Add<OnlineTimeManager>().Init();
        });
        return service;
    }

    static string Pack(string json)
    {
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Fastest))
            gzip.Write(Encoding.UTF8.GetBytes(json));
        return Convert.ToBase64String(packed.ToArray());
    }

    [Fact]
    public void OnceInTimeTheDevicesClockDoesNotMatter()
    {
        Start(Pack("""{"data":{"servertime":"2031-02-03 04:05:06.000000"}}"""));
        Assert.False(OnlineTimeManager.ready);
        Assert.Equal(Clock.utcNow, OnlineTimeManager.utcNow);
        m_host.RunSeconds(1);
        Clock.Set(new(2050, 1, 1));
        Assert.True(OnlineTimeManager.ready);
        Assert.Equal(SERVER_TIME, OnlineTimeManager.utcNow, TimeSpan.FromSeconds(1));
        OnlineTimeManager.offset = TimeSpan.FromDays(1);
        Assert.Equal(SERVER_TIME.AddDays(1), OnlineTimeManager.utcNow, TimeSpan.FromSeconds(1));

        OnlineTimeManager.Retry();
        Assert.False(OnlineTimeManager.ready);
        m_host.RunSeconds(1);
        m_host.Pause(true);
        m_host.Pause(false);
        Assert.False(OnlineTimeManager.ready);
        m_host.RunSeconds(1);
        Assert.Equal(["in time", "in time", "in time"], m_heard);
    }

    [Theory]
    [InlineData("")]
    [InlineData("not Base64")]
    [InlineData("AAAA")]
    [InlineData("{")]
    [InlineData("""{"data":{}}""")]
    [InlineData("""{"data":{"servertime":"2031-02-03 04:05:06.000"}}""")]
    public void WhatIsNoTimeIsAFailureAndIsAskedForAgain(string answer)
    {
        Start(answer.StartsWith('{') ? Pack(answer) : answer);
        m_host.RunSeconds(5);
        Assert.Equal(["failed"], m_heard);
        m_host.RunSeconds(10);
        Assert.Equal(["failed", "failed"], m_heard);
        Assert.False(OnlineTimeManager.ready);
        Assert.Empty(m_host.errors);
    }
}
