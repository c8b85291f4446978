namespace Tumblebox;

[NotRunning]
public sealed class ProfileFirstTryChallenge() : ProfileEntry("firstTryChallenge")
{
    public int consecutiveWins => 0;
    public int attemptsInEvent => 0;
    public bool startPopupShown { get; set; }
    public DateTime cooldownFinishTime { get; set; }
    public DateTime lastChallengeTotallyReachedTime { get; set; }
}
