namespace Tumblebox;

/// <summary>The store above whatever the player was doing when the coins ran out.</summary>
[NotRunning]
public sealed class StorePopup : Popup
{
    /// <summary>
    /// The popup to open: it changes its clothes with the seasons. "coinsNeeded" (how many are missing) and "isFullView" (false for a few that
    /// are enough) say what is offered; what isn't given stays as it was the last time.
    /// </summary>
    public static string GetCurrentPopup() => "store";
}
