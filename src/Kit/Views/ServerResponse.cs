namespace Tumblebox;

/// <summary>What the player hears when the server, or the way there, made a mess of it.</summary>
public static class ServerResponse
{
    /// <summary>Why there is no answer: a text of the tables.</summary>
    public static string reasonID => Device.isOnline ? "serverBodyMessageOops" : "DownloadAssetsPopupOffline";

    public static void ShowOops() => Show(Device.isOnline ? "serverTitleMessageOops" : "deleteAccountConnectionTitle", reasonID);

    /// <summary>With an "OK" below it.</summary>
    public static void Show(string titleID, string bodyID) => PopupManager.Show("serverResponse", null, new()
    {
        ["title"] = StringManager.GetString(titleID),
        ["body"] = StringManager.GetString(bodyID),
        ["confirm"] = StringManager.GetString("teamsMessageOK"),
        ["cancel"] = "",
    });
}
