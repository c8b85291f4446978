namespace Tumblebox;

/// <summary>Puts another game between the levels now and then.</summary>
[NotRunning]
public sealed class MiniGamesManager : ManagerBase
{
    public static event Action<MiniGameProperties?> onChanged { add { } remove { } }

    /// <summary>Null when the next level is a regular one.</summary>
    public static MiniGameProperties? currentGame => null;
    public static bool needMapAppearsAnimation { get; set; }

    public override void Init() { }

    public static bool IsActiveOnLevel() => false;
    public static void RefreshCurrentMiniGame() { }
    public static void OnRegularLevelVictory() { }
    public static Reward[]? GetAvailableReward() => null;
    public static bool HandleRewardPopup() => false;
    public static void ResetAvailableReward() { }
}
