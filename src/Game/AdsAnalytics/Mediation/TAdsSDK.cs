namespace Tumblebox;

/// <summary>The advertising network's library as a whole.</summary>
public static class TAdsSDK
{
    static ITAdsInstanceFactory? m_factory;
    static ITAdsSdkFacade? m_facade;

    static ITAdsSdkFacade facade => m_facade ??= GetInstanceFactory().BuildTAdsSdkFacade();

    /// <summary>One that does nothing where the library is missing.</summary>
    public static ITAdsInstanceFactory GetInstanceFactory() =>
        m_factory ??= TAdsSDKWrapper.isPresent ? new TAdsInstanceFactory() : new StubInstanceFactory();

    public static void SetUserId(string userId) => facade.SetUserId(userId);
    public static bool IsTAdsInitialized() => facade.IsTAdsInitialized();
    public static string GetMediationName() => facade.GetMediationName() ?? "";

    public static void StartTAds(InitParameters parameters, Action<bool, string?> callback) =>
        facade.StartMediation(parameters.TAdsAppKey, parameters.Policy, parameters.IsChildrenPrivacyProtectionEnabled,
            parameters.IsGoogleCertifiedSDKEnabled, (int?)parameters.ContentRating ?? -1, parameters.SegmentName,
            ValidateDictionary(parameters.MediationSegments), parameters.DebugLogsEnabled, parameters.TestModeEnabled, parameters.AdvertisingId,
            parameters.AndroidId, parameters.Segmentation, callback);

    /// <summary>The library can't take null.</summary>
    public static Dictionary<string, string> ValidateDictionary(IReadOnlyDictionary<string, string?>? map) =>
        (map ?? new Dictionary<string, string?>()).Where(static entry => entry.Value != null).ToDictionary(static entry => entry.Key, static entry => entry.Value!);
}
