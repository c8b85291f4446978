/*
 * Edits what the profile remembers of the daily bonus: the days collected, from 0 to 7, when one
 * was last collected, and when the popup was last forced. One button clears the whole record, the
 * other only the tutorial of the store's bundle.
 */
namespace Tumblebox;

/// <summary>The gift for every day.</summary>
public sealed class DebugDailyBonusPopup : DebugPopupBase
{
    public override string title => "Daily Bonus";

    static ProfileDailyBonus profile => Profile.dailyBonus;

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Reset", Reset, true, false);
        DebugButtonControl.Create(parent, "Reset Tutorial Store Bundle", ResetStoreTutorial, false, true);
        DebugSpacerControl.Create(parent);
        DebugValueControl.Create(parent, "Days Collected", static () => profile.daysCollected, static value => profile.daysCollected = value, null, 0, 7);
        DebugDateTimeControl.Create(parent, "Last Collected", static () => profile.lastCollected, static date => profile.lastCollected = date);
        DebugDateTimeControl.Create(parent, "Last Show Force Popup", static () => profile.lastShowedForcePopup, static date => profile.lastShowedForcePopup = date);
    }

    void Reset()
    {
        profile.Reset();
        Profile.Save();
    }

    void ResetStoreTutorial()
    {
        profile.showedDailyBonusStoreFirstTime = false;
        Profile.Save();
        // The saved flag alone doesn't reach a store that already exists, so that one is told
        // directly. The search includes inactive objects, as the store may be hidden, and gives
        // null when the scene has none.
        var store = Scene.Find<StoreContent>(inactive: true);
        if (store != null)
            store.ForceResetDailyBonusTutorial();
    }
}
