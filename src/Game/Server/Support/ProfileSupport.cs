namespace Tumblebox;

[NotRunning]
public sealed class ProfileSupport() : ProfileEntry("support");
