namespace Tumblebox;

/// <summary>How many coins were found in the running level.</summary>
[NotRunning]
public sealed class CoinChallengeCounter : Component
{
    public void Init(Level level) { }
    public void Refresh() { }
}
