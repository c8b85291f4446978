namespace Tumblebox;

/// <summary>Home's way to the star tournament.</summary>
[NotRunning]
public sealed class StarTournamentButton : HomePanelButtonBase
{
    public override EButtonsPriority priority => EButtonsPriority.STAR_TOURNAMENT;
    protected override string resultKey => "stars";
}
