namespace Tumblebox;

/// <summary>Somebody who takes part in a contest. The best comes first, among equals the player.</summary>
public abstract class ContestPlayer(string name, int score, bool isUser) : IComparable<ContestPlayer>
{
    public string name { get; set; } = name;
    public int score { get; } = score;

    /// <summary>Counted from 0.</summary>
    public int rank { get; set; }
    public bool isUser { get; } = isUser;

    public int CompareTo(ContestPlayer? other)
    {
        if (other == null)
            return 1;
        if (score != other.score)
            return other.score.CompareTo(score);
        return isUser != other.isUser ? other.isUser.CompareTo(isUser) : string.Compare(name, other.name, StringComparison.CurrentCulture);
    }
}
