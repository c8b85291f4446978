using System.Collections.Immutable;

namespace Tumblebox;

using Status = TournamentManager.Status;

// The opponents are never kept: the same start and player always give the same ones, with the same scores at the same time.
public abstract partial class Tournament
{
    const double MOST_IDLE = 0.15;
    const float LEAST_SHAPE = 1.5f;

    /// <summary>So many of the strongest score from the first moment.</summary>
    const int ALWAYS_AWAKE = 6;

    static readonly TimeSpan RANK_CALCULATION_INTERVAL = TimeSpan.FromSeconds(30);

    /// <summary>How strong each opponent is, in parts of the league's measure for a day. Beyond the last all are like that one.</summary>
    static readonly ImmutableArray<float> BOT_SCRORE_MULTIPLIER_MIN = [2.5f, 1.8f, 1.5f, 1.2f, .. Fade(1)];
    static readonly ImmutableArray<float> BOT_SCRORE_MULTIPLIER_MAX = [3.5f, 2.8f, 2.5f, 1.8f, .. Fade(1.5)];

    StarTournamentBot[] m_bots = [];
    DateTime m_lastRankCalculation;
    int m_cachedUserRank;

    /// <summary>The higher, the more opponents do all at once what others do evenly.</summary>
    protected virtual float mostShape => 5;

    public void CalculateBots() => m_bots = ContestPlayer.Draw(record.startTime, DrawBots);

    /// <summary>Best first; null while nobody knows the time.</summary>
    public StarTournamentPlayer[]? GetPlayers()
    {
        var players = GetStandings();
        foreach (var player in players ?? [])
        {
            if (GetRewardName(player.rank) != null)
                player.rewards = GetReward(player.rank);
        }
        return players;
    }

    /// <param name="force">Also when it was worked out less than half a minute ago.</param>
    /// <returns>The player's place, counted from 0.</returns>
    public int GetUserRank(bool force)
    {
        if (status != Status.ACTIVE)
            return status == Status.OVER ? record.finalRank : 0;
        if (force || TimeUtils.HasPassed(RANK_CALCULATION_INTERVAL, m_lastRankCalculation))
        {
            m_lastRankCalculation = Clock.utcNow;
            m_cachedUserRank = GetUserRankInternal();
        }
        return m_cachedUserRank;
    }

    /// <summary>What the player would win with the present points if all others did what they can.</summary>
    public Reward[] GetPredictedReward() => status == Status.ACTIVE ? GetReward(m_bots.Count(bot => bot.finalScore > record.points)) : [];

    int GetUserRankInternal() => Array.FindIndex(GetStandings() ?? [], static player => player.isUser);

    StarTournamentPlayer[]? GetStandings()
    {
        if (!OnlineTimeManager.ready)
            return null;
        var now = OnlineTimeManager.utcNow;
        var players = new List<StarTournamentPlayer>(m_bots.Length + 1) { new(Profile.server.nickname, record.points, isUser: true) };
        foreach (var bot in m_bots)
        {
            var score = bot.GetScore(record.startTime, record.endTime, now, record.playerJoinTime);
            if (score > 0)
                players.Add(new(bot.name, score));
        }
        players.Sort();
        for (var i = 0; i < players.Count; i++)
            players[i].rank = i;
        return [.. players];
    }

    void Join()
    {
        var (start, end, now) = (record.startTime, record.endTime, OnlineTimeManager.utcNow);
        record.playerJoinTime = now;
        record.firstRankBotFinalPoints = m_bots.MaxBy(static bot => bot.finalScore)!.GetScore(start, end, end, now);
        record.userJoinTimeGroup = (int)Math.Round(3 * StarTournamentBot.MultiplierToFinalScore(start, end, now));
    }

    /// <summary>What is drawn, and in which order, decides who the opponents of a running tournament are.</summary>
    StarTournamentBot[] DrawBots()
    {
        var bots = new StarTournamentBot[Math.Clamp(Config.GetValue($"{key}.botCount", 0), 1, StarTournamentManager.BOT_NAMES.Length)];
        var hours = (record.endTime - record.startTime).TotalHours;
        var leagueStars = Config.GetValue($"{key}.leagueStars{Math.Clamp(record.league, 0, MAX_LEAGUES - 1) + 1}", 0);
        var names = StarTournamentManager.GetBotNames(bots.Length);
        for (var i = 0; i < bots.Length; i++)
        {
            var strength = Math.Min(i, BOT_SCRORE_MULTIPLIER_MIN.Length - 1);
            var finalScore = (float)hours / 24 * (Rng.Range(BOT_SCRORE_MULTIPLIER_MIN[strength], BOT_SCRORE_MULTIPLIER_MAX[strength]) * leagueStars);
            var startInterval = TimeSpan.FromHours(hours * Rng.Range(0, (float)MOST_IDLE));
            var endInterval = TimeSpan.FromHours(hours * Rng.Range(0, (float)MOST_IDLE));
            bots[i] = new(names[i], Math.Max(1, (int)MathF.Round(finalScore)), i < ALWAYS_AWAKE ? TimeSpan.Zero : startInterval, endInterval,
                Rng.Range(LEAST_SHAPE, mostShape), Rng.Range(LEAST_SHAPE, mostShape));
        }
        Utils.Shuffle(bots);
        return bots;
    }

    static IEnumerable<float> Fade(double first) => Enumerable.Range(0, 46).Select(i => (float)Math.Round(first * Math.Pow(0.92, i), 5));
}
