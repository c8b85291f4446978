/*
 * Shows how many levels come from each of three sources: those embedded in the game, a downloaded
 * bundle and the remote configuration. It changes nothing, and its numbers are those of the moment
 * the page was built.
 */
namespace Tumblebox;

/// <summary>Where levels come from.</summary>
public sealed class DebugLevelsDataPopup : DebugPopupBase
{
    public override string title => "Levels Data";

    public override void CreateControls(Transform parent)
    {
        var stats = LevelManager.stats;
        DebugLabelControl.Create(parent, "Embedded", DebugLabelControl.Style.HEADER, true, false);
        DebugLabelControl.Create(parent, "ID", stats.embeddedID, false, false);
        DebugLabelControl.Create(parent, "Levels", $"{stats.embeddedCount}", false, true);
        DebugSpacerControl.Create(parent);
        DebugLabelControl.Create(parent, "Downloaded Bundle", DebugLabelControl.Style.HEADER, true, false);
        // An empty ID, as with no bundle, becomes a dash. The remote configuration below has only
        // a count.
        DebugLabelControl.Create(parent, "ID", stats.bundleID.Length > 0 ? stats.bundleID : "-", false, false);
        DebugLabelControl.Create(parent, "Levels", $"{stats.bundleCount}", false, true);
        DebugSpacerControl.Create(parent);
        DebugLabelControl.Create(parent, "Remote Configuration", DebugLabelControl.Style.HEADER, true, false);
        DebugLabelControl.Create(parent, "Levels", $"{stats.engageCount}", false, true);
    }
}
