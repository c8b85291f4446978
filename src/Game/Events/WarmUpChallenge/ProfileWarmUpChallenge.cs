namespace Tumblebox;

[NotRunning]
public sealed class ProfileWarmUpChallenge() : ProfileEntry("warmUpChallenge")
{
    public int itemsCollected { get; set; }
    public int tiersRewarded { get; set; }
    public string lastEventID => "";
    public List<string> completedChallenges { get; } = [];
}
