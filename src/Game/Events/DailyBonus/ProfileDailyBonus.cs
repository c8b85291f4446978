namespace Tumblebox;

[NotRunning]
public sealed class ProfileDailyBonus() : ProfileEntry("dailyBonus")
{
    public bool showedDailyBonusStoreFirstTime { get; set; }
    public int daysCollected { get; set; }
    public DateTime lastCollected { get; set; }
    public DateTime lastShowedForcePopup { get; set; }
}
