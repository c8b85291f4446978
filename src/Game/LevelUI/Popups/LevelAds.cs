namespace Tumblebox;

/// <summary>Advertisements between the steps of a level.</summary>
static class LevelAds
{
    /// <summary>Goes on when one was shown, or at once when there is none or the configuration wants none here.</summary>
    /// <param name="frame">Out of sight while it is shown.</param>
    public static void ShowInterstitial(string entryPoint, string switchKey, SceneObject frame, Action next)
    {
        if (!Config.GetValue(switchKey, false) || !AdvertisingManager.CanShowInterstitial())
        {
            next();
            return;
        }
        frame.SetActive(false);
        TryShowInterstitial(entryPoint, next);
    }

    /// <summary>False when there is none; otherwise goes on when it was shown.</summary>
    public static bool TryShowInterstitial(string entryPoint, Action next)
    {
        if (!AdvertisingManager.CanShowInterstitial())
            return false;
        AnalyticsManager.ReportEvent("adStarted", "adType", "interstitial", "adName", entryPoint);
        AdvertisingManager.OnInterstitialShown += OnShown;
        AdvertisingManager.ShowInterstitial(entryPoint);
        return true;

        void OnShown()
        {
            AdvertisingManager.OnInterstitialShown -= OnShown;
            next();
        }
    }
}
