namespace Tumblebox;

/// <summary>A team among the best, with the medals of all its members.</summary>
public class GameLeaderboardsTeamsEntryResponse
{
    public int team_id;
    public string team_name = "";
    public int team_badge;
    public int team_score;
    public int chest_level;
}
