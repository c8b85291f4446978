namespace Tumblebox;

/// <summary>What all players have collected together.</summary>
[NotRunning]
public sealed class CommunityCollectionScreen : Screen
{
    public static bool cameFromHomePanel { get; set; }
}
