namespace Tumblebox;

/// <summary>Home's way to the battle of the teams.</summary>
[NotRunning]
public sealed class TeamBattleButton : HomePanelButtonBase
{
    public override EButtonsPriority priority => EButtonsPriority.TEAM_BATTLE;
    protected override string resultKey => "teamBattleSwords";
}
