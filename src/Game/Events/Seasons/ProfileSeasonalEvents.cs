namespace Tumblebox;

[NotRunning]
public sealed class ProfileSeasonalEvents() : ProfileEntry("seasonalEvents");
