namespace Tumblebox;

/// <summary>The running level.</summary>
[NotRunning]
public partial class Level : Component
{
    /// <summary>A regular level is won; the profile's level is still the one that was.</summary>
    public static event Action<Level>? OnVictory;

    public int index { get; set; }

    /// <summary>Seconds.</summary>
    public float duration { get; set; }
    public float timeRemaining { get; set; }
    public LevelStats stats { get; } = new();

    internal void RaiseVictory() => Events.Raise(OnVictory, this);
}
