namespace Tumblebox;

[NotRunning]
public sealed class ProfileStarTournament() : ProfileEntry("starTournament")
{
    public int starsCollected => 0;
}
