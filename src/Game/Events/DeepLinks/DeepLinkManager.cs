namespace Tumblebox;

/// <summary>Keeps the link that opened the game, and tells everybody who may know what it is for.</summary>
public sealed class DeepLinkManager : ManagerBase
{
    /// <summary>Also when it is the same as before.</summary>
    public static event Action<string>? OnLinkReceived;

    /// <summary>The last one; empty without any.</summary>
    public static string url { get => field ?? ""; private set; }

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
        Events.Raise(OnLinkReceived, deepLink);
    }
}
