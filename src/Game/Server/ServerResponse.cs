namespace Tumblebox;

/// <summary>What the player hears when the server, or the way there, made a mess of it.</summary>
static class ServerResponse
{
    public static void ShowOops()
    {
        if (Device.isOnline)
            Show("serverTitleMessageOops", "serverBodyMessageOops");
        else
            Show("deleteAccountConnectionTitle", "DownloadAssetsPopupOffline");
    }

    /// <summary>With an "OK" below it.</summary>
    public static void Show(string titleID, string bodyID) => PopupManager.Show("serverResponse", null, new()
    {
        ["title"] = StringManager.GetString(titleID),
        ["body"] = StringManager.GetString(bodyID),
        ["confirm"] = StringManager.GetString("teamsMessageOK"),
        ["cancel"] = "",
    });
}
