namespace Tumblebox;

/// <summary>One lesson, and the level that gives it.</summary>
[NotRunning]
public sealed class TutorialProperties
{
    public string id => "";

    /// <summary>From 0.</summary>
    public int level => 0;

    /// <summary>What a level must have for the lesson to make sense; null for lessons that fit any.</summary>
    public TutorialCondition[]? injectConditions => null;

    public bool CheckInjectConditions(int index, LevelProperties level) => false;
}
