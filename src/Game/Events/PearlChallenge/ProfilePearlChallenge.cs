namespace Tumblebox;

[NotRunning]
public sealed class ProfilePearlChallenge() : ProfileEntry("pearlChallenge")
{
    public int pearlsCollected { get; set; }
    public DateTime startTime => default;
}
