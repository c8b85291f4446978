namespace Tumblebox;

[NotRunning]
public sealed class ProfileSeasonalEvents() : ProfileEntry("seasonalEvents")
{
    public List<string> purchases { get; } = [];
}
