namespace Tumblebox;

/// <summary>
/// Finds out which advertisement or link has brought the player; never before the terms were accepted. What was heard last stays here for those who
/// ask later.
/// </summary>
public sealed class AppsFlyerInitializer : Component, IAttributionListener
{
    static string? m_conversionData;

    public static event Action<string>? OnCoversionDataReceived;

    /// <summary>With what the link carries.</summary>
    public static event Action<string>? OnAttributionDataReceived;

    /// <summary>Whether there is a link for friends, and the link or the error.</summary>
    public static event Action<bool, string>? OnInviteLinkGenerated;
    public static event Action<string>? OnPurchaseValidationDataReceived;

    public static AppsFlyerInitializer? instance { get; private set; }

    /// <summary>A JSON object; empty as long as nobody has said anything.</summary>
    public static string conversionData => m_conversionData ?? "";

    /// <summary>Null without a link, as is <see cref="purchaseValidationData"/> without a purchase.</summary>
    public static string? attributionData { get; private set; }
    public static string? purchaseValidationData { get; private set; }

    public bool initialized { get; private set; }

    /// <summary>Whether this call has started it.</summary>
    public static bool TryInit()
    {
        if (instance == null || instance.initialized)
            return false;
        instance.Init();
        return instance.initialized;
    }

    /// <summary>For somebody whom the player invites. <see cref="OnInviteLinkGenerated"/> brings it.</summary>
    public static void GenerateAppsFlyerLink(Dictionary<string, string> parameters) => Attribution.GenerateInviteLink(parameters);

    protected override void Wake()
    {
        sceneObject.survivesScenes = true;
        if (instance == null)
            instance = this;
    }

    void Init()
    {
        Attribution.Initialize(ServiceSettings.attributionKey, this);
        Attribution.readsConsent = true;
        Attribution.customerUserID = AnalyticsManager.userID;
        Attribution.SetInviteTemplate(ServiceSettings.inviteTemplate);
        Attribution.Start();
        Attribution.ObservePurchases();
        initialized = true;
    }

    void IAttributionListener.OnConversionData(string conversionData) => MainThreadDispatcher.Invoke(() =>
    {
        m_conversionData = conversionData;
        Events.Raise(OnCoversionDataReceived, conversionData);
    }, true);

    void IAttributionListener.OnDeepLink(IReadOnlyDictionary<string, string> values)
    {
        if (!values.TryGetValue("deep_link_value", out var link))
            return;
        MainThreadDispatcher.Invoke(() =>
        {
            attributionData = link;
            Events.Raise(OnAttributionDataReceived, link);
        }, true);
    }

    void IAttributionListener.OnInviteLink(bool success, string linkOrError) =>
        MainThreadDispatcher.Invoke(() => Events.Raise(OnInviteLinkGenerated, success, linkOrError), true);

    void IAttributionListener.OnPurchaseRevenue(string report) => MainThreadDispatcher.Invoke(() =>
    {
        purchaseValidationData = report;
        Events.Raise(OnPurchaseValidationDataReceived, report);
    }, true);
}
