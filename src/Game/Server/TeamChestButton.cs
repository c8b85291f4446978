namespace Tumblebox;

/// <summary>Home's way to the team's chest.</summary>
[NotRunning]
public sealed class TeamChestButton : HomePanelButtonBase
{
    public override EButtonsPriority priority => EButtonsPriority.TEAM_CHEST;
    protected override string resultKey => "teamChestKeys";
}
