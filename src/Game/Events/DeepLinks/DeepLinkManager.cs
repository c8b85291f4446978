namespace Tumblebox;

/// <summary>Keeps the link that opened the game.</summary>
[NotRunning]
public sealed class DeepLinkManager : ManagerBase
{
    /// <summary>The game was opened by a link, or one has come since.</summary>
    public static event Action<string> OnLinkReceived { add { } remove { } }

    public static string url => "";

    public override void Init() { }
}
