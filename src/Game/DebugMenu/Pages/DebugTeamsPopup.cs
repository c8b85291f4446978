/*
 * Shows the player's ids on the server and in the teams, with the state of the connection, and can
 * have the token fetched anew. The labels read through lambdas from TeamsManager and
 * Profile.server, the same places ResetToken overwrites.
 */
namespace Tumblebox;

/// <summary>Who the player is to the game's server, and to the teams.</summary>
public sealed class DebugTeamsPopup : DebugPopupBase
{
    /// <summary>
    /// Has a fixed length, so the label tells that a token is there but not how long it is.
    /// </summary>
    const string MASK = "••••••••";

    public override string title => "Teams";
    public override IReadOnlyCollection<string> keywords => ["server", "token", "user id", "friendly id", "team id"];

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Reset Token", ResetToken, true, true);
        DebugSpacerControl.Create(parent);
        DebugLabelControl.Create(parent, "Server", static () => ServerManager.isStaging ? "Staging" : "Live", true, false);
        DebugLabelControl.Create(parent, "Team ID", static () => $"{TeamsManager.teamId}", false, false);
        DebugLabelControl.Create(parent, "User ID", static () => $"{TeamsManager.userLightId}", false, false);
        DebugLabelControl.Create(parent, "Friendly ID", static () => Profile.server.friendlyId, false, false);
        DebugLabelControl.Create(parent, "Token", static () => Profile.server.token.Length > 0 ? MASK : "", false, true);
        DebugSpacerControl.Create(parent);
        DebugServiceControl.Create(parent, "Connection", "server");
        DebugServiceControl.Create(parent, "Answers", "serverAnswer", static () => ServiceSettings.serverAnswer);
    }

    /// <summary>
    /// The old ids, team details and chat are dropped before a token is asked for, so nothing of
    /// the former identity is left beside the new one. Saving comes last and takes in the changes
    /// made to the profile here.
    /// </summary>
    void ResetToken()
    {
        ShowToast("Server's token was reset");
        Profile.server.token = "";
        (TeamsManager.teamId, TeamsManager.userLightId) = (0, 0);
        (TeamsManager.myTeamDetails, TeamsManager.currTeamDetails) = (new(), new());
        TeamsManager.ForceOnLeavedTeam();
        TeamsManager.CleanAllChat();
        ServerManager.GetToken(true);
        Profile.Save();
    }
}
