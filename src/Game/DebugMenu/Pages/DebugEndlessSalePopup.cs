/*
 * Restarts the endless sale and edits two of its saved values. Both buttons go through Reset,
 * which has the manager calculate a new event; Start New then also moves the debug clock with that
 * event's start time.
 */
namespace Tumblebox;

/// <summary>The endless row of offers at weekends.</summary>
public sealed class DebugEndlessSalePopup : DebugPopupBase
{
    public override string title => "Endless Sale";

    static ProfileEndlessSale profile => Profile.endlessSale;

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Reset", () => Reset("Endless Sale reset"), true, false);
        DebugButtonControl.Create(parent, "Start New", StartNew, false, true);
        DebugSpacerControl.Create(parent);
        DebugDateTimeControl.Create(parent, "Last Popup Showed", static () => profile.lastForcePopupShowingTime, static date => profile.lastForcePopupShowingTime = date);
        DebugValueControl.Create(parent, "Items Collected", static () => profile.itemsCollected, static value => profile.itemsCollected = value, null, 0, 999999);
    }

    void Reset(string toast)
    {
        ShowToast(toast);
        EndlessSaleManager.CalculatesNewEvent();
    }

    void StartNew()
    {
        Reset("Endless Sale Started");
        // Read only after Reset, so that the jump uses the start time the profile holds once the
        // new event was calculated.
        DebugClock.JumpToLocal(profile.startTime);
    }
}
