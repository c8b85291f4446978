namespace Tumblebox;

/// <summary>A team's chest with those who fill it, as the server tells it. In a battle it only tells of the members and their swords.</summary>
public sealed class TeamChestResponse
{
    public int team_id;
    public int chest_rank;

    /// <summary>Keys for all three chests together, or <see cref="ServerManager.TEAM_BATTLE_INDICATOR"/>.</summary>
    public long chest_goal;
    public int chest_collected;

    /// <summary>The end, in milliseconds since 1970; 0 for an event that there isn't.</summary>
    public long unix_time;

    /// <summary>By rank.</summary>
    public TeamChestStatusMemberEntry[] members = [];
    public string team_name = "";
    public int team_avatar;

    public bool isBattle => chest_goal == ServerManager.TEAM_BATTLE_INDICATOR;
}
