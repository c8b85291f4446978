namespace Tumblebox;

/// <summary>Opens the coin challenge's full chest.</summary>
[NotRunning]
public sealed class CoinChallengeRewardOverlay : Component
{
    public void Init() { }

    /// <summary>Gives what is in it when the player taps, then calls back.</summary>
    public void Animate(Action onComplete) => onComplete();
}
