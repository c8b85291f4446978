namespace Tumblebox;

[NotRunning]
public sealed class ProfileVersionUpdate() : ProfileEntry("versionUpdate");
