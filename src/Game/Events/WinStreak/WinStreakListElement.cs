namespace Tumblebox;

public sealed class WinStreakListElement : TournamentListElement
{
    [Part] Label m_winStreakText = null!;

    protected override Label scoreText => m_winStreakText;
}
