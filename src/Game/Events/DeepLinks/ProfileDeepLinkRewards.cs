namespace Tumblebox;

public sealed class ProfileDeepLinkRewards() : ProfileEntry("deepLinkRewards")
{
    /// <summary>Each link gives once.</summary>
    [Saved] public List<string> linksRewarded { get; set; } = [];
}
