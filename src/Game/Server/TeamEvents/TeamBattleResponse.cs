namespace Tumblebox;

/// <summary>The teams that fight each other, as the server tells it.</summary>
public sealed class TeamBattleResponse
{
    public int battle_chest_level;
    public long unix_time;
    public TeamBattleStatusMemberEntry[] teams = [];
}
