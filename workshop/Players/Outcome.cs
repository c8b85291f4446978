namespace Tumblebox.Workshop;

/// <summary>The seconds that a player took, and those that the level's clock gives.</summary>
readonly record struct Outcome(float seconds, float clock)
{
    /// <summary>The share of the time that is left; below 0 when there was too little.</summary>
    public float left => 1 - seconds / clock;

    public static float GetClock(LevelProperties level) => level.duration * (level.segmentationOverrides?.overrides?[0].levelTimeMultiplier ?? 1);
}
