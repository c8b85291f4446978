namespace Tumblebox;

[NotRunning]
public sealed class ProfileCustomEndlessSale() : ProfileEntry("customEndlessSale");
