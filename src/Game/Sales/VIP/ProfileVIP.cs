namespace Tumblebox;

[NotRunning]
public sealed class ProfileVIP() : ProfileEntry("vip");
