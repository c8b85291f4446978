namespace Tumblebox;

/// <summary>A prize: what, and how much of it.</summary>
[NotRunning]
public sealed class Reward
{
    public enum Type
    {
        NONE,
        COIN,
        LIFE,
        REFILL_LIFE,
        UNLIMITED_LIFE,
        DOUBLE_WEEKLY,
        MAGNET,
        HINT,
        SUPER_HINT,
        FREEZE_TIME,
        EXTRA_TIME,
        CHARGED_FAN,
        SUPER_LIGHTNING,
        UNLIMITED_EXTRA_TIME,
        UNLIMITED_CHARGED_FAN,
        UNLIMITED_SUPER_LIGHTNING,
    }

    public Type type { get; set; }

    /// <summary>A number of things, or minutes of what is unlimited.</summary>
    public int amount { get; set; }

    /// <summary>How likely it is among others.</summary>
    public float weight { get; set; }
}
