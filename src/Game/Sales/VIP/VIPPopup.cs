namespace Tumblebox;

/// <summary>Invites to write to the people who help players. To have seen it makes the player special.</summary>
public sealed class VIPPopup : Popup
{
    protected override void OnShow(Dictionary<string, object?>? param) => VIPManager.SetVIPUser(true);

    protected override void OnUpdate() => CloseOnEscape();

    protected override void OnButtonClicked(string name)
    {
        if (name is CLOSE_BUTTON or "DeclineButton")
        {
            Close(true);
            return;
        }
        if (name != "AcceptButton")
            return;
        HelpshiftManager.ShowConversation();
        Profile.vip.autoSupportMessageSent = true;
        Profile.Save();
        Close(false);
    }
}
