namespace Tumblebox;

/// <summary>The season's medals and who has most of them.</summary>
[NotRunning]
public sealed class LeaderboardsManager : ManagerBase
{
    public override void Init() { }

    public static void AddMedals(int medals) { }
}
