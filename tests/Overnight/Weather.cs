using Tumblebox.Tests;

namespace Tumblebox.Overnight;

/// <summary>What the phone and the cloud are like on a bad day. The worst is a slow server: it has done what it was asked for, and nobody hears of it.</summary>
static class Weather
{
    const string FAIR = """{"purchases": "BUY", "country": "US"}""";

    static readonly string[] SERVICES =
        ["network", "server", "server", "time", "cloudStore", "adNetwork", "billing", "bundles", "attribution", "consent", "countries", "versions", "configuration", "support"];

    static readonly string[] MOODS = ["OFFLINE", "FAILING", "SLOW"];
    static readonly string[] ADS = ["PLAYED", "NO_FILL", "FAILED", "CLOSED_EARLY", "NO_LIBRARY"];
    static readonly string[] PURCHASES = ["BUY", "PAY_LATER", "PAY_LATER", "DECLINE", "CANCEL"];

    /// <summary>At the next cash desk, today, or after the weekend.</summary>
    static readonly int[] SECONDS_TO_PAY = [3, 40_000, 200_000];

    public static void TurnBad(HeadlessHost host, Random random)
    {
        var settings = JsonNode.Parse(FAIR);
        for (var count = random.Next(1, 4); count > 0; count--)
        {
            var (service, mood) = (Pick(SERVICES), Pick(MOODS));
            settings[service] = mood;
            Tally.Count($"bad day: {service} {mood}");
        }
        (settings["ads"], settings["purchases"], settings["payLaterSeconds"]) = (Pick(ADS), Pick(PURCHASES), Pick(SECONDS_TO_PAY));
        host.SetServices(settings.ToString());

        T Pick<T>(T[] choices) => choices[random.Next(choices.Length)];
    }

    public static void ClearUp(HeadlessHost host) => host.SetServices(FAIR);
}
