namespace Tumblebox;

/// <summary>Teaches what is new in a level.</summary>
[NotRunning]
public sealed class TutorialManager : ManagerBase
{
    /// <summary>The lessons, in the order in which they are given.</summary>
    public static TutorialProperties[] properties => [];

    public override void Init() { }

    /// <summary>A level whose lesson was missed and fits now; -1 when there is none.</summary>
    public static int GetMissedInGameTutorialLevel(LevelProperties level) => -1;
    public static bool HasInGameTutorial(int levelIndex) => false;
    public static Tutorial? LoadInGameTutorial(int levelIndex, Level level, Transform parent) => null;

    /// <summary>Before the level.</summary>
    public static bool HasMetagameTutorial(int levelIndex) => false;
    public static Tutorial? LoadMetagameTutorial(int levelIndex, Transform parent) => null;
}
