/*
 * Lists the downloads known to RemoteAssetsManager with size, state and duration, and offers to
 * delete the cached assets.
 */
namespace Tumblebox;

/// <summary>What was fetched since the game began.</summary>
public sealed class DebugRemoteAssetsPopup : DebugPopupBase
{
    /// <summary>
    /// A float, so that the division below keeps its fraction: 1,572,864 / 1,048,576 shows as 1.5.
    /// </summary>
    const float MEGABYTE = 1 << 20;

    public override string title => "Remote Assets";

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Delete Remote Assets", Delete, true, true);
        DebugSpacerControl.Create(parent);
        DebugServiceControl.Create(parent, "Downloads", "bundles");
        DebugServiceControl.Create(parent, "Storage", "storage");
        // These rows get finished strings, not lambdas, so their figures stay as they were when
        // the page was built.
        foreach (var (label, download) in RemoteAssetsManager.downloads)
        {
            DebugSpacerControl.Create(parent);
            DebugLabelControl.Create(parent, label, DebugLabelControl.Style.HEADER, true, false);
            DebugLabelControl.Create(parent, "Size (MB)", FormattableString.Invariant($"{download.downloadSize / MEGABYTE}"), false, false);
            DebugLabelControl.Create(parent, "Finished", $"{!download.isDownloading}", false, false);
            DebugLabelControl.Create(parent, "Time (sec)", FormattableString.Invariant($"{download.downloadTimeSeconds}"), false, true);
        }
    }

    void Delete()
    {
        RemoteAssetsManager.DeleteCachedAssets();
        ShowToast("Remote assets was deleted");
        // Without this the rows would go on showing the values from before the deletion.
        Reload();
    }
}
