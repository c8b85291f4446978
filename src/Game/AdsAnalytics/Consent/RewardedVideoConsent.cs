namespace Tumblebox;

/// <summary>Stands between the button of a rewarded video and the video: some players have to agree to it first.</summary>
public static class RewardedVideoConsent
{
    public static bool isGiven => CMPManager.IsCMPUser ? CMPManager.IsFullConsent() : AdvertisingManager.consent == AdvertisingManager.Consent.GRANTED;

    /// <param name="start">Is not called for those who don't agree.</param>
    public static void Ask(Action start)
    {
        if (isGiven)
        {
            start();
            return;
        }
        if (CMPManager.IsCMPUser)
        {
            CMPManager.ShowRewardedVideoCMPPopup((_, _) =>
            {
                if (isGiven)
                    start();
            });
            return;
        }
        PopupManager.Show("targetedAdsRewardedVideo", (_, _) =>
        {
            if (isGiven && AdvertisingManager.CanShowRewardedVideo(false))
                start();
        }, "mode", TargetedAdsPopup.Mode.REWARDED_VIDEO);
    }
}
