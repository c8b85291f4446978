namespace Tumblebox;

/// <summary>Home's way to the pearls.</summary>
[NotRunning]
public sealed class PearlChallengeButton : HomePanelButtonBase
{
    public override EButtonsPriority priority => EButtonsPriority.PEARL_CHALLENGE;
    protected override string resultKey => "pearls";
}
