namespace Tumblebox.Services;

/// <summary>Who has won most levels between two moments. It begins with those who can, and ends when nobody else could be among the best.</summary>
sealed class WorldRanking
{
    /// <summary>For one that is shown so many must be asked: chance can't bring a weaker team that far.</summary>
    const double ASKED_FOR_ONE = 1.5;

    readonly (WorldTeam team, int place, double pace)[] m_places;
    readonly WorldTeam[] m_teams;

    public WorldRanking(World world)
    {
        m_places = [.. world.teams
            .SelectMany(static team => Enumerable.Range(0, team.places).Select(place => (team, place, pace: team.GetHighestPace(place))))
            .OrderByDescending(static one => one.pace)];
        m_teams = [.. world.teams.OrderByDescending(static team => Enumerable.Range(0, team.places).Sum(team.GetHighestPace))];
    }

    public List<(WorldTeam team, int wins)> GetBestTeams(int count, long from, long to) =>
    [
        .. m_teams.Take((int)(count * ASKED_FOR_ONE)).Select(team => (team, wins: team.GetMembers(to).Sum(member => member.GetWinsBetween(from, to))))
            .OrderByDescending(static one => one.wins).Take(count),
    ];

    /// <param name="isWanted">Null for everybody.</param>
    public List<(WorldPlayer player, WorldTeam? team, int wins)> GetBest(int count, long from, long to, Func<WorldPlayer, WorldTeam, bool>? isWanted)
    {
        var best = new PriorityQueue<(WorldPlayer player, WorldTeam? team, int wins), int>();
        foreach (var (team, place, pace) in m_places)
        {
            if (best.Count == count && WorldPlayer.GetMostWins(pace, from, to) <= best.Peek().wins)
                break;
            var player = team.GetPlayer(place, to);
            if (to < player.joined || to >= player.left || isWanted?.Invoke(player, team) == false)
                continue;
            var wins = player.GetWinsBetween(from, to);
            if (best.Count < count)
                best.Enqueue((player, team, wins), wins);
            else if (wins > best.Peek().wins)
                best.EnqueueDequeue((player, team, wins), wins);
        }
        return [.. best.UnorderedItems.Select(static one => one.Element).OrderByDescending(static one => one.wins).ThenBy(static one => one.player.id)];
    }
}
