/*
 * Loads the achievements table into lists by type and listens for won levels. A win raises the
 * counters in the profile, then lets the achievements of both types check themselves against them.
 * Loading happens even while the feature is switched off, but counting and completing do not.
 */
namespace Tumblebox;

/// <summary>Counts levels and stars, and notes which achievements they complete.</summary>
public sealed class AchievementsManager : ManagerBase
{
    const string PATH = "JSON/Achievements.json";

    static Dictionary<Achievement.Type, List<Achievement>>? m_achievementsByType;

    public static AchievementsManager instance => Current<AchievementsManager>();

    /// <summary>In the order of their table.</summary>
    public static Dictionary<Achievement.Type, List<Achievement>> achievementsByType => m_achievementsByType ??= [];

    public static bool isUnlocked => Config.GetValue("achievements.enabled", false);

    public override void Init()
    {
        Load();
        Level.OnVictory += OnLevelVictory;
        m_initialized = true;
    }

    /// <summary>Up to the first that makes no sense.</summary>
    public static void Load()
    {
        // Loading again replaces the lists instead of doubling them.
        achievementsByType.Clear();
        foreach (var entry in JSONUtils.LoadResource(PATH)["achievements"])
        {
            // Must come before the constructor, which throws on an unknown type.
            if (!Achievement.IsKnown(entry))
            {
                Log.Warning($"{PATH}: \"{entry["id"].asString}\" is of no type that the game knows.");
                // Ends the loading, not just this entry: if the third of five is unknown, the
                // first two stay and the last two are left out.
                return;
            }
            var achievement = new Achievement(entry);
            // A type gets its list with its first entry, so one without entries has no key.
            if (!achievementsByType.TryGetValue(achievement.type, out var others))
                achievementsByType[achievement.type] = others = [];
            others.Add(achievement);
        }
    }

    /// <summary>Completes what is due.</summary>
    /// <param name="typesToRefresh">All when none is named.</param>
    public static void RefreshAchievements(params ReadOnlySpan<Achievement.Type> typesToRefresh)
    {
        if (!isUnlocked)
            return;
        foreach (var (type, achievements) in achievementsByType)
        {
            if (typesToRefresh.IsEmpty || typesToRefresh.Contains(type))
                achievements.ForEach(static achievement => achievement.RefreshValue());
        }
    }

    /// <summary>Also those that the table doesn't have any more.</summary>
    public static List<string> GetAllCompleted() => [.. achievementsByType.Keys.SelectMany(static type => Achievement.GetAchievementEntry(type)!.completedIDs)];

    static void OnLevelVictory(Level level)
    {
        if (!isUnlocked)
            return;
        // Counted before the refresh, which reads these numbers: with a target of 50 and 49 wins
        // so far, this win completes it.
        Profile.achievements.levels.count++;
        Profile.achievements.stars.count += level.stats.starsAwarded;
        // Saved here because the refresh saves only when something is completed.
        Profile.Save();
        RefreshAchievements(Achievement.Type.LEVELS, Achievement.Type.STARS);
    }
}
