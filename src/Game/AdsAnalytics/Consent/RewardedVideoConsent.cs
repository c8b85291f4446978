namespace Tumblebox;

/// <summary>Stands between the button of a rewarded video and the video: some players have to agree to it first.</summary>
public static class RewardedVideoConsent
{
    /// <param name="start">Is not called for those who don't agree.</param>
    public static void Ask(Action start)
    {
        if (CMPManager.IsCMPUser ? CMPManager.IsFullConsent() : AdvertisingManager.consent == AdvertisingManager.Consent.GRANTED)
        {
            start();
            return;
        }
        if (CMPManager.IsCMPUser)
        {
            CMPManager.ShowRewardedVideoCMPPopup((_, _) =>
            {
                if (CMPManager.IsFullConsent())
                    start();
            });
            return;
        }
        PopupManager.Show("targetedAdsRewardedVideo", (_, _) =>
        {
            if (AdvertisingManager.CanShowRewardedVideo(false) && AdvertisingManager.consent == AdvertisingManager.Consent.GRANTED)
                start();
        }, "mode", TargetedAdsPopup.Mode.REWARDED_VIDEO);
    }
}
