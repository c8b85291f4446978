namespace Tumblebox;

[NotRunning]
public sealed class ProfileDeepLinkRewards() : ProfileEntry("deepLinkRewards")
{
    public List<string> linksRewarded { get; } = [];
}
