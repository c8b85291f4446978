namespace Tumblebox;

[NotRunning]
public sealed class ProfileTeams() : ProfileEntry("teams");
