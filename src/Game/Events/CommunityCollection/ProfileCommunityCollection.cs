namespace Tumblebox;

[NotRunning]
public sealed class ProfileCommunityCollection() : ProfileEntry("communityCollection")
{
    public int personalCurrency => 0;
    public int globalCurrency => 0;
}
