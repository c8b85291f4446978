namespace Tumblebox;

/// <summary>What one picture event looks like.</summary>
[NotRunning]
public sealed class PictureEventProperties
{
    public IReadOnlyList<string> itemsIdList => [];
    public IReadOnlyList<string> screenIconsPath => [];
    public string currentGameplayIcon => "";

    /// <summary>Put into the running level, by kind.</summary>
    public int[] analyticsTotalItemLevel { get; } = new int[3];
    public string currentEventName => "";
}
