namespace Tumblebox;

/// <summary>There is nothing to set: the server knows what all players have, and the holiday's page has the rest.</summary>
public sealed class DebugCommunityCollectionPopup : DebugPopupBase
{
    public override string title => "Community Collection";

    public override void CreateControls(Transform parent) { }
}
