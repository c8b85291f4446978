namespace Tumblebox;

/// <summary>Home's way to the community's collection.</summary>
[NotRunning]
public sealed class CommunityCollectionButton : HomePanelButtonBase
{
    public override EButtonsPriority priority => EButtonsPriority.COMMUNITY_COLLECTION;
    protected override string resultKey => "CommunityCollectionCurrency";
}
