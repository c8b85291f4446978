namespace Tumblebox;

[NotRunning]
public sealed class ProfileNoLossRace() : ProfileEntry("noLossRace")
{
    public int target => 0;
    public int tieridx { get; set; }
    public DateTime startTime => default;
    public int consecutiveWins { get; set; }
}
