namespace Tumblebox;

[NotRunning]
public sealed class ProfileStarTournament() : ProfileEntry("starTournament")
{
    public int starsCollected { get; set; }
    public int lastStarsCollected { get; set; }
}
