namespace Tumblebox;

/// <summary>The gift for players who were away for long.</summary>
public sealed class DebugWelcomeBackPopup : DebugPopupBase
{
    public override string title => "Welcome Back";

    static DateTime lastSeen
    {
        get => WelcomeBackRewardManager.cheatPreviousSessionEnd;
        set => WelcomeBackRewardManager.cheatPreviousSessionEnd = value > OnlineTimeManager.utcNow ? OnlineTimeManager.utcNow : value;
    }

    public override void CreateControls(Transform parent)
    {
        DebugDateTimeControl.Create(parent, "Previous Session End", static () => lastSeen, static date => lastSeen = date);
        DebugSpacerControl.Create(parent);
        DebugLabelControl.Create(parent, "Days Ago", static () => lastSeen == default ? "-" : ((int)(OnlineTimeManager.utcNow - lastSeen).TotalDays).ToString(), true, true);
    }
}
