namespace Tumblebox;

/// <summary>What would be lost. Only those who are online can go on: the server must hear of it first.</summary>
public sealed class DeleteAccountWarningPopup : Popup
{
    protected override void OnUpdate() => CloseOnEscape();

    protected override void OnButtonClicked(string name)
    {
        if (name != "ConfirmButton")
        {
            Close(true);
        }
        else if (OnlineTimeManager.ready)
        {
            Close(true);
            PopupManager.Show("deleteAccountAccept");
        }
        else
        {
            PopupManager.Show("deleteAccountConnection");
        }
    }
}
