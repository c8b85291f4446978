namespace Tumblebox;

[NotRunning]
public sealed class ProfileNoLossRace() : ProfileEntry("noLossRace")
{
    public int target => 0;
    public int tieridx => 0;
    public DateTime startTime => default;
}
