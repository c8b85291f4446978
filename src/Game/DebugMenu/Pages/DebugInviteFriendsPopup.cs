/*
 * Shows the identifiers used for inviting friends and edits the number of friends affiliated. The
 * labels take functions instead of finished texts, so each reading asks the profile or the manager
 * again.
 */
namespace Tumblebox;

/// <summary>Who has invited whom.</summary>
public sealed class DebugInviteFriendsPopup : DebugPopupBase
{
    public override string title => "Invite Friends";
    public override IReadOnlyCollection<string> keywords => ["affiliate id", "uid"];

    static ProfileServer server => Profile.server;

    public override void CreateControls(Transform parent)
    {
        DebugLabelControl.Create(parent, "Affiliate ID", static () => server.affiliateId.Length > 0 ? server.affiliateId : "No ID generated", true, false);
        // This ID may be null, while the affiliate ID and the invite URL are tested by length and
        // so must be strings, if empty ones.
        DebugLabelControl.Create(parent, "Encrypted UID", static () => InviteFriendsManager.GetReportedUserId() ?? "None", false, false);
        DebugLabelControl.Create(parent, "Invite ID", static () => InviteFriendsManager.inviteUrl.Length > 0 ? InviteFriendsManager.inviteUrl : "None", false, true);
        DebugSpacerControl.Create(parent);
        DebugValueControl.Create(parent, "Total Affiliated", static () => server.totalAffiliated, static value =>
        {
            server.totalAffiliated = value;
            Profile.Save();
        }, null, 0, 999999);
    }
}
