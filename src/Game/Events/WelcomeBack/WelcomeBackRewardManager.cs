namespace Tumblebox;

/// <summary>A gift for players who were away for long.</summary>
[NotRunning]
public sealed class WelcomeBackRewardManager : ManagerBase
{
    public static string currentRewardID => "";
    public static DateTime cheatPreviousSessionEnd { get; set; }

    public override void Init() { }

    public static bool Handle() => false;
    public static bool IsGoingToShowPopup() => false;
}
