/*
 * Simulates a suggested or a mandatory update and shows what the last version check left in the
 * profile. The simulations are handed to VersionUpdateManager, while the labels read
 * Profile.versionUpdate through lambdas, so the page keeps no copy of the result.
 */
namespace Tumblebox;

/// <summary>Whether the game takes itself for too old.</summary>
public sealed class DebugVersionUpdatePopup : DebugPopupBase
{
    public override string title => "Version Update";

    /// <summary>
    /// Fetched at each use, which lets the static lambdas and the reset work on the object Profile
    /// holds at that moment.
    /// </summary>
    static ProfileVersionUpdate profile => Profile.versionUpdate;

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Simulate Suggested Update", SimulateSuggested, true, false);
        DebugButtonControl.Create(parent, "Simulate Mandatory Update", SimulateMandatory, false, true);
        DebugSpacerControl.Create(parent);
        DebugButtonControl.Create(parent, "Reset", () => Reset(profile, "Version update data was reset"), true, true);
        DebugSpacerControl.Create(parent);
        DebugLabelControl.Create(parent, "Last Checked", static () => DebugLabelControl.FormatDate(profile.checkTime), true, false);
        DebugLabelControl.Create(parent, "Result", static () => DebugNames.Of(profile.result), false, false);
        // A version without characters is shown as None, so the row isn't left blank before a
        // version is recorded.
        DebugLabelControl.Create(parent, "Checked Version", static () => profile.version.Length > 0 ? profile.version : "None", false, false);
        DebugLabelControl.Create(parent, "Popup Shown", static () => DebugLabelControl.FormatDate(profile.messageShownTime), false, true);
        DebugSpacerControl.Create(parent);
        DebugServiceControl.Create(parent, "Version Service", "versions");
    }

    void SimulateSuggested()
    {
        ShowToast("Suggested update will be shown");
        VersionUpdateManager.SimulateSuggested();
    }

    void SimulateMandatory()
    {
        ShowToast("Mandatory update will be shown");
        VersionUpdateManager.SimulateMandatory();
    }
}
