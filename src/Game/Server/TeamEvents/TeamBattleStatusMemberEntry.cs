namespace Tumblebox;

/// <summary>A team in a battle.</summary>
public sealed class TeamBattleStatusMemberEntry
{
    public string team_name = "";
    public int team_id;
    public int team_avatar;

    /// <summary>Swords.</summary>
    public int battle_collected;
    public bool is_owner;
    public bool is_my_team;
}
