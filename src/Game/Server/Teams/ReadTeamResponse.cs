namespace Tumblebox;

/// <summary>A team with its members, as the server tells it.</summary>
public sealed class ReadTeamResponse
{
    public int team_id;
    public string team_name = "";
    public int badge;
    public string description = "";

    /// <summary>As players count: the first level is 1.</summary>
    public int required_level;
    public int team_score;
    public int weekly_helps;
    public int members_max;
    public int members_total;
    public int owner_light_id;
    public string team_type = "";
    public int chest_level;
    public int required_league;

    /// <summary>The best first.</summary>
    public TeamMemberEntry[] members = [];

    /// <summary>The minimum date when the server's makes no sense.</summary>
    public DateTime created { get; set; }

    public bool isFull => members_total >= members_max;
}
