namespace Tumblebox;

/// <summary>One of the warm-up challenge's themes.</summary>
[NotRunning]
public sealed class WarmUpChallengeEvent
{
    public string id => "";
    public string popupName => "";
    public string gamePlayIcon => "";
    public string rewardOverlayContainer => "";
    public bool isCollectionEvent => false;
    public DateTime startTime => default;
}
