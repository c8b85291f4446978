using System.Globalization;
using static Tumblebox.Services.WorldTime;

namespace Tumblebox.Services;

public static partial class GameServer
{
    const int MOST_RANKED = 200;
    const int MOST_RANKED_TEAMS = 100;
    const int SEASONS_OF_FAME = 8;
    const int PLACES_OF_FAME = 3;
    const int MOST_KEPT_RANKINGS = 40;

    /// <summary>Things of the holiday that the simulated players find in each level.</summary>
    const int ITEMS = 3;

    /// <summary>Of the simulated players: the same for everybody, and kept for the minute.</summary>
    static Dictionary<(long from, long to, string country), List<(WorldPlayer player, WorldTeam? team, int wins)>>? m_bestPlayers;
    static Dictionary<(long from, long to), List<(WorldTeam team, int wins)>>? m_bestTeams;

    static Reply TakeMedals(Visit visit)
    {
        var season = visit.body["season"].asString;
        if (!DateTime.TryParseExact(season, "MMddyyyy", CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var start))
            return BAD_REQUEST;
        visit.player.SetMedals(From(start), Math.Max(0, visit.body["total"].asInt));
        return OK;
    }

    static Reply RankPlayers(Visit visit)
    {
        var (body, player, now) = visit;
        var season = GetSeasonStart(now);
        var (from, to) = body["last_season"].asInt == 1 ? (GetSeasonStart(season - 1), season - 1) : (season, now / MINUTE * MINUTE);
        var country = body["geo"].asInt == 1 ? GetCountry(player) : "";
        return JsonNode.NewArray(Rank(player, player.GetMedals(from), from, to, country).Take(MOST_RANKED).Select(static row => Describe(row, true)));
    }

    static Reply RankTeams(Visit visit)
    {
        var season = GetSeasonStart(visit.now);
        var (from, to) = visit.body["last_season"].asInt == 1 ? (GetSeasonStart(season - 1), season - 1) : (season, visit.now / MINUTE * MINUTE);
        return RankTeams(visit.player, visit.player.GetMedals(from), from, to, 1);
    }

    static Reply ShowHallOfFame(Visit visit)
    {
        var seasons = JsonNode.NewArray();
        var end = GetSeasonStart(visit.now);
        for (var i = 0; i < SEASONS_OF_FAME && end > World.BEGINNING + (52 * WEEK); i++)
        {
            var start = GetSeasonStart(end - 1);
            var season = JsonNode.NewObject();
            season["datadate"] = int.Parse($"{ToDate(start):MMddyyyy}");
            season["leaders"] = JsonNode.NewArray(Rank(visit.player, visit.player.GetMedals(start), start, end - 1, "").Take(PLACES_OF_FAME).Select(static row => Describe(row, true)));
            seasons.Add(season);
            end = start;
        }
        return seasons;
    }

    static Reply RankCollectors(Visit visit)
    {
        var (from, to) = GetHoliday(visit.now);
        var country = visit.body["geo"].asInt == 1 ? GetCountry(visit.player) : "";
        return JsonNode.NewArray(Rank(visit.player, visit.player.GetItems(from, visit.now), from, to / MINUTE * MINUTE, country, ITEMS).Take(MOST_RANKED).Select(static row => Describe(row, false)));
    }

    static Reply RankCollectingTeams(Visit visit)
    {
        var (from, to) = GetHoliday(visit.now);
        return RankTeams(visit.player, visit.player.GetItems(from, visit.now), from, to / MINUTE * MINUTE, ITEMS);
    }

    /// <summary>The best of all, or of a country, the real player among them.</summary>
    /// <param name="score">The real player's own.</param>
    /// <param name="factor">What each win of the others counts.</param>
    static IEnumerable<(int id, string nick, int level, WorldTeam? team, int score)> Rank(ServerPlayer player, int score, long from, long to, string country, int factor = 1)
    {
        m_bestPlayers ??= [];
        if (m_bestPlayers.Count > MOST_KEPT_RANKINGS)
            m_bestPlayers.Clear();
        if (!m_bestPlayers.TryGetValue((from, to, country), out var best))
            m_bestPlayers[(from, to, country)] = best = country.Length == 0 ? world.ranking.GetBest(MOST_RANKED, from, to, null) : RankCountry(new(country), from, to);
        var language = country.Length == 0 ? 0 : new WorldCountry(country).language;
        var own = GetOwnTeam(player);
        return best.Select(one => (one.player.id, nick: one.team == null ? world.names.GetNick(one.player, language) : world.names.GetNick(one.player, one.team.id == own?.id ? own : one.team), level: one.player.GetLevel(to), one.team, score: one.wins * factor))
            .Append((player.id, player.nick, player.level, own, score)).Where(static row => row.score > 0).OrderByDescending(static row => row.score);
    }

    static List<(WorldPlayer player, WorldTeam? team, int wins)> RankCountry(WorldCountry country, long from, long to) =>
    [
        .. world.ranking.GetBest(MOST_RANKED, from, to, country.IsHomeOf)
            .Concat(country.GetLoners(to).Select(player => (player, team: (WorldTeam?)null, wins: player.GetWinsBetween(from, to))))
            .OrderByDescending(static one => one.wins).Take(MOST_RANKED),
    ];

    static JsonNode RankTeams(ServerPlayer player, int score, long from, long to, int factor)
    {
        m_bestTeams ??= [];
        if (m_bestTeams.Count > MOST_KEPT_RANKINGS)
            m_bestTeams.Clear();
        if (!m_bestTeams.TryGetValue((from, to), out var best))
            m_bestTeams[(from, to)] = best = world.ranking.GetBestTeams(MOST_RANKED_TEAMS, from, to);
        var rows = best.Select(one => (one.team, score: one.wins * factor));
        if (GetOwnTeam(player) is { } own)
            rows = rows.Where(one => one.team.id != own.id).Append((own, score + factor * own.GetMembers(to).Sum(member => member.GetWinsBetween(from, to))));
        return JsonNode.NewArray(rows.OrderByDescending(static one => one.score).Take(MOST_RANKED_TEAMS).Select(one =>
        {
            var row = DescribeTeam(one.team);
            row["team_score"] = one.score;
            row["chest_level"] = GetLeague(one.team);
            return row;
        }));
    }

    static JsonNode DescribeTeam(WorldTeam? team)
    {
        var row = JsonNode.NewObject();
        row["team_id"] = team?.id ?? 0;
        row["team_name"] = team == null ? "" : world.names.GetName(team);
        row["team_badge"] = team?.badge ?? 0;
        return row;
    }

    static JsonNode Describe((int id, string nick, int level, WorldTeam? team, int score) player, bool isSeason)
    {
        var row = DescribeTeam(player.team);
        row["user_light_id"] = player.id;
        row["nick"] = player.nick;
        if (isSeason)
        {
            row["lvl"] = player.level;
            row["trophies"] = player.score;
        }
        row["score"] = player.score;
        row["avatar"] = 0;
        row["weekly_pass"] = false;
        return row;
    }

    /// <summary>Where nothing is said, it is where the question comes from; if nobody knows that either, where most people speak as the player does.</summary>
    static string GetCountry(ServerPlayer player) =>
        player.country.Length == 2 ? player.country : ServiceSettings.country is { Length: 2 } here ? here : WorldCountry.GetHome(World.GetLanguage(Device.language));
}
