namespace Tumblebox;

/// <summary>A team as lists show it.</summary>
public sealed class SearchTeamEntryResponse
{
    public int owner_light_id;
    public int team_id;
    public string team_name = "";
    public int badge;
    public int required_level;
    public string created = "";
    public int members_max;
    public int members_total;
    public string team_type = "";
    public int required_league;
    public int chest_level;
}
