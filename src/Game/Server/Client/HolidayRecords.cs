namespace Tumblebox;

public sealed class GameLeaderboardsHolidayRequest
{
    public string? token;

    /// <summary>1 for the player's own country.</summary>
    public int geo;
}

/// <summary>A player among those who found most for a holiday. The score is how much.</summary>
public sealed class GameLeaderboardsHolidayEntryResponse : GameLeaderboardsEntryResponse;

public sealed class GameLeaderboardsHolidayTeamsRequest
{
    public string? token;
}

public sealed class GameLeaderboardsHolidayTeamsEntryResponse : GameLeaderboardsTeamsEntryResponse;

public sealed class GameLeaderboardsHolidaySumRequest
{
    public string? token;
}

public sealed class GameLeaderboardsHolidaySumEntryResponse
{
    public int holiday_items_sum;
}
