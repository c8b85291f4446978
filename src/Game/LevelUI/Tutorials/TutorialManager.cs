namespace Tumblebox;

/// <summary>Knows all lessons: which level gives which, and which of them a player has missed.</summary>
public sealed class TutorialManager : ManagerBase
{
    const string PATH = "JSON/Tutorials.json";

    public static TutorialManager instance => Current<TutorialManager>();

    /// <summary>The lessons, in the order in which they are given: first all of those in levels.</summary>
    public static TutorialProperties[] properties { get => field ?? []; private set; }

    static Dictionary<string, TutorialProperties> propertiesById => field ??= [];

    public override void Init()
    {
        try
        {
            TutorialProperties[] read = [.. JSONUtils.LoadResource(PATH)["tutorials"].Select(static entry => new TutorialProperties(entry))];
            foreach (var entry in read)
                propertiesById.Add(entry.id, entry);
            properties = [.. read.OrderBy(static entry => entry.type).ThenBy(static entry => entry.level)];
            m_initialized = true;
        }
        catch (Exception error)
        {
            Log.Error($"{PATH}: {error.Message}");
        }
    }

    /// <summary>Null for an id that no lesson has.</summary>
    public static TutorialProperties? GetProperties(string id) => propertiesById.GetValueOrDefault(id);

    /// <param name="levelIndex">From 0, like all levels here.</param>
    public static bool HasInGameTutorial(int levelIndex) => Config.GetValue("tutorials.inGameEnabled", false)
        && FindAll(Tutorial.Type.IN_GAME, levelIndex).Any(static entry => entry.injectConditions == null || FitsOwnLevel(entry));

    public static Tutorial? LoadInGameTutorial(int levelIndex, Level level, Transform parent) =>
        HasInGameTutorial(levelIndex) ? Load(Tutorial.Type.IN_GAME, levelIndex, parent, level) : null;

    /// <summary>Before the level.</summary>
    public static bool HasMetagameTutorial(int levelIndex) =>
        Config.GetValue("tutorials.metagameEnabled", false) && FindAll(Tutorial.Type.METAGAME, levelIndex).Any();

    public static Tutorial? LoadMetagameTutorial(int levelIndex, Transform parent) =>
        HasMetagameTutorial(levelIndex) ? Load(Tutorial.Type.METAGAME, levelIndex, parent, null) : null;

    /// <summary>The first level whose lesson the player missed, though what it is about lies in the level that is to be played; -1 when there is none.</summary>
    public static int GetMissedInGameTutorialLevel(LevelProperties level)
    {
        if (!Config.GetValue("tutorials.injectionEnabled", false))
            return -1;
        var missed = properties.Where(entry => entry.type == Tutorial.Type.IN_GAME && entry.level < Profile.progress.level
            && !Profile.tutorials.completed.Contains(entry.id) && entry.CheckInjectConditions(entry.level, level) && FitsOwnLevel(entry));
        return missed.Select(static entry => entry.level).DefaultIfEmpty(-1).Min();
    }

    /// <summary>What is taught before a level can be caught up on at any time: no level is played again for it.</summary>
    public static int GetMissedMetagameTutorialLevel() => -1;

    static IEnumerable<TutorialProperties> FindAll(Tutorial.Type type, int levelIndex) =>
        properties.Where(entry => entry.type == type && entry.level == levelIndex);

    static bool FitsOwnLevel(TutorialProperties entry) =>
        entry.CheckInjectConditions(entry.level, LevelManager.GetProperties(entry.level, Profile.progress.difficulty, false));

    static Tutorial? Load(Tutorial.Type type, int levelIndex, Transform parent, Level? level)
    {
        var entry = FindAll(type, levelIndex).First();
        return Tutorial.Load(entry.id, entry.prefab, parent, level);
    }
}
