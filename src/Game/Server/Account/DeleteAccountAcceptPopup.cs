namespace Tumblebox;

/// <summary>
/// Deletes the player once the switch is on: first what the server knows, then the cloud's copy, then all that lies here. As long as the server hasn't
/// agreed, nothing is touched.
/// </summary>
public sealed class DeleteAccountAcceptPopup : Popup
{
    const string PACKAGE = "example.tumblebox.game";
    const int TIMEOUT = 4;

    [Part("DeleteAccountToggle")] ToggleSwitch m_deleteToggle = null!;
    [Part("DeleteConfirmButton")] SceneObject m_confirmButton = null!;
    [Part("DeleteDisabledButton")] SceneObject m_confirmButtonDisabled = null!;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        m_deleteToggle.OnValueChanged += ShowButton;
        m_deleteToggle.Set(false);
        ShowButton(false);
    }

    protected override void OnHide() => m_deleteToggle.OnValueChanged -= ShowButton;

    protected override void OnUpdate() => CloseOnEscape();

    protected override void OnButtonClicked(string name)
    {
        switch (name)
        {
            case "DeleteConfirmButton":
                BusyOverlay.Show();
                DeleteServerData(OnServerAnswered);
                break;
            case "DeleteDisabledButton":
                break;
            default:
                Close(true);
                break;
        }
    }

    void ShowButton(bool isOn)
    {
        m_confirmButton.SetActive(isOn);
        m_confirmButtonDisabled.SetActive(!isOn);
    }

    /// <param name="cb">Hears whether the server has forgotten the player.</param>
    static void DeleteServerData(Action<bool> cb)
    {
        if (Profile.server.token.Length == 0)
        {
            cb(false);
            return;
        }
        ServerManager.AddRequest(ServerManager.DELETE_ACCOUNT, new DeleteAccountRequest(), (code, text, _) =>
        {
            // The last try may have been heard, and only its answer got lost.
            var isForgotten = ServerManager.IsSuccess(code) || code == ServerManager.UNAUTHORIZED_TOKEN_RESPONSE;
            if (!isForgotten)
                Log.Warning($"[Delete Account] Failed server error code: {code} message: {text}");
            cb(isForgotten);
        }, TIMEOUT);
    }

    void OnServerAnswered(bool success)
    {
        Close(true);
        if (success)
        {
            DeleteCloudAndLocalData();
            return;
        }
        BusyOverlay.Hide();
        PopupManager.Show("deleteAccountConnection");
    }

    static void DeleteCloudAndLocalData()
    {
        CloudSaveManager.OnDataDeleted += FinishDeletion;
        CloudSaveManager.OnDataOpenFailed += FinishDeletion;
        CloudSaveManager.Delete();
    }

    static void FinishDeletion()
    {
        CloudSaveManager.OnDataDeleted -= FinishDeletion;
        CloudSaveManager.OnDataOpenFailed -= FinishDeletion;
        // What happens until the game is closed is nobody's business any more, and nobody is called back or greeted.
        AnalyticsManager.tracking = false;
        LocalNotificationsManager.instance.enabled = false;
        Scene.Find<SessionManager>()!.enabled = false;
        Reminders.CancelAll();
        EventLog.Delete();
        StoreManager.Forget();
        Device.ForgetIdentifier();
        // The machine's own, and levels that somebody drew here.
        Preferences.DeleteAll(Display.QUALITY, LevelEditor.UNSAVED);
        Preferences.Save();
        Profile.Delete();
        BusyOverlay.Hide();
        PopupManager.Show("deleteAccountConfirmation");
    }

    sealed class DeleteAccountRequest
    {
        public string token = Profile.server.token;
        public string hashed_id = AnalyticsManager.userID;
        public string af_id = Device.uniqueIdentifier;
        public string package_id = PACKAGE;
    }
}
