namespace Tumblebox;

/// <summary>Levels count from 0; -1 is none.</summary>
public sealed class ProfileBoostPackageOffer() : ProfileEntry("boostPackageOffer")
{
    const int NEVER = -1;

    /// <summary>Whatever the video was for.</summary>
    [Saved] public int lastRewardedVideoWatchedLevel { get; set; }
    [Saved] public int lastOfferShownLevel { get; set; }

    public override void Reset() => (lastRewardedVideoWatchedLevel, lastOfferShownLevel) = (NEVER, NEVER);
}
