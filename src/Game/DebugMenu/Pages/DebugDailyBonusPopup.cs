namespace Tumblebox;

/// <summary>The gift for every day.</summary>
public sealed class DebugDailyBonusPopup : DebugPopupBase
{
    DebugValueControl m_daysCollected = null!;
    DebugDateTimeControl m_lastCollected = null!;
    DebugDateTimeControl m_lastForcePopup = null!;

    public override string title => "Daily Bonus";

    static ProfileDailyBonus profile => Profile.dailyBonus;

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Reset", Reset, true, false);
        DebugButtonControl.Create(parent, "Reset Tutorial Store Bundle", ResetStoreTutorial, false, true);
        DebugSpacerControl.Create(parent);
        m_daysCollected = DebugValueControl.Create(parent, "Days Collected", static () => profile.daysCollected, static value => profile.daysCollected = value, null, 0, 7);
        m_lastCollected = DebugDateTimeControl.Create(parent, "Last Collected", static () => profile.lastCollected, static date => profile.lastCollected = date);
        m_lastForcePopup = DebugDateTimeControl.Create(parent, "Last Show Force Popup", static () => profile.lastShowedForcePopup, static date => profile.lastShowedForcePopup = date);
    }

    void Refresh()
    {
        m_daysCollected.Refresh();
        m_lastCollected.Refresh();
        m_lastForcePopup.Refresh();
    }

    void Reset()
    {
        profile.Reset();
        Profile.Save();
        Refresh();
    }

    void ResetStoreTutorial()
    {
        profile.showedDailyBonusStoreFirstTime = false;
        Profile.Save();
        var store = Scene.Find<StoreContent>(inactive: true);
        if (store != null)
            store.ForceResetDailyBonusTutorial();
        Refresh();
    }
}
