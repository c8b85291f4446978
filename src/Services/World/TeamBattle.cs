using static Tumblebox.Services.WorldTime;

namespace Tumblebox.Services;

/// <summary>Who meets whom: 20 teams of like strength, differently mixed each week.</summary>
sealed class TeamBattle
{
    const int TEAMS = 20;

    readonly WorldTeam[] m_byStrength;

    public TeamBattle(IEnumerable<WorldTeam> teams) => m_byStrength = [.. teams.OrderBy(team => team.strength)];

    /// <summary>Players' own teams take the place of one that is as strong.</summary>
    public IEnumerable<WorldTeam> GetTeams(WorldTeam team, TeamEvent battle)
    {
        var own = Array.FindIndex(m_byStrength, other => other.id == team.id);
        if (own < 0)
            own = Math.Min(m_byStrength.Length - 1, m_byStrength.Count(other => other.strength < team.strength));
        var shift = Dice.Below(TEAMS, GetWeek(battle.start), 51);
        var first = Math.Clamp(((own + shift) / TEAMS * TEAMS) - shift, 0, m_byStrength.Length - TEAMS);
        return m_byStrength.Skip(first).Take(TEAMS).Select((other, i) => first + i == own ? team : other);
    }

    public int GetRank(WorldTeam team, TeamEvent battle, long time)
    {
        var own = battle.GetScore(team, time);
        return 1 + GetTeams(team, battle).Count(other => other != team && battle.GetScore(other, time) > own);
    }
}
