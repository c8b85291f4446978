/*
 * Works the cloud save by hand: saving, loading, deleting and signing in go straight to
 * CloudSaveManager. The two state labels are given functions instead of finished text, so they can
 * follow a sign-in without the page being rebuilt. The last rows choose how the cloud and the
 * account behave for the rest of the session.
 */
namespace Tumblebox;

/// <summary>The game that is kept in the cloud.</summary>
public sealed class DebugCloudSave : DebugPopupBase
{
    public override string title => "Cloud Save";

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Save", static () => CloudSaveManager.Save(), true, false);
        DebugButtonControl.Create(parent, "Load", static () => CloudSaveManager.Load(), false, false);
        DebugButtonControl.Create(parent, "Delete", CloudSaveManager.Delete, false, true);
        DebugSpacerControl.Create(parent);
        DebugButtonControl.Create(parent, "Sign In", CloudSaveManager.SignIn, true, true);
        DebugSpacerControl.Create(parent);
        DebugButtonControl.Create(parent, "Show Inactive Popup", static () => PopupManager.Show("cloudInactivePopup"), true, true);
        DebugSpacerControl.Create(parent);
        DebugDateTimeControl.Create(parent, "Inactive Popup Showed", static () => Profile.cloudSave.lastInactivePopupShown, static date =>
        {
            // The date is part of the profile, so it is saved here to outlast the session.
            Profile.cloudSave.lastInactivePopupShown = date;
            Profile.Save();
        });
        DebugLabelControl.Create(parent, "Authenticated", static () => $"{CloudSaveManager.isAuthenticated}", true, false);
        DebugLabelControl.Create(parent, "Cloud Save Enabled", static () => $"{CloudSaveManager.isEnabled}", false, true);
        DebugSpacerControl.Create(parent);
        // The short form reads the service's general condition through GetCondition. The account
        // below has a type of answer of its own and so brings its own getter.
        DebugServiceControl.Create(parent, "Cloud", "cloudStore");
        DebugServiceControl.Create(parent, "Account", "cloudAccount", static () => ServiceSettings.cloudAccount);
    }
}
