namespace Tumblebox;

/// <summary>One event's endless row of offers.</summary>
[NotRunning]
public sealed class CustomEndlessSaleProperties
{
    public string popupName => "";

    /// <summary>It only opens when this warm-up challenge is done; empty when it doesn't care.</summary>
    public string relatedToWarmUpChallengeID => "";
    public string id => "";
    public DateTime startTime => default;
}
