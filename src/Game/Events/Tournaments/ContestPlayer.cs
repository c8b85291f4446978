namespace Tumblebox;

/// <summary>Somebody who takes part in a contest. The best comes first, among equals the player.</summary>
public abstract class ContestPlayer(string name, int score, bool isUser) : IComparable<ContestPlayer>
{
    public string name { get; set; } = name;
    public int score { get; } = score;

    /// <summary>Counted from 0.</summary>
    public int rank { get; set; }
    public bool isUser { get; } = isUser;

    /// <summary>
    /// Draws the same opponents for the same player and start of an event, on every run and every device: so they need not be kept. The game's other
    /// choices go on as if nothing had been drawn.
    /// </summary>
    public static T Draw<T>(DateTime start, Func<T> draw)
    {
        if (Profile.server.firstDevice.Length == 0)
            Profile.server.firstDevice = AnalyticsManager.userID;
        var before = Rng.state;
        Rng.Seed((int)start.Ticks ^ (int)(start.Ticks >> 32) ^ Utils.GetStableHash(Profile.server.firstDevice));
        try
        {
            return draw();
        }
        finally
        {
            Rng.state = before;
        }
    }

    public int CompareTo(ContestPlayer? other)
    {
        if (other == null)
            return 1;
        if (score != other.score)
            return other.score.CompareTo(score);
        return isUser != other.isUser ? other.isUser.CompareTo(isUser) : string.Compare(name, other.name, StringComparison.CurrentCulture);
    }
}
