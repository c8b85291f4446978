namespace Tumblebox;

public sealed class GameLeaderboardsHolidayRequest
{
    public string? token;

    /// <summary>1 for the player's own country.</summary>
    public int geo;
}

public sealed class GameLeaderboardsHolidayEntryResponse
{
    public int user_light_id;
    public int score;
    public string? nick;
    public int avatar;
    public bool weekly_pass;
    public int team_id;
    public string? team_name;
    public int team_badge;
}

public sealed class GameLeaderboardsHolidayTeamsRequest
{
    public string? token;
}

public sealed class GameLeaderboardsHolidayTeamsEntryResponse
{
    public int team_score;
    public int team_id;
    public string? team_name;
    public int team_badge;
    public int chest_level;
}

public sealed class GameLeaderboardsHolidaySumRequest
{
    public string? token;
}

public sealed class GameLeaderboardsHolidaySumEntryResponse
{
    public int holiday_items_sum;
}
