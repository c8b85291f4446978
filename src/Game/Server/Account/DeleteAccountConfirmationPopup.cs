namespace Tumblebox;

/// <summary>All is gone. The game can only be closed; it starts anew.</summary>
public sealed class DeleteAccountConfirmationPopup : Popup
{
    protected override void OnButtonClicked(string name)
    {
        if (name == "ConfirmButton")
            App.Quit();
    }
}
