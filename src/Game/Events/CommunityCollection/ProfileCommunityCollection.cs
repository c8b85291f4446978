namespace Tumblebox;

[NotRunning]
public sealed class ProfileCommunityCollection() : ProfileEntry("communityCollection")
{
    public int personalCurrency => 0;
    public int globalCurrency => 0;

    /// <summary>The player has done a holiday's first step.</summary>
    public bool didFulfillReqToUnlock { get; set; }
}
