namespace Tumblebox;

/// <summary>Home's way to the no-loss race.</summary>
[NotRunning]
public sealed class NoLossRaceButton : HomePanelButtonBase
{
    public override EButtonsPriority priority => EButtonsPriority.NO_LOSS_RACE;
    protected override string resultKey => "noLossItem";
}
