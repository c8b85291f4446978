namespace Tumblebox;

/// <summary>Home's way to the crown tournament.</summary>
public sealed class WinStreakButton : TournamentButton
{
    public override EButtonsPriority priority => EButtonsPriority.WIN_STREAK;
    protected override string resultKey => "winStreakCurrency";
    protected override Tournament tournament => WinStreakManager.tournament;
    protected override string startPopup => "winStreakStarted";
    protected override string titleID => "winStreakTitle";
    protected override string screen => "winStreakScreen";
}
