/*
 * Moves the game's clock to the start or end of seasonal events and clears what the player did in
 * them. The buttons work on the current event, while the catalogue passes the id of any listed
 * event to Choose. Both ways end in SeasonalEventManager.Refresh, which has to follow the change
 * of time.
 */
namespace Tumblebox;

/// <summary>The game's dresses for the seasons.</summary>
public sealed class DebugSeasonalEventsPopup : DebugPopupBase
{
    /// <summary>
    /// In seconds, subtracted from the end date so that the jump lands while the event still runs.
    /// </summary>
    const int BEFORE_END = 30;

    DebugCatalogue m_catalogue = null!;

    public override string title => "Seasonal Events";

    static SeasonalEventProperties? current => SeasonalEventManager.current;

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Reset", Reset, true, true);
        DebugSpacerControl.Create(parent);
        // The second lambda allows the button only while there is a current event, which is what
        // the current! in the first one relies on.
        DebugButtonControl.Create(parent, "Set To Start Date", () => JumpTo(current!.startDate, "start"), static () => current != null, DebugButtonControl.Style.NORMAL, true, false);
        DebugButtonControl.Create(parent, "Set To End Date", () => JumpTo(current!.endDate.AddSeconds(-BEFORE_END), "end"), static () => current != null, DebugButtonControl.Style.NORMAL, false, true);
        DebugSpacerControl.Create(parent);
        m_catalogue = new(parent, SeasonalEventManager.events.Values.Select(static e => new DebugCatalogue.Entry(e.id, e.startDate)), static () => current?.id ?? "", Choose, DebugCatalogue.SortOrder.DATE);
    }

    void JumpTo(DateTime time, string end)
    {
        ShowToast($"Set to event's {end} date");
        DebugClock.JumpTo(time);
        SeasonalEventManager.Refresh();
    }

    void Reset()
    {
        ShowToast("Seasonal event was reset");
        Profile.seasonalEvents.Reset();
        // Done before the clock offset is cleared and the manager refreshed, since after that
        // another event, or none, may be current.
        if (current != null)
            ForgetPurchases(current);
        Profile.Save();
        OnlineTimeManager.offset = default;
        SeasonalEventManager.Refresh();
        m_catalogue.Refresh();
    }

    static void Choose(string id)
    {
        var chosen = SeasonalEventManager.events[id];
        ForgetPurchases(chosen);
        Profile.seasonalEvents.purchases.Remove(id);
        Profile.Save();
        DebugClock.JumpTo(chosen.startDate);
        SeasonalEventManager.Refresh();
        // The week of its first day belongs to it.
        var week = WeeklyChallengeManager.challenges.Values.FirstOrDefault(week => week.IsInWeek(chosen.startDate));
        // With no weekly challenge around the start date, the player's weekly progress is left
        // alone.
        if (week == null)
            return;
        // Reset comes first, or it would wipe the id and end time set next.
        Profile.weeklyChallenge.Reset();
        (Profile.weeklyChallenge.currentChallengeId, Profile.weeklyChallenge.endDate) = (week.id, WeeklyChallengeManager.CalcAndGetEndTime());
    }

    /// <summary>
    /// Matches by product id, so purchases of other products stay in the list.
    /// </summary>
    static void ForgetPurchases(SeasonalEventProperties season) => Profile.previousPurchases.purchases.RemoveAll(purchase => purchase.product == season.saleProductID);
}
