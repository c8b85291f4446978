namespace Tumblebox;

/// <summary>Counts levels and stars, and notes which achievements they complete.</summary>
public sealed class AchievementsManager : ManagerBase
{
    const string PATH = "JSON/Achievements.json";

    public static AchievementsManager instance => Current<AchievementsManager>();

    public static bool isUnlocked => Config.GetValue("achievements.enabled", false);

    /// <summary>In the order of their table.</summary>
    public Dictionary<Achievement.Type, List<Achievement>> achievementsByType { get; private set; } = [];

    public override void Init()
    {
        Load();
        Level.OnVictory += OnLevelVictory;
        m_initialized = true;
    }

    public void Load() => achievementsByType = JSONUtils.LoadResource(PATH)["achievements"].Select(static entry => new Achievement(entry))
        .GroupBy(static achievement => achievement.type).ToDictionary(static group => group.Key, static group => group.ToList());

    /// <summary>Completes what is due.</summary>
    /// <param name="typesToRefresh">All when null.</param>
    public void RefreshAchievements(params Achievement.Type[]? typesToRefresh)
    {
        if (!isUnlocked)
            return;
        foreach (var (type, achievements) in achievementsByType)
        {
            if (typesToRefresh == null || typesToRefresh.Contains(type))
                achievements.ForEach(static achievement => achievement.RefreshValue());
        }
    }

    /// <summary>Also those that the table doesn't have any more.</summary>
    public List<string> GetAllCompleted() => [.. achievementsByType.Keys.SelectMany(static type => Achievement.GetAchievementEntry(type)!.completedIDs)];

    void OnLevelVictory(Level level)
    {
        if (!isUnlocked)
            return;
        Profile.achievements.levels.count++;
        Profile.achievements.stars.count += level.stats.starsAwarded;
        Profile.Save();
        RefreshAchievements(Achievement.Type.LEVELS, Achievement.Type.STARS);
    }
}
