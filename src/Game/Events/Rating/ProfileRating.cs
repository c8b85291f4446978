namespace Tumblebox;

[NotRunning]
public sealed class ProfileRating() : ProfileEntry("rating")
{
    public int starsRated { get; set; }
    public int ratedCounter { get; set; }
    public int lastRatedLevel { get; set; }
    public DateTime lastPrompt { get; set; }
    public int promptCounter => 0;
    public bool rated => false;
}
