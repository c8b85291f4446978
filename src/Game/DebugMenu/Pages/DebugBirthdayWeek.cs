/*
 * Moves the game's clock back to the birthday or to the promotion day before it, and edits what
 * the profile remembers of the last day and year collected. Both date buttons wait for the online
 * time to be ready, as they work by changing its offset.
 */
namespace Tumblebox;

/// <summary>The game's birthday.</summary>
public sealed class DebugBirthdayWeek : DebugPopupBase
{
    public override string title => "Birthday Week";

    static ProfileBirthdayWeek profile => Profile.birthdayWeek;

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Reset", () => Reset(profile, "Birthday week was reset"), true, false);
        // Going back ACTIVE_DAYS more lands that many days before the birthday. If the birthday
        // were 10 days ago and ACTIVE_DAYS were 7, the clock would go back 17 days.
        DebugButtonControl.Create(parent, "Set To Promotion Day Date", () => GoBack(BirthdayWeekManager.GetDaysFromBirthday() + BirthdayWeekManager.ACTIVE_DAYS, "promotion day"),
            static () => OnlineTimeManager.ready, DebugButtonControl.Style.NORMAL, false, false);
        DebugButtonControl.Create(parent, "Set To Birthday Date", () => GoBack(BirthdayWeekManager.GetDaysFromBirthday(), "birthday"),
            static () => OnlineTimeManager.ready, DebugButtonControl.Style.NORMAL, false, true);
        DebugSpacerControl.Create(parent);
        DebugValueControl.Create(parent, "Last Day Collected", static () => profile.lastCollectedDay, static value => profile.lastCollectedDay = value,
            static () => profile.lastCollectedDay = -1, -1, BirthdayWeekManager.ACTIVE_DAYS);
        DebugValueControl.Create(parent, "Last Year Collected", static () => profile.lastCollectedYear, static value => profile.lastCollectedYear = value, null, 0, 999999);
    }

    /// <summary>The time of day stays.</summary>
    void GoBack(int days, string day)
    {
        // The days come off the offset already in force, so they must be counted from the game's
        // present date and not from the true one.
        OnlineTimeManager.offset -= TimeSpan.FromDays(days);
        ShowToast($"Date changed to {day}");
    }
}
