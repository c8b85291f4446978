/*
 * Shows the age range that the profile holds, and lets a tester ask for a real answer or put in a
 * made-up one. The labels get their text once, when the controls are built, so a change is seen
 * only after Reload. While the page is shown it listens to OnAgeSignalsReceived, whose handler
 * reloads it, whereas Reset does so by itself.
 */
namespace Tumblebox;

/// <summary>How old the phone takes its owner to be.</summary>
public sealed class DebugAgeSignalsPopup : DebugPopupBase
{
    public override string title => "Age Signals";

    static ProfileAgeSignals profile => Profile.ageSignals;

    public override void Show(Transform parent, Action<string> showToast, Popup.ClosedCallback closeCallback)
    {
        base.Show(parent, showToast, closeCallback);
        // Hide has to undo this: the event is static and would otherwise go on reloading a page
        // that is closed.
        AgeSignalsManager.OnAgeSignalsReceived += OnReceived;
    }

    public override void Hide()
    {
        base.Hide();
        AgeSignalsManager.OnAgeSignalsReceived -= OnReceived;
    }

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Reset", Reset, true, true);
        DebugSpacerControl.Create(parent);
        DebugLabelControl.Create(parent, "Status", $"{profile.status}", true, false);
        DebugLabelControl.Create(parent, "Age Lower", profile.ageLower.ToString(), false, false);
        DebugLabelControl.Create(parent, "Age Upper", profile.ageUpper.ToString(), false, true);
        DebugSpacerControl.Create(parent);
        DebugButtonControl.Create(parent, "Request Age Signals", AgeSignalsManager.RequestAgeSignals, true, true);
        DebugSpacerControl.Create(parent);
        DebugButtonControl.Create(parent, "Request Fake Age 13 - 18", static () => AgeSignalsManager.cheatSetAgeSignals(new(AgeSignalsVerificationStatus.VERIFIED, 13, 18)), true, true);
        DebugSpacerControl.Create(parent);
        // The open end of 18+ is passed as an upper age of -1, where the button above passes 18.
        DebugButtonControl.Create(parent, "Request Fake Age 18+", static () => AgeSignalsManager.cheatSetAgeSignals(new(AgeSignalsVerificationStatus.VERIFIED, 18, -1)), true, true);
        DebugSpacerControl.Create(parent);
        DebugServiceControl.Create(parent, "Service", "ageSignals");
    }

    /// <summary>
    /// The result itself isn't used. The rebuilt labels read the profile, which must therefore hold
    /// the new values before the event is raised.
    /// </summary>
    void OnReceived(AgeSignalsResultData result) => Reload();

    void Reset()
    {
        profile.Reset();
        Profile.Save();
        Reload();
    }
}
