namespace Tumblebox;

/// <summary>A row of a tournament's standings.</summary>
public sealed class StarTournamentPlayer(string name, int score, bool isUser = false) : ContestPlayer(name, score, isUser)
{
    /// <summary>Null for a place that wins nothing.</summary>
    public Reward[]? rewards { get; set; }
}
