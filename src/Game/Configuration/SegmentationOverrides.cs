namespace Tumblebox;

/// <summary>By how much the running level is easier or harder for this player. Chosen once, when the level is set up.</summary>
public sealed class SegmentationOverrides
{
    public enum Platform { ALL, ANDROID, IOS }

    public float levelTimeMultiplier { get; private set; } = 1;
    public float goalItemsMultiplier { get; private set; } = 1;
    public float boardItemsMultiplier { get; private set; } = 1;

    public void Reset() => levelTimeMultiplier = goalItemsMultiplier = boardItemsMultiplier = 1;

    public void Load(SegmentationOverridesProperties? properties)
    {
        Reset();
        if (properties?.overrides?.FirstOrDefault(o => o.Applies()) is not { } found)
            return;
        levelTimeMultiplier = found.levelTimeMultiplier;
        goalItemsMultiplier = found.goalItemsMultiplier;
        boardItemsMultiplier = found.boardItemsMultiplier;
    }
}
