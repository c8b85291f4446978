/*
 * Builds a debug page with one button that has PushNotifications give its rewards and then closes
 * the page, and a label whose lambda reads the registration id from PushNotifications instead of a
 * copy held here.
 */
namespace Tumblebox;

/// <summary>Gifts that come with a message from outside.</summary>
public sealed class DebugPushNotificationsPopup : DebugPopupBase
{
    public override string title => "Push Notifications";

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Show Rewards Popup", ShowRewards, true, true);
        DebugSpacerControl.Create(parent);
        DebugLabelControl.Create(parent, "ID", static () => PushNotifications.registerationId, true, true);
    }

    /// <summary>Home hands it out.</summary>
    void ShowRewards()
    {
        PushNotifications.GiveRewards();
        Close(true, null);
    }
}
