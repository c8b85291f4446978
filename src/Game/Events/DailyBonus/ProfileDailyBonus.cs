namespace Tumblebox;

/// <summary>All dates are the device's own: the gift comes with the player's day.</summary>
public sealed class ProfileDailyBonus() : ProfileTimedEntry("dailyBonus")
{
    [Saved] public int daysCollected { get; set; }
    [Saved] public DateTime lastCollected { get; set; }
    [Saved] public DateTime lastShowedForcePopup { get; set; }
    [Saved] public bool showedPopupForFirstTime { get; set; }

    /// <summary>The store's strip has introduced itself.</summary>
    [Saved] public bool showedDailyBonusStoreFirstTime { get; set; }

    public override void Load(JsonNode data, int version)
    {
        base.Load(data, version);
        // There is no gift for a day before the first.
        daysCollected = Math.Max(0, daysCollected);
    }
}
