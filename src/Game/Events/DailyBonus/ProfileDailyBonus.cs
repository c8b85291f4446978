namespace Tumblebox;

[NotRunning]
public sealed class ProfileDailyBonus() : ProfileEntry("dailyBonus")
{
    public bool showedDailyBonusStoreFirstTime { get; set; }
}
