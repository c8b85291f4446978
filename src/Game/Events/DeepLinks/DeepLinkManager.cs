namespace Tumblebox;

/// <summary>Keeps the link that opened the game, and tells everybody who may know what it is for.</summary>
public sealed class DeepLinkManager : ManagerBase
{
    /// <summary>Also when it is the same as before.</summary>
    public static event Action<string>? OnLinkReceived;

    public static DeepLinkManager instance => Current<DeepLinkManager>();

    /// <summary>The last one; empty without any.</summary>
    public static string url { get => field ?? ""; private set; }

    /// <summary>Where the last one leads at home, until the player has been there: "seasonal", "renovate" or nowhere.</summary>
    public static string page { get => field ?? ""; set; }

    public override void Init()
    {
        ParseAttribution(AppsFlyerInitializer.attributionData);
        AppsFlyerInitializer.OnAttributionDataReceived += ParseAttribution;
    }

    static void ParseAttribution(string? deepLink)
    {
        if (string.IsNullOrEmpty(deepLink))
            return;
        url = deepLink;
        page = FindPage(deepLink);
        Events.Raise(OnLinkReceived, deepLink);
    }

    /// <summary>Who has still to learn the game is led nowhere else.</summary>
    static string FindPage(string link) =>
        Profile.progress.level == 0 ? ""
        : link.EndsWith("/seasonal", StringComparison.Ordinal) ? "seasonal"
        : link.EndsWith("/renovate", StringComparison.OrdinalIgnoreCase) ? "renovate" : "";
}
