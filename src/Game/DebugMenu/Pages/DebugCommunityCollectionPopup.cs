namespace Tumblebox;

/// <summary>Nothing of the community's collection can be set by testers yet.</summary>
public sealed class DebugCommunityCollectionPopup : DebugPopupBase
{
    public override string title => "Community Collection";
    public override bool isRunning => ManagerBase.IsRunning<CommunityCollectionManager>();

    public override void CreateControls(Transform parent) { }
}
