namespace Tumblebox;

/// <summary>Asks now and then for a visit to the game's page.</summary>
[NotRunning]
public sealed class FacebookLikeUsManager : ManagerBase
{
    public override void Init() { }

    public static bool HandleLikeUsPrompt() => false;
    public static bool IsGoingToShowPopup() => false;
}
