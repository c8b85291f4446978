/*
 * Shows and hides advertisements by hand, switches their removal, and displays the state of the
 * player's consent. The two full-screen kinds report back through static events of
 * AdvertisingManager: the page subscribes just before it shows one, and the handler unsubscribes
 * itself and then shows a toast. Hide drops both subscriptions as well, for otherwise the manager
 * would hold on to a closed page and call it when an ad is over.
 */
namespace Tumblebox;

/// <summary>Advertisements, and what the player has agreed to.</summary>
public sealed class DebugAdvertisingPopup : DebugPopupBase
{
    public override string title => "Advertising";
    public override IReadOnlyCollection<string> keywords => ["remove ads", "banner", "interstitial", "rewarded video", "rv", "tads", "cmp"];

    public override void CreateControls(Transform parent)
    {
        DebugToggleSwitchControl.Create(parent, "Remove Ads", static () => Profile.player.adsRemoved, SetAdsRemoved, true, true);
        DebugSpacerControl.Create(parent);
        DebugToggleSwitchControl.Create(parent, "Banner Ad", static () => AdvertisingManager.bannerShowing, static isOn => ShowBanner(isOn, "debug banner ad"), true, false);
        DebugButtonControl.Create(parent, "Show Interstitial Ad", ShowInterstitial, AdvertisingManager.CanShowInterstitial, DebugButtonControl.Style.NORMAL, false, false);
        DebugButtonControl.Create(parent, "Show Rewarded Video Ad", ShowRewardedVideo, static () => AdvertisingManager.CanShowRewardedVideo(false), DebugButtonControl.Style.NORMAL, false, true);
        DebugSpacerControl.Create(parent);
        // NO_LIBRARY goes in as fixedAtStart, so it is left out of the buttons: choosing it while
        // the game runs would change nothing.
        DebugServiceControl.Create(parent, "Answer", "ads", static () => ServiceSettings.adAnswer, AdAnswer.NO_LIBRARY);
        DebugServiceControl.Create(parent, "Network", "adNetwork");
        DebugSpacerControl.Create(parent);
        DebugLabelControl.Create(parent, "Consent Status", CMPManager.GetCurrentStatusString, true, false);
        DebugLabelControl.Create(parent, "Consent String", CMPManager.GetConsentStringFromSharedPreferences, false, false);
        DebugLabelControl.Create(parent, "Is Full Consent", static () => $"{CMPManager.IsFullConsent()}", false, false);
        DebugButtonControl.Create(parent, "Reset Consent Status", CMPManager.Reset, false, true);
    }

    public override void Hide()
    {
        base.Hide();
        AdvertisingManager.OnInterstitialShown -= OnInterstitialShown;
        AdvertisingManager.OnRewardedVideoShown -= OnRewardedVideoShown;
    }

    /// <summary>A purchase would take them away again.</summary>
    static void SetAdsRemoved(bool isRemoved)
    {
        // This happens for both positions of the switch. Turning it off again later doesn't bring
        // the two purchases back into the record.
        Profile.previousPurchases.purchases.RemoveAll(static purchase => purchase.product is "removeAds" or "doublePack");
        Profile.player.adsRemoved = isRemoved;
        Profile.Save();
        // The flag is turned round on purpose: isRemoved true ends in HideBanner, false in
        // ShowBanner, so the screen agrees with the switch at once.
        ShowBanner(!isRemoved, "debug remove ads");
    }

    static void ShowBanner(bool isOn, string entryPoint)
    {
        if (isOn)
            AdvertisingManager.ShowBanner(entryPoint);
        else
            AdvertisingManager.HideBanner();
    }

    void ShowInterstitial()
    {
        // Taking the handler off first keeps it at one subscription however often the button is
        // pressed, and taking off one that isn't there does nothing. Two subscriptions would give
        // two toasts for one ad.
        AdvertisingManager.OnInterstitialShown -= OnInterstitialShown;
        AdvertisingManager.OnInterstitialShown += OnInterstitialShown;
        AdvertisingManager.ShowInterstitial("debugInterstitialAd");
    }

    void ShowRewardedVideo()
    {
        // The same guard as for the interstitial: one subscription at most, also when an earlier
        // request never led to the event.
        AdvertisingManager.OnRewardedVideoShown -= OnRewardedVideoShown;
        AdvertisingManager.OnRewardedVideoShown += OnRewardedVideoShown;
        AdvertisingManager.ShowRewardedVideo("", false, "debugShowRewardedVideoAd");
    }

    void OnInterstitialShown()
    {
        AdvertisingManager.OnInterstitialShown -= OnInterstitialShown;
        ShowToast("Interstitial ad closed");
    }

    void OnRewardedVideoShown(bool completed)
    {
        AdvertisingManager.OnRewardedVideoShown -= OnRewardedVideoShown;
        ShowToast(completed ? "Rewarded video completed" : "Rewarded video skipped");
    }
}
