namespace Tumblebox;

[NotRunning]
public sealed class ProfileCoinChallenge() : ProfileEntry("coinChallenge");
