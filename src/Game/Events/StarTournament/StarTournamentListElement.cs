/*
 * Hands its star label to the base row as the label for the score.
 */
namespace Tumblebox;

public sealed class StarTournamentListElement : TournamentListElement
{
    [Part] Label m_starText = null!;

    protected override Label scoreText => m_starText;
}
