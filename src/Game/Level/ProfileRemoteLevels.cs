namespace Tumblebox;

[NotRunning]
public sealed class ProfileRemoteLevels() : ProfileEntry("remoteLevels");
