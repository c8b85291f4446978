namespace Tumblebox;

[NotRunning]
public sealed class ProfileCoinChallenge() : ProfileEntry("coinChallenge")
{
    public int tierItemsCollected { get; set; }
}
