namespace Tumblebox;

/// <summary>A row of a tournament's standings.</summary>
public sealed class StarTournamentPlayer(string name, int score, bool isUser = false) : IComparable<StarTournamentPlayer>
{
    public string name { get; set; } = name;
    public int score { get; } = score;

    /// <summary>Counted from 0.</summary>
    public int rank { get; set; }

    /// <summary>Null for a place that wins nothing.</summary>
    public Reward[]? rewards { get; set; }
    public bool isUser { get; } = isUser;

    /// <summary>Best first; among equals the player.</summary>
    public int CompareTo(StarTournamentPlayer? other)
    {
        if (other == null)
            return 1;
        if (score != other.score)
            return other.score.CompareTo(score);
        return isUser != other.isUser ? other.isUser.CompareTo(isUser) : string.Compare(name, other.name, StringComparison.CurrentCulture);
    }
}
