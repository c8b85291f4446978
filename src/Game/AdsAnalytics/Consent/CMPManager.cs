namespace Tumblebox;

/// <summary>
/// Asks for consent where the law wants a form for it, and knows to what the player has agreed there. Everybody else is asked by
/// <see cref="TargetedAdsPopup"/>.
/// </summary>
public sealed class CMPManager : ManagerBase
{
    /// <summary>The question itself, or a change of mind.</summary>
    public enum CMPFormMode { INIT, EDIT }

    /// <summary>Whether the form's answers count for this player.</summary>
    public static bool IsCMPUser => ConsentService.status == ConsentService.Status.OBTAINED && IsGoingToGetAds();

    public override void Init() => ConsentService.RequestUpdate(false, OnConsentInfoUpdated);

    /// <summary>Beginners see no advertisements yet, and need no form.</summary>
    public static bool IsGoingToGetAds() =>
        Profile.progress.level >= Config.GetValue("ads.banners.minimumLevel", 0) - 1 || Profile.progress.level >= Config.GetValue("ads.interstitials.minimumLevel", 0) - 1;

    public static bool ShouldShowPreCMP() => ConsentService.status == ConsentService.Status.REQUIRED && IsGoingToGetAds();

    /// <summary>The player may be remembered, and shown what suits them.</summary>
    public static bool IsFullConsent() => HasConsent(1, 3, 4);

    /// <param name="position">From 0.</param>
    public static bool GetConsentPurposeStatusAtPosition(int position) =>
        GetConsentStringFromSharedPreferences() is var purposes && position < purposes.Length && purposes[position] == '1';

    /// <summary>A digit for each purpose; empty when nobody has answered.</summary>
    public static string GetConsentStringFromSharedPreferences() => Preferences.GetString(ConsentService.PURPOSES_KEY);

    /// <param name="onFormCloseCB">Can come on another thread. Hears false when the form couldn't be had.</param>
    public static void OpenCMPForm(CMPFormMode mode, Action<bool>? onFormCloseCB)
    {
        if (mode == CMPFormMode.INIT)
            ConsentService.LoadAndShowFormIfRequired(OnDismissed);
        else
            ConsentService.ShowPrivacyOptions(OnDismissed);

        void OnDismissed(string? error)
        {
            UpdateExternalSDKConsents();
            MainThreadDispatcher.Invoke(KeepAnswer, true);
            onFormCloseCB?.Invoke(error == null);
        }
    }

    public static void UpdateExternalSDKConsents() => AdvertisingManager.SetConsentToExternalSDK(new Dictionary<MobileAnalytics.ConsentType, bool>
    {
        [MobileAnalytics.ConsentType.ANALYTICS_STORAGE] = HasConsent(1),
        [MobileAnalytics.ConsentType.AD_STORAGE] = HasConsent(1),
        [MobileAnalytics.ConsentType.AD_USER_DATA] = HasConsent(2, 7, 9),
        [MobileAnalytics.ConsentType.AD_PERSONALIZATION] = HasConsent(3, 4),
    });

    /// <summary>Explains what is about to be asked; calls back at once where nothing has to be.</summary>
    public static void TryShowPreCMPPopup(Popup.ClosedCallback? onCMPPopupClosedCB)
    {
        if (ShouldShowPreCMP())
            PopupManager.Show("preCMPPopup", onCMPPopupClosedCB);
        else
            onCMPPopupClosedCB?.Invoke(false, null);
    }

    /// <summary>Asks once more, before a video that needs it.</summary>
    public static void ShowRewardedVideoCMPPopup(Popup.ClosedCallback? onCMPPopupClosedCB) => PopupManager.Show("rewardedVideoCMPPopup", onCMPPopupClosedCB);

    /// <summary>For testers.</summary>
    public static string GetCurrentStatusString() => ConsentService.status.ToString();

    /// <summary>For testers: as if the player had never been asked.</summary>
    public static void Reset() => ConsentService.Reset();

    /// <summary>The status tells all there is to know; without an answer it stays as it was.</summary>
    static void OnConsentInfoUpdated(string? error) { }

    /// <summary>The form speaks only for those who still get advertisements. Whoever buys something later must not be taken at an older word.</summary>
    static void KeepAnswer()
    {
        if (IsCMPUser)
            AdvertisingManager.consent = IsFullConsent() ? AdvertisingManager.Consent.GRANTED : AdvertisingManager.Consent.DENIED;
    }

    /// <param name="purposes">By the law's numbers, which begin with 1.</param>
    static bool HasConsent(params ReadOnlySpan<int> purposes)
    {
        foreach (var purpose in purposes)
        {
            if (!GetConsentPurposeStatusAtPosition(purpose - 1))
                return false;
        }
        return true;
    }
}
