namespace Tumblebox;

/// <summary>Offers that are there for a while only, counted from the day on which a player reaches them. The device's clock counts.</summary>
public sealed class ProfileLimitedTimeOffers() : ProfileEntry("limitedTimeOffers")
{
    /// <summary>The minimum date before it has begun.</summary>
    [Saved] public DateTime beginnerBundleEndTime { get; set; }

    /// <summary>The end of the welcome offer, which begins when this is first asked; the minimum date when there is none, or none any more.</summary>
    public DateTime getsBeginnersBundleTime()
    {
        if (Profile.progress.level < Config.GetValue("beginnersBundle.minimumLevel", 0) - 1)
            return default;
        if (beginnerBundleEndTime == default)
        {
            beginnerBundleEndTime = Clock.now.AddHours(Config.GetValue("beginnersBundle.limitedTime", 0));
            Profile.Save();
        }
        return Clock.now < beginnerBundleEndTime ? beginnerBundleEndTime : default;
    }
}
