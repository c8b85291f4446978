namespace Tumblebox;

[NotRunning]
public sealed class LevelStats
{
    /// <summary>Seconds that were played, over all attempts.</summary>
    public float totalDuration { get; set; }
}
