namespace Tumblebox;

/// <summary>A player among the best.</summary>
public class GameLeaderboardsEntryResponse
{
    /// <summary>0 without a team.</summary>
    public int team_id;
    public string team_name = "";
    public int team_badge;
    public int user_light_id;
    public string nick = "";
    public int lvl;
    public int trophies;

    /// <summary>The medals that the row shows.</summary>
    public int score;
    public int avatar;
    public bool weekly_pass;
}
