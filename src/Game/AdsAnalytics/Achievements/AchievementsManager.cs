namespace Tumblebox;

/// <summary>Tells the advertising network how far the player has come.</summary>
[NotRunning]
public sealed class AchievementsManager : ManagerBase
{
    public override void Init() { }
    public static IReadOnlyList<string> GetAllCompleted() => [];
    public static void RefreshAchievements() { }
}
