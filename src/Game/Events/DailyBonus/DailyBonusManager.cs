namespace Tumblebox;

/// <summary>A gift for every day on which the player comes back.</summary>
[NotRunning]
public sealed class DailyBonusManager : ManagerBase
{
    public override void Init() { }

    public static void Refresh() { }
    public static bool CanClaim() => false;
    public static Reward[] GetCurrentRewards() => [];
    public static bool HandlePopup() => false;
    public static bool IsGoingToShowPopup() => false;
}
