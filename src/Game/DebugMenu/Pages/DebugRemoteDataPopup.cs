/*
 * Shows the name and value of every member in the cached remote parameters, or a single notice
 * when there are none.
 */
namespace Tumblebox;

/// <summary>What the remote configuration has answered.</summary>
public sealed class DebugRemoteDataPopup : DebugPopupBase
{
    const string INDENTATION = "    ";

    public override string title => "Remote Data";

    public override void CreateControls(Transform parent)
    {
        // A missing instance yields an empty list, so it ends in the same notice as a cache
        // without members.
        var parameters = CloudRemoteConfig.instance == null ? [] : CloudRemoteConfig.instance.cachedGameParameters.SelectMany(static answer => answer.members).ToList();
        if (parameters.Count == 0)
            DebugLabelControl.Create(parent, "No Remote Data Defined", DebugLabelControl.Style.NORMAL, true, true);
        foreach (var (name, value) in parameters)
        {
            DebugLabelControl.Create(parent, name, DebugLabelControl.Style.HEADER, true, false);
            // A newline followed by four spaces first becomes five spaces, then two, as each block
            // of four shrinks to one.
            DebugLabelControl.Create(parent, Flatten(value.isString ? value.asString : $"{value}"), DebugLabelControl.Style.NORMAL, false, true);
            DebugSpacerControl.Create(parent);
        }
    }

    /// <summary>On one line.</summary>
    static string Flatten(string text) => text.Replace('\n', ' ').Replace('\t', ' ').Replace(INDENTATION, " ");
}
