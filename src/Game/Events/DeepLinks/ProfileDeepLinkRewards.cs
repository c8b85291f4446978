namespace Tumblebox;

[NotRunning]
public sealed class ProfileDeepLinkRewards() : ProfileEntry("deepLinkRewards");
