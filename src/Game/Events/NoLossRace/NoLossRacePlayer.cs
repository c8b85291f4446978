namespace Tumblebox;

/// <summary>Somebody in the race, the player or an opponent.</summary>
/// <param name="score">Wins in a row.</param>
public sealed class NoLossRacePlayer(string name, int badge, int score, bool inTeam, bool isUser = false) : ContestPlayer(name, score, isUser)
{
    /// <summary>The team's.</summary>
    public int badge { get; } = badge;
    public bool inTeam { get; } = inTeam;
}
