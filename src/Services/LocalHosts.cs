namespace Tumblebox.Services;

/// <summary>The hosts that the game asks over the network, answered inside this process.</summary>
public static class LocalHosts
{
    public static void Start()
    {
        Serve("time", TimeService.URL, TimeService.Answer);
        Serve("countries", CountryService.URL, CountryService.Answer);
        Serve("versions", VersionService.URL, VersionService.Answer);
        Serve("server", $"https://{GameServer.HOST}", GameServer.Answer);
    }

    static void Serve(string service, string url, Func<HttpRequest, HttpReply> answer) =>
        HttpRequest.Serve(new Uri(url).Host, answer).chooseMood = host =>
        {
            var condition = ServiceSettings.GetNetworkCondition(service);
            host.isOffline = condition == ServiceCondition.OFFLINE;
            host.failure = condition == ServiceCondition.FAILING ? 500 : 0;
            host.latency = condition == ServiceCondition.SLOW ? ServiceCall.SLOW_LATENCY : HttpHost.LATENCY;
        };
}
