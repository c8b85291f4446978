/*
 * Resets, shows and edits the state of the Facebook invitation. The popup is opened through the
 * PopupManager, while the switch and the number read and write the profile directly.
 */
namespace Tumblebox;

/// <summary>The invitation to the game's page.</summary>
public sealed class DebugFacebookLikeUs : DebugPopupBase
{
    public override string title => "Like Us On Facebook";

    /// <summary>
    /// Looked up anew at each use, so the delegates given to the controls don't hold on to one
    /// profile object.
    /// </summary>
    static ProfileFacebookLikeUs profile => Profile.facebookLikeUs;

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Reset", () => Reset(profile, "Facebook Like Us data was reset"), true, true);
        DebugSpacerControl.Create(parent);
        DebugButtonControl.Create(parent, "Show Popup", static () => PopupManager.Show("facebookLikeUs"), true, true);
        DebugSpacerControl.Create(parent);
        DebugToggleSwitchControl.Create(parent, "\"Like\" Clicked", static () => profile.likeClicked, static isOn => profile.likeClicked = isOn, true, true);
        DebugSpacerControl.Create(parent);
        DebugValueControl.Create(parent, "Last Level Prompt", static () => profile.lastLevelPrompt, static value => profile.lastLevelPrompt = value, null, 0, 999999);
    }
}
