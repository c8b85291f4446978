namespace Tumblebox;

public interface ITAdsSdkFacade
{
    void SetUserId(string userId);
    bool IsTAdsInitialized();
    string? GetMediationName();

    /// <param name="contentRating">-1 when it was not decided.</param>
    /// <param name="tadsInitCallback">Comes on any thread: whether it worked, or else the error.</param>
    void StartMediation(string tadsAppKey, IDataProtection dataProtection, bool? childrenProtection, bool googleCertifiedSDK, int contentRating,
        string? segmentName, IReadOnlyDictionary<string, string> segments, bool debugLogsEnabled, bool testModeEnabled, string? advertisingId,
        string? androidId, Segmentation? segmentation, Action<bool, string?> tadsInitCallback);
}
