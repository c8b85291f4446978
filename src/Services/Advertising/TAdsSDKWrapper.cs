namespace Tumblebox.Services;

/// <summary>The network's library as a phone has it: its start, and what must be settled before.</summary>
public static class TAdsSDKWrapper
{
    /// <summary>The game may have been built without it.</summary>
    public static bool isPresent => ServiceSettings.adAnswer != AdAnswer.NO_LIBRARY;

    /// <summary>Whether advertisements may be chosen by the player's habits; null where no law asks.</summary>
    public static bool? mayFollowHabits { get; private set; }

    public static void SetGDPRDataProtection(bool consent) => mayFollowHabits = consent;
    public static void SetDoNotSellDataProtection(bool doNotSell) => mayFollowHabits = !doNotSell;

    /// <summary>By which the network knows the player. This one doesn't care.</summary>
    public static void SetUserId(string userId) { }

    public static bool IsInitialized() => AdNetwork.current != null && AdNetwork.current.isOpen;
    public static string GetMediationName() => AdNetwork.NAME;

    /// <param name="childProtection">-1 unknown, 0 no, 1 yes.</param>
    /// <param name="contentRating">-1 unknown, 0 for all to 3 for adults.</param>
    /// <param name="segmentation">A JSON object.</param>
    public static void Initialize(ITAdsSDKInitialisationCallback callback, string appKey, int childProtection, bool isGoogleCertified, int contentRating,
        string? segmentName, IReadOnlyDictionary<string, string>? segments, bool hasDebugLogs, bool isTestMode, string? advertisingId,
        string? androidId, string? segmentation) => AdNetwork.Open(callback);
}
