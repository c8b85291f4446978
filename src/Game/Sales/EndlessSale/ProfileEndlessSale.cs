namespace Tumblebox;

[NotRunning]
public sealed class ProfileEndlessSale() : ProfileEntry("endlessSale");
