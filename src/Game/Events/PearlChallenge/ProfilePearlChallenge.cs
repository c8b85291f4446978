namespace Tumblebox;

[NotRunning]
public sealed class ProfilePearlChallenge() : ProfileEntry("pearlChallenge")
{
    public int pearlsCollected => 0;
}
