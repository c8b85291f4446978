namespace Tumblebox;

// The opponents are never kept: the same race and player always give the same ones, with the same wins at the same time.
public sealed partial class NoLossRaceManager
{
    const int NUM_OF_BOTS = 4;

    /// <summary>The first tiers begin more slowly.</summary>
    const int CALM_TIERS = 2;
    const float CALM_DELAY = 0.05f;

    static readonly TimeSpan RANK_CALCULATION_INTERVAL = TimeSpan.FromSeconds(30);

    static NoLoseRaceTierData[]? m_botsByTierData;
    static NoLossRaceBot[]? m_bots;
    static DateTime m_firstBotFinishTime;
    static DateTime m_lastRankCalculation;
    static int m_cachedUserRank;

    static NoLoseRaceTierData[] tiers => m_botsByTierData ?? [];
    static NoLossRaceBot[] bots => m_bots ?? [];

    /// <summary>The player first, then the opponents, always in the same order; none while nobody knows the time.</summary>
    public static NoLossRacePlayer[] GetPlayers()
    {
        if (!OnlineTimeManager.ready)
            return [];
        var name = StringManager.GetString("noLossRaceEventScreenUserName") ?? "";
        var now = OnlineTimeManager.utcNow;
        var time = race.raceFinishedTime != default ? race.raceFinishedTime : now < GetLostTime() ? now : GetLostTime();
        NoLossRacePlayer[] players =
        [
            new(name, TeamsManager.myTeamDetails.badge, race.consecutiveWins, TeamsManager.teamId != 0, isUser: true),
            .. bots.Select((bot, i) => new NoLossRacePlayer(bot.name, bot.badge,
                race.finalResults.Count > i + 1 ? race.finalResults[i + 1] : bot.GetScore(race.startTime, time), bot.inTeam)),
        ];
        foreach (var (rank, player) in players.Order().Index())
            player.rank = rank;
        return players;
    }

    /// <param name="force">Also when it was worked out less than half a minute ago.</param>
    /// <returns>The player's place, counted from 0; -1 while nobody knows the time.</returns>
    public static int GetUserRank(bool force)
    {
        if (status != Status.ACTIVE)
            return status == Status.OVER ? race.finalRank : 0;
        if (force || TimeUtils.HasPassed(RANK_CALCULATION_INTERVAL, m_lastRankCalculation))
        {
            m_lastRankCalculation = Clock.utcNow;
            m_cachedUserRank = GetPlayers() is [var player, ..] ? player.rank : -1;
        }
        return m_cachedUserRank;
    }

    static void LoadTiers()
    {
        try
        {
            m_botsByTierData = [.. JSONUtils.LoadResource(PATH)["tierData"].Select(static json => new NoLoseRaceTierData(json))];
        }
        catch (Exception error)
        {
            Log.Error($"[NoLossRaceManager] {PATH}: {error.Message}");
        }
    }

    static void CalculateBots()
    {
        m_bots = ContestPlayer.Draw(race.startTime, DrawBots);
        m_firstBotFinishTime = race.startTime.AddMinutes(m_bots.Min(static bot => bot.GetFinalDuration()));
    }

    /// <summary>What is drawn, and in which order, decides who the opponents of a running race are.</summary>
    static NoLossRaceBot[] DrawBots()
    {
        var tier = Math.Clamp(race.tieridx, 0, tiers.Length - 1);
        var data = tiers[tier];
        var pace = Math.Clamp(Config.GetValue($"noLossRace.botsDurationMultiplierTier{race.tieridx + 1}", 1f), 0.1f, 100);
        var names = NoLossRaceBotsData.BOT_NAMES;
        var drawn = new NoLossRaceBot[NUM_OF_BOTS];
        for (var i = 0; i < drawn.Length; i++)
        {
            var inTeam = Rng.Range(1, 100) > 5;
            var badge = Rng.Range(1, TeamBadgeElement.MAX_BADGES);
            var kind = DrawKind(data.botHardnessProbability, static _ => true);
            var rate = Rng.Range(GetRate(data.minRateByHardness, kind), GetRate(data.maxRateByHardness, kind));
            var delay = Rng.Range(0.01f, 0.03f);
            var duration = pace * rate * race.target;
            var startInterval = TimeSpan.FromMinutes((tier < CALM_TIERS ? delay + CALM_DELAY : delay) * duration);
            var (alpha, beta) = (Rng.Range(1.5f, 3f), Rng.Range(1.5f, 3f));
            var name = Rng.Range(0, names.Length - 1);
            while (drawn.Take(i).Any(bot => bot.name == names[name]))
                name = (name + 1) % (names.Length - 1);
            drawn[i] = new(names[name], badge, inTeam, race.target, duration, startInterval, kind, alpha, beta);
        }
        for (var losses = Rng.Range(data.minLosses, data.maxLosses + 1); losses > 0; losses--)
        {
            var kind = DrawKind(data.lossProbabilityByHardness, kind => Array.Exists(drawn, bot => bot.hardnessIdx == kind));
            if (Utils.GetRandomElement(Array.FindAll(drawn, bot => bot.hardnessIdx == kind)) is { } loser)
                loser.AddLossPoint(Rng.Range(0, 100));
        }
        Utils.Shuffle(drawn);
        return drawn;
    }

    static int DrawKind(int[] weights, Func<int, bool> isThere) => Utils.GetRandomElementByWeight([.. Enumerable.Range(0, weights.Length)], kind => isThere(kind) ? weights[kind] : 0);

    static float GetRate(float[] rates, int kind) => rates[Math.Min(kind, rates.Length - 1)];
}
