namespace Tumblebox;

/// <summary>A season that is over, and who won it.</summary>
public sealed class GameHallOfFameEntryResponse
{
    /// <summary>Its first day, month first: 4012030, 10012029.</summary>
    public int datadate;

    /// <summary>The best first.</summary>
    public GameLeaderboardsEntryResponse[] leaders = [];
}
