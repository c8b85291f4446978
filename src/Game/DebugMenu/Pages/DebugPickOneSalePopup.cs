/*
 * Restarts the sale or marks an offer as taken. Reset has the manager calculate a new event, and
 * Start New goes on to move the clock with its start time.
 */
namespace Tumblebox;

/// <summary>The offers of which one takes one.</summary>
public sealed class DebugPickOneSalePopup : DebugPopupBase
{
    public override string title => "Pick One Sale";

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Reset", () => Reset("Pick One Sale reset"), true, false);
        DebugButtonControl.Create(parent, "Start New", StartNew, false, true);
        DebugSpacerControl.Create(parent);
        DebugButtonControl.Create(parent, "Mark As Picked", MarkAsPicked, true, true);
    }

    void Reset(string toast)
    {
        ShowToast(toast);
        PickOneSaleManager.CalculatesNewEvent();
    }

    void StartNew()
    {
        Reset("Pick One Sale Started");
        // Must follow Reset, or the clock would move by the start time of the previous sale.
        DebugClock.JumpToLocal(Profile.pickOneSale.startTime);
    }

    void MarkAsPicked()
    {
        ShowToast("You've Picked One Sale!");
        PickOneSaleManager.MarkClaimed();
    }
}
