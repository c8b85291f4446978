namespace Tumblebox;

/// <summary>Talks to the game's server.</summary>
[NotRunning]
public sealed class ServerManager : ManagerBase
{
    public override void Init() { }

    public static void SendData(int level, int score, int stars, bool is_chest, bool is_battle, bool is_community) { }
    public static bool IsNullEmptyOrNullText(string? text) => string.IsNullOrEmpty(text) || text == "null";
}
