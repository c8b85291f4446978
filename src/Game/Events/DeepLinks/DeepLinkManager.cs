namespace Tumblebox;

/// <summary>Keeps the link that opened the game.</summary>
[NotRunning]
public sealed class DeepLinkManager : ManagerBase
{
    public static string url => "";

    public override void Init() { }
}
