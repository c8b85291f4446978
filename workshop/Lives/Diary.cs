namespace Tumblebox.Workshop;

/// <summary>What a life comes to, as the game itself reports it.</summary>
sealed class Diary
{
    /// <summary>Whoever wins with less of the time left has had to hurry.</summary>
    const int CLOSE_PERCENT = 15;

    /// <summary>So many levels are easy on purpose.</summary>
    const int EASY_LEVELS = 100;

    /// <summary>The days after which it looks what the player has.</summary>
    static readonly int[] MILESTONES = [1, 7, 14, 30];

    static readonly Level.Badge[] BADGES = [Level.Badge.NONE, Level.Badge.HARD, Level.Badge.EXTREME];

    static readonly string[] BOOSTERS =
        ["hintsReceived", "superHintsReceived", "freezeTimeReceived", "magnetsReceived", "superlightningReceived", "extraTimeReceived", "chargedFanReceived"];

    readonly List<(int level, int coins, int boosters, string group)> m_days = [];

    /// <summary>For each level that was won how hard it was, and whether it took a single attempt.</summary>
    readonly List<(Level.Badge badge, bool isAtOnce, bool isClose)> m_wins = [];
    readonly SortedDictionary<string, (int times, int coins, int boosters, int day)> m_prizes = new(StringComparer.Ordinal);
    readonly Dictionary<string, int> m_revivals = [];

    /// <summary>How the player came out of each tournament.</summary>
    readonly SortedDictionary<string, List<string>> m_places = new(StringComparer.Ordinal);
    int m_lossesInARow, m_losses, m_longestRow, m_sittingsCut;

    /// <summary>What the game logged as an error, and where its player got stuck.</summary>
    public List<string> troubles { get; } = [];

    static int boosters
    {
        get
        {
            var player = Profile.player;
            return player.hints + player.superHints + player.magnets + player.freezeTime
                + player.chargedFan.count + player.extraTime.count + player.superLightning.count;
        }
    }

    /// <summary>Listens to the game that has just started.</summary>
    public void Open()
    {
        var analytics = Scene.Find<AnalyticsManager>()!;
        new SceneObject("Diary", analytics.transform).Add<Reader>().diary = this;
        // It counted its listeners when it started.
        analytics.Init();
        // They end while the game is closed, and tell so before anybody listens.
        NotePlace("stars", StarTournamentManager.tournament);
        NotePlace("crowns", WinStreakManager.tournament);
    }

    public void EndSitting(bool isOutOfLives) => m_sittingsCut += isOutOfLives ? 1 : 0;

    public void EndDay() => m_days.Add((Profile.progress.level + 1, Profile.player.coins, boosters, $"{Profile.segmentation.skillSegment}"[^1..]));

    /// <summary>The rows of the table.</summary>
    public IEnumerable<(string name, string value)> Sum()
    {
        var milestones = MILESTONES.Where(day => day <= m_days.Count).ToList();
        yield return ("levels a day", $"{m_wins.Count / m_days.Count}");
        yield return ($"after {string.Join(' ', milestones)} days: level", Tell(static day => day.level));
        yield return ("  coins", Tell(static day => day.coins));
        yield return ("  boosters", Tell(static day => day.boosters));
        yield return ("  skill group", Tell(static day => day.group));
        yield return ("% won at once: normal, hard, very hard", string.Join(' ', BADGES.Select(badge => Percent(m_wins.Where(win => win.badge == badge), static win => win.isAtOnce))));
        yield return ($"% won in the last {CLOSE_PERCENT} %: in all, up to level {EASY_LEVELS}",
            $"{Percent(m_wins, static win => win.isClose)} {Percent(m_wins.Take(EASY_LEVELS), static win => win.isClose)}");
        yield return ("lost, and in a row at most", $"{m_losses} {m_longestRow}");
        yield return ("went on for coins, for a video", $"{m_revivals.GetValueOrDefault("Purchase")} {m_revivals.GetValueOrDefault("RewardedVideo")}");
        yield return ("sittings that ended without lives", $"{m_sittingsCut}");
        foreach (var (name, places) in m_places)
            yield return ($"{name}: places and points", string.Join(' ', places));
        foreach (var (source, (times, coins, boosters, day)) in m_prizes)
            yield return (source, $"{times}x {coins}+{boosters}, day {day}");
        foreach (var trouble in troubles.CountBy(static trouble => trouble))
            yield return (trouble.Key.ReplaceLineEndings(" "), $"{trouble.Value}x");

        string Tell(Func<(int level, int coins, int boosters, string group), object> find) => string.Join(' ', milestones.Select(day => find(m_days[day - 1])));
        static int Percent<T>(IEnumerable<T> all, Func<T, bool> isSo) => all.Any() ? (int)Math.Round(100 * all.Average(one => isSo(one) ? 1.0 : 0)) : 0;
    }

    void NoteEnd(Dictionary<string, object?> report)
    {
        if (report["levelResult"] is not "victory")
        {
            m_losses++;
            m_longestRow = Math.Max(m_longestRow, ++m_lossesInARow);
            return;
        }
        var isAtOnce = m_lossesInARow == 0 && report["levelTimeUps"] is 0;
        m_wins.Add(((Level.Badge)(int)report["levelBadge"]!, isAtOnce, (int)report["levelScore"]! < CLOSE_PERCENT));
        m_lossesInARow = 0;
    }

    void NotePlace(string name, Tournament tournament)
    {
        if (tournament.status != TournamentManager.Status.OVER)
            return;
        m_places.TryAdd(name, []);
        m_places[name].Add($"{tournament.record.finalRank + 1}({tournament.record.finalPoints})");
    }

    void NotePrize(Dictionary<string, object?> report)
    {
        var source = (string)report["rewardSource"]!;
        var (times, coins, boosters, day) = m_prizes.GetValueOrDefault(source, (0, 0, 0, m_days.Count + 1));
        m_prizes[source] = (times + 1, coins + (int)report["coinsReceived"]!, boosters + BOOSTERS.Sum(key => (int)report[key]!), day);
    }

    sealed class Reader : AnalyticsLoggerBase
    {
        public Diary diary { get; set; } = null!;

        public override void ReportEvent(string userID, string sessionID, DateTime timestamp, string eventID, Dictionary<string, object?>? parameters)
        {
            switch (eventID)
            {
                case "levelEnded":
                    diary.NoteEnd(parameters!);
                    break;
                case "levelOutOfTime" when parameters!["levelOutOfTimeResult"] is string how:
                    diary.m_revivals[how] = diary.m_revivals.GetValueOrDefault(how) + 1;
                    break;
                case "rewardReceived":
                    diary.NotePrize(parameters!);
                    break;
            }
        }
    }
}
