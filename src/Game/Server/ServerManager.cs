namespace Tumblebox;

/// <summary>Talks to the game's server.</summary>
[NotRunning]
public sealed class ServerManager : ManagerBase
{
    public const int ACCEPTED = 202;
    public const int INAPPROPRIATE_NICKNAME = 231;

    public override void Init() { }

    public static void SendData(int level, int score, int stars, bool is_chest, bool is_battle, bool is_community) { }

    /// <param name="cb">Hears the server's answer: whether others may see the name.</param>
    public static void UpdateNickName(string nickName, Action<int> cb) => cb(ACCEPTED);

    public static bool IsNullEmptyOrNullText(string? text) => string.IsNullOrEmpty(text) || text == "null";
}
