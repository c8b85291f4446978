namespace Tumblebox.Workshop;

/// <summary>
/// Somebody who lives with the real game for days on end: sits down to it at noon and in the evening, taps through home, popups and events, buys what
/// helps, and wins and loses by the time that levels take. Only the heaps are small, and nobody is taught anything.
/// </summary>
sealed partial class Life
{
    /// <summary>Between two looks at the screen.</summary>
    const double GLANCE = 0.4;

    /// <summary>Whoever sees the same for so many of them leaves it, and the diary says where.</summary>
    const int PATIENCE = 60;

    /// <summary>Nobody goes round in circles for longer.</summary>
    const double MOST_HOURS_LATE = 1;

    static readonly double[] SITTINGS = [12.5, 19.5];

    static readonly (string key, JsonNode value)[] CONFIG =
    [
        ("tutorials.inGameEnabled", false), ("tutorials.metagameEnabled", false), ("tutorials.injectionEnabled", false),
        ("ads.interstitials.minimumLevel", int.MaxValue),
    ];

    readonly Habits m_habits;
    readonly LifePlan m_plan;
    readonly LevelTimes m_times = new();
    readonly Diary m_diary = new();
    readonly Random m_random;
    readonly HeadlessHost m_host;
    Level m_level = null!;
    bool m_isOutOfLives;

    public Life(Habits habits, LifePlan plan)
    {
        (m_habits, m_plan, m_random) = (habits, plan, new(plan.seed));
        // Pictures matter to nobody here: few of them, and a life is soon over.
        m_host = new() { seed = plan.seed, frameTime = 0.2, dataFolder = Directory.CreateTempSubdirectory("tumblebox-life").FullName };
        m_times.WriteSmallLevels(m_host.dataFolder);
    }

    public Diary Live()
    {
        for (var day = 0; day < m_plan.days; day++)
        {
            m_looked.Clear();
            foreach (var (sitting, hour) in SITTINGS.Index())
            {
                var begin = m_plan.from.AddDays(day).AddHours(hour + m_random.NextDouble() - 0.5);
                // From noon until the evening the game stays open.
                if (sitting == 0)
                    Start(begin, isNew: day == 0);
                else
                    Wait((begin - Clock.utcNow).TotalSeconds);
                Sit(begin.AddMinutes(m_plan.minutes / SITTINGS.Length));
                m_diary.EndSitting(m_isOutOfLives);
            }
            m_diary.EndDay();
            m_diary.troubles.AddRange(m_host.errors);
            Profile.Save();
            m_host.RunFrames(3);
        }
        Directory.Delete(m_host.dataFolder!, true);
        return m_diary;
    }

    void Start(DateTime time, bool isNew)
    {
        m_host.clock = time;
        m_host.Start(GameStart.Run);
        if (!m_host.RunUntil(static () => Scene.Find<Loader>() == null && Scene.Find<Level>(inactive: true) != null))
            throw new InvalidOperationException("The game doesn't start.");
        // The files are read anew when the player turns out to be of another kind.
        Config.OnLoaded += SetConfig;
        SetConfig();
        m_host.RunUntil(static () => OnlineTimeManager.ready, 5);
        m_diary.Open();
        m_level = Scene.Find<Level>(inactive: true)!;
        if (isNew)
        {
            // The very first level is a lesson.
            Profile.progress.level = 1;
            Profile.server.nickname = "Robin";
        }
        else if (TeamsManager.teamId == 0 && Profile.progress.level + 1 >= Config.GetValue("teams.minimumLevel", 0))
        {
            TeamsManager.SearchTeamList(static teams => TeamsManager.JoinTeam(static _ => { }, teams![0].team_id), 0);
        }
        ScreenManager.SetScreen("mainScreen", resetNavigation: true);
    }

    void SetConfig()
    {
        foreach (var (key, value) in CONFIG.Concat(m_plan.config))
            Config.SetRawEntry(key, value);
    }

    void Sit(DateTime end)
    {
        m_isOutOfLives = false;
        var (place, glances) = ("", 0);
        while (!m_isOutOfLives && (Clock.utcNow < end || ScreenManager.currentScreenName != "mainScreen"))
        {
            if (Clock.utcNow > end.AddHours(MOST_HOURS_LATE))
            {
                m_diary.troubles.Add($"no way home from {place}");
                return;
            }
            var here = $"{ScreenManager.currentScreenName} {PopupManager.currentPopupName} {Profile.progress.level} {Profile.progress.attempts}";
            glances = here == place ? glances + 1 : 0;
            place = here;
            if (glances > PATIENCE)
            {
                m_diary.troubles.Add($"stuck at {here}");
                PopupManager.Close();
                ScreenManager.SetScreen("mainScreen", resetNavigation: true);
                glances = 0;
            }
            Act(glances);
            m_host.RunSeconds(GLANCE);
        }
    }

    /// <summary>Time that passes without anything to see.</summary>
    void Wait(double seconds)
    {
        Clock.Set(Clock.utcNow.AddSeconds(seconds));
        OnlineTimeManager.Retry();
        m_host.RunUntil(static () => OnlineTimeManager.ready, 3);
    }
}
