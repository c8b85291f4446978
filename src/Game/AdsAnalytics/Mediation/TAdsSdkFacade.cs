namespace Tumblebox;

/// <summary>Puts things as the network's library wants them.</summary>
sealed class TAdsSdkFacade : ITAdsSdkFacade, ITAdsSDKInitialisationCallback
{
    Action<bool, string?>? m_initCallback;

    public void SetUserId(string userId) => TAdsSDKWrapper.SetUserId(userId);
    public bool IsTAdsInitialized() => TAdsSDKWrapper.IsInitialized();
    public string GetMediationName() => TAdsSDKWrapper.GetMediationName();

    public void StartMediation(string tadsAppKey, IDataProtection dataProtection, bool? childrenProtection, bool googleCertifiedSDK, int contentRating,
        string? segmentName, IReadOnlyDictionary<string, string> segments, bool debugLogsEnabled, bool testModeEnabled, string? advertisingId,
        string? androidId, Segmentation? segmentation, Action<bool, string?> tadsInitCallback)
    {
        m_initCallback = tadsInitCallback;
        if (dataProtection is GDPRDataProtection { Consent: var mayFollow })
            TAdsSDKWrapper.SetGDPRDataProtection(mayFollow);
        else if (dataProtection is DoNotSellDataProtection { Consent: var maySell })
            TAdsSDKWrapper.SetDoNotSellDataProtection(!maySell);
        TAdsSDKWrapper.Initialize(this, tadsAppKey, childrenProtection switch { null => -1, true => 1, false => 0 }, googleCertifiedSDK, contentRating,
            segmentName, segments.Count > 0 ? segments : null, debugLogsEnabled, testModeEnabled, advertisingId, androidId, segmentation?.ToJson());
    }

    public void OnInitialisationCompleted() => m_initCallback!(true, null);
    public void OnInitialisationFailed(string error) => m_initCallback!(false, error);
}
