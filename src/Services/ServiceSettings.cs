using System.Text.Json;

namespace Tumblebox.Services;

/// <summary>
/// What a tester can change without a new build: "services.json" in the player's folder. A service's name with one of
/// <see cref="ServiceCondition"/> says how it behaves ("time": "SLOW"); "network" speaks for all that need one. Keys and
/// passwords can be replaced there too, and purchases answered ("purchases": "PAY_LATER"), and so can advertisements
/// ("ads": "NO_FILL"). Nothing of this is ever logged. Changes count
/// within a second, also while the game runs.
/// </summary>
public static class ServiceSettings
{
    const double INTERVAL = 1;

    static JsonNode? m_values;
    static DateTime m_writtenAt;
    static double m_checkedAt;

    static string path => Path.Combine(Folders.persistent, "services.json");

    static JsonNode values
    {
        get
        {
            if (m_values != null && Time.sinceStart < m_checkedAt + INTERVAL)
                return m_values;
            m_checkedAt = Time.sinceStart;
            var writtenAt = File.GetLastWriteTimeUtc(path);
            if (m_values == null || writtenAt != m_writtenAt)
                Read(writtenAt);
            return m_values!;
        }
    }

    /// <summary>16 bytes, as hexadecimal digits. Profiles that were written with another key can't be read.</summary>
    public static string profileKey => GetText("profileKey", "7c0f4be29a5d13c86e21f7905db8a34e");

    /// <summary>What the country service wants to see before it answers.</summary>
    public static string countryToken => GetText("countryToken", "tb7Qm2xVd9LwYc4RkPz8Ha1NsE");

    public static string bundlePassword => GetText("bundlePassword", "heap-of-toys-61804");

    /// <summary>Where the game believes to be: two capital letters.</summary>
    public static string country => GetText("country", SystemLocale.country);

    /// <summary>Where the game's server is. Any but the usual one is asked over the real network.</summary>
    public static string serverHost => GetText("serverHost", GameServer.HOST);

    /// <summary>By which the game proves to its server that it is the game.</summary>
    public static string serverSecret => GetText("serverSecret", "tumble-dev-5f27c1");

    /// <summary>What the server takes everything for: "serverAnswer".</summary>
    public static ServerAnswer serverAnswer => GetChoice<ServerAnswer>("serverAnswer");

    /// <summary>By which the advertising network knows the game.</summary>
    public static string adKey => GetText("adKey", "toyheapxq");

    public static string bannerAdUnit => GetText("bannerAdUnit", "3f9a61c07be2d845");
    public static string interstitialAdUnit => GetText("interstitialAdUnit", "a07c5e19f4628bd3");
    public static string rewardedVideoAdUnit => GetText("rewardedVideoAdUnit", "58d2e6b1930fca74");

    /// <summary>By which the attribution service knows the game.</summary>
    public static string attributionKey => GetText("attributionKey", "Hq7vT2mXk9RbLw4ZcN8yPd");

    /// <summary>What the links look like by which players invite their friends.</summary>
    public static string inviteTemplate => GetText("inviteTemplate", "tb3W");

    /// <summary>Which advertisement has brought the player, as the attribution service tells it: a JSON object.</summary>
    public static string conversionData => values["conversionData"].isObject ? values["conversionData"].ToString() : """{"af_status":"Organic","af_message":"organic install"}""";

    /// <summary>By which the people who help players know the game, and where they are.</summary>
    public static string supportPlatform => GetText("supportPlatform", "tumblebox_platform_20300515120000000-4f0c9a7be21d835");
    public static string supportDomain => GetText("supportDomain", "support.tumblebox.example");

    /// <summary>By which the game proves to them who is playing.</summary>
    public static string supportKey => GetText("supportKey", "b7d04e6f1c8a93527e60fd1b48c3a95e");

    /// <summary>The link that the player came by; usually none.</summary>
    public static string deepLink => GetText("deepLink", "");

    /// <summary>How old the phone takes its owner to be; 0 when it has no idea.</summary>
    public static int age => values["age"].asInt;

    /// <summary>What becomes of every advertisement: "ads".</summary>
    public static AdAnswer adAnswer => GetChoice<AdAnswer>("ads");

    /// <summary>What becomes of every purchase: "purchases".</summary>
    public static PurchaseAnswer purchaseAnswer => GetChoice<PurchaseAnswer>("purchases");

    /// <summary>After how long somebody who pays later does it.</summary>
    public static double payLaterSeconds => values["payLaterSeconds"].isNumber ? values["payLaterSeconds"].asDouble : 60;

    /// <summary>Whose prices the shop shows: two capital letters.</summary>
    public static string shopCountry => GetText("shopCountry", Device.country);

    /// <summary>Whether the player has an account where games are kept: "cloudAccount".</summary>
    public static CloudStore.AccountStatus cloudAccount =>
        values.Has("cloudAccount") ? GetChoice<CloudStore.AccountStatus>("cloudAccount") : CloudStore.AccountStatus.AVAILABLE;

    /// <summary>Where they are kept. It must outlive the player's folder.</summary>
    public static string cloudFolder => GetText("cloudFolder", Path.TrimEndingDirectorySeparator(Folders.persistent) + " cloud");

    /// <summary>Where the player keeps pictures. Not every system says so.</summary>
    public static string picturesFolder => GetText("picturesFolder",
        Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify) is { Length: > 0 } pictures ? pictures : Folders.persistent);

    /// <summary>Bytes that the disk has left; null for the real ones.</summary>
    public static long? freeBytes => values["freeBytes"].isNumber ? values["freeBytes"].asLong : null;

    /// <summary>Bytes a second that downloads get through the line.</summary>
    public static double bandwidth => values["bandwidth"].isNumber ? Math.Max(1, values["bandwidth"].asDouble) : 1 << 20;

    /// <summary>Of a service that needs the network: its own, or else that of the network.</summary>
    public static ServiceCondition GetNetworkCondition(string service) => GetCondition(values.Has(service) ? service : "network");

    public static ServiceCondition GetCondition(string service) => GetChoice<ServiceCondition>(service);

    /// <summary>Until the game ends: a bad day should not outlive it. What works again still needs the network.</summary>
    public static void Set<T>(string name, T choice) where T : struct, Enum
    {
        if (choice is ServiceCondition.WORKING)
            values.Remove(name);
        else
            values[name] = $"{choice}";
    }

    /// <summary>The first of them when nothing is said.</summary>
    static T GetChoice<T>(string name) where T : struct, Enum
    {
        var text = values[name].asString;
        if (text.Length == 0)
            return default;
        if (Enum.TryParse<T>(text, true, out var choice))
            return choice;
        Log.Warning($"The service settings say nothing useful about \"{name}\".");
        return default;
    }

    static string GetText(string name, string defaultValue) => values[name].isString ? values[name].asString : defaultValue;

    /// <summary>While another program holds the file, what was said before counts.</summary>
    static void Read(DateTime writtenAt)
    {
        try
        {
            var read = !File.Exists(path) ? JsonNode.absent : JsonNode.Parse(m_values == null ? SafeFile.Read(path) : File.ReadAllBytes(path));
            (m_values, m_writtenAt) = (read.isObject ? read : JsonNode.NewObject(), writtenAt);
        }
        catch (Exception error) when (SafeFile.IsRefusal(error) || error is JsonException)
        {
            Log.Warning("The service settings could not be read.");
            m_values ??= JsonNode.NewObject();
            if (error is JsonException)
                m_writtenAt = writtenAt;
        }
    }
}
