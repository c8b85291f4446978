/*
 * Resets or restarts the pearl challenge and edits the number of pearls collected. Both buttons
 * share Reset; Start New then moves the clock to the start time that the profile holds.
 */
namespace Tumblebox;

/// <summary>The pearls that lie in levels.</summary>
public sealed class DebugPearlChallengePopup : DebugPopupBase
{
    public override string title => "Pearl Challenge";

    static ProfilePearlChallenge profile => Profile.pearlChallenge;

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Reset", () => Reset("Pearl Challenge reset"), true, false);
        DebugButtonControl.Create(parent, "Start New", StartNew, false, true);
        DebugSpacerControl.Create(parent);
        DebugValueControl.Create(parent, "Pearls Collected", static () => profile.pearlsCollected, static value => profile.pearlsCollected = value, null, 0, 999999);
    }

    void StartNew()
    {
        Reset("Pearl Challenge Started");
        DebugClock.JumpTo(profile.startTime);
    }

    void Reset(string toast)
    {
        ShowToast(toast);
        // The old values are cleared before the new event is calculated, so that the clearing
        // can't touch what the calculation sets.
        PearlChallengeManager.ResetChallengeValues();
        PearlChallengeManager.CalculatesNewEvent();
    }
}
