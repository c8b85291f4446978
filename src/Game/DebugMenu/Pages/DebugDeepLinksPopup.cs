/*
 * Lists the deep links recorded as rewarded in the profile and offers a button that clears that
 * record. The rows are built once from the list, so the button asks for a Reload after its Reset.
 */
namespace Tumblebox;

/// <summary>The links that have brought their gift.</summary>
public sealed class DebugDeepLinksPopup : DebugPopupBase
{
    public override string title => "Deep Links";

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Reset", () =>
        {
            Reset(Profile.deeplinkrewards, "Deep Links Rewards were reset");
            Reload();
        }, true, true);
        DebugSpacerControl.Create(parent);
        var links = Profile.deeplinkrewards.linksRewarded;
        // With no links the loop below adds nothing, so the header must close the group itself.
        DebugLabelControl.Create(parent, links.Count == 0 ? "No Deep Links Rewarded" : DebugNames.Count(links.Count, "Link", "Rewarded"), DebugLabelControl.Style.HEADER, true, links.Count == 0);
        for (var i = 0; i < links.Count; i++)
            DebugLabelControl.Create(parent, DebugNames.Of(links[i]), DebugLabelControl.Style.NORMAL, false, i == links.Count - 1);
    }
}
