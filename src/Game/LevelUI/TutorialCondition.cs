namespace Tumblebox;

/// <summary>Something that a level has to contain.</summary>
[NotRunning]
public abstract class TutorialCondition;
